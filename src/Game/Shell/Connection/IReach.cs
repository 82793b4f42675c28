namespace Game.Shell;

/// <summary>What can be asked about the way to the internet.</summary>
public interface IReach
{
    /// <summary>The machine itself says so, without sending anything.</summary>
    bool IsReachable { get; }

    /// <summary>Whether one of several well-known servers answers.</summary>
    Task<bool> Ping(int server);

    /// <summary>Whether a page can be had.</summary>
    Task<bool> Fetch();
}

/// <summary>Nothing in this game needs a network, so nobody is ever asked or told off.</summary>
public sealed class AlwaysReached : IReach
{
    public bool IsReachable => true;

    public Task<bool> Ping(int server) => Task.FromResult(true);

    public Task<bool> Fetch() => Task.FromResult(true);
}

[Flags]
public enum ConnectionFlags : byte
{
    Unknown = 0,
    IsChecking = 1,
    Connected = 2,
    NoConnection = 4,
}

public static class ConnectionFlagsExtensions
{
    public static bool Has(this ConnectionFlags flags, ConnectionFlags value) => (flags & value) == value;

    public static void Add(this ref ConnectionFlags flags, ConnectionFlags value) => flags |= value;

    public static void Remove(this ref ConnectionFlags flags, ConnectionFlags value) => flags &= ~value;

    public static bool IsUnknown(this ConnectionFlags flags) => flags == ConnectionFlags.Unknown;
}

namespace Game.Shell;

/// <summary>Whether the player is online. Nothing in this game needs a network, so no one is ever asked or told off.</summary>
public sealed class InternetConnection
{
    public bool IsConnected { get; set; } = true;

    public void CheckConnection(Action<bool>? answered) => answered?.Invoke(IsConnected);
}

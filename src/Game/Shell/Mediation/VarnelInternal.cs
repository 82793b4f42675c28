namespace Game.Shell.Mediation;

public static class VarnelInternal
{
    public static ManagerRemoteConfig RemoteConfigManager { get; } = new();
}

/// <summary>Tells the phases whether the fixed values of <see cref="VarnelRemote"/> are there. Being fixed, they always are.</summary>
public sealed class ManagerRemoteConfig
{
    public Handler Instance { get; } = new();

    public sealed class Handler
    {
        public bool Initialized { get; } = true;
    }
}

namespace Game.Profile.Remote;

/// <summary>Knows the built-in values and nothing else.</summary>
public sealed class Dummy_RemoteDataMediator : AbstractRemoteDataMediator
{
    protected override Task Initialize(IReadOnlyList<RemoteConfigInfo> entries)
    {
        LoadOfflineConfigs(entries);
        SubmitInitializationResult(true);
        return Task.CompletedTask;
    }
}

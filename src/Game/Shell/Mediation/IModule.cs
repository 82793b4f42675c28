namespace Game.Shell.Mediation;

/// <summary>A helper of the mediation that starts with it, at its own moment.</summary>
public interface IModule : IDisposable
{
    bool IsInitialized { get; }

    ModuleInitializationOrder InitializationOrder { get; }

    Task Initialize(IRemoteDataMediator remote, INetworkMediator network);
}

public enum ModuleInitializationOrder
{
    BeforeAll = 0,
    AfterRemoteData = 1,
    BeforeNetworkMediator = 4,
    AfterAll = 5,
}

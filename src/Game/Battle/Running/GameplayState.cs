namespace Game.Battle.Running;

public enum GameplayState
{
    WaitingForActivation = 0,
    Running = 1,

    /// <summary>Unused: a paused run is still a running one.</summary>
    Paused = 2,
    Ended = 3,
}

namespace Game.Modes.Floors.Run;

/// <summary>The rooms have the word.</summary>
internal sealed class Running : FloorsState
{
    public override void Enter() => Context.GameplayState = GameplayState.Running;
}

namespace Game.Shell.Popups.Inform;

/// <summary>Closes by itself once the player is online.</summary>
public sealed class Model_internetVerifier : AOnlineModel
{
    protected override void WhenOnline() => OnDone?.Invoke();
}

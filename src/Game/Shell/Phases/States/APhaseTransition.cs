namespace Game.Shell.Phases.States;

/// <summary>A state that hides the screen when it begins or shows it again when it is done.</summary>
internal abstract class APhaseTransition(PhaserObj owner) : Abase_phaser(owner)
{
    protected void StartTransition(bool showLoading) =>
        StateOwner.Cover.Show(
            FadeSeconds,
            StateOwner.LevelIndex,
            () =>
            {
                if (showLoading)
                    ShowLoadingScreen();
                TransitionIsPrepared();
            }
        );

    protected void EndTransition()
    {
        if (StateOwner.LoadingScreen is { Object.ActiveSelf: true } loading)
        {
            loading.OnDeactivate();
            loading.Object.ActiveSelf = false;
        }
        StateOwner.Cover.Hide(FadeSeconds);
    }

    protected void ShowLoadingScreen()
    {
        if (StateOwner.LoadingScreen is not { Object.ActiveSelf: false } loading)
            return;
        loading.Object.ActiveSelf = true;
        loading.Activate([]);
    }

    /// <summary>The screen is covered.</summary>
    protected virtual void TransitionIsPrepared() { }
}

namespace Game.Menu.Heroes;

public enum ScrollSnapType
{
    Closest = 0,
    Left = 1,
    Right = 2,
}

/// <summary>Shows the acts side by side; one act further to the right is one step down in its time.</summary>
public interface ILevelsScrollView
{
    /// <summary>The act nearest to where the view is now.</summary>
    PhaseInfo? SelectedPhase { get; }

    /// <summary>How far it is on the way from the act on the left to the one on the right, 0 to 1.</summary>
    float ScrollDeltaT { get; }

    /// <summary>As long as one act is on the stage, in its units.</summary>
    float ReferenceScreenSize { get; }

    void CreateView(LevelsSelectorService selector, Action? startFightCallback);

    /// <summary>Gives everything back that was lent.</summary>
    void ReleaseResources();

    void ScrollToItem(PhaseInfo? phase, bool playAnimation, Action? onDone = null);

    /// <summary>Follows a finger.</summary>
    void ManualScroll(float deltaT);

    void SnapScrollTo(ScrollSnapType type, Action? onDone);

    /// <summary>One act alone, or all of them side by side.</summary>
    void SetZoomInMode(bool isZoomIn, bool useAnimation, Action? onDone);
}

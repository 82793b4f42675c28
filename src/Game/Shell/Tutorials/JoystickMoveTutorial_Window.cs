using Game.Kinds;
using Toolkit.Windows;

namespace Game.Shell.Tutorials;

/// <summary>For the window that tells how to move: the player knows it now.</summary>
public readonly record struct PlayerHasMoved;

/// <summary>Tells how to move until the hero takes his first step. Then the player hears about the fight itself, once.</summary>
public sealed class JoystickMoveTutorial_Window : UIWindowBase
{
    private TutorialsService? _tutorials;
    private bool _hasMoved;

    public float nextTutorDelay { get; set; } = 3;

    public void Construct(TutorialsService? tutorials) => _tutorials = tutorials;

    public override void OnCreated() => RegisterDataListener<PlayerHasMoved>(_ => _hasMoved = IsActive);

    public override void OnOpening() => _hasMoved = false;

    /// <summary>It also closes with the battle; nothing is to follow then.</summary>
    public override void OnClosed()
    {
        if (_hasMoved)
            _tutorials?.TryOpen(TutorialScreen.Game_MovementTip, null, nextTutorDelay);
        _hasMoved = false;
    }
}

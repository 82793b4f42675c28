using System.Numerics;

namespace Game.Hero;

// What the game around the hero decides about it: when it may act, and where it begins.
public sealed partial class PlayerHero
{
    private Quaternion _currentRotation = Quaternion.Identity;

    /// <summary>Whether the hero obeys the player. Whoever leads the battle answers it; it does while nobody does.</summary>
    public Func<bool> IsGameRunned { get; set; } = static () => true;

    /// <summary>Whether enemies are about, answered in the same way.</summary>
    public Func<bool> IsFighting { get; set; } = static () => true;

    /// <summary>Where <see cref="SetStartTransform()"/> puts it.</summary>
    public Vector3 CurrentGamePlayPosition { get; private set; }

    /// <summary>Run when the hero steps up to a merge station, and when it leaves.</summary>
    public Action? OnTrigMergeConstruction { get; set; }
    public Action? OnMergeConstructionExit { get; set; }
    public Action? OnTrigPPConstruction { get; set; }
    public Action? OnPPConstructionExit { get; set; }

    /// <summary>Something holds it or lets it go: either way it stands still first.</summary>
    public void OnBlockMove(bool isBlocked) => CurrentState?.OnEndGame();

    public void SaveStartTransform() => (CurrentGamePlayPosition, _currentRotation) = (Transform.Position, Transform.Rotation);

    public void SetStartTransform() => (Transform.Position, Transform.Rotation) = (CurrentGamePlayPosition, _currentRotation);

    public void SetStartTransform(Vector3 pos)
    {
        CurrentGamePlayPosition = pos;
        SetStartTransform();
    }
}

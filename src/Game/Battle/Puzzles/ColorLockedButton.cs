using Engine.Drawing;
using Engine.Scenes;
using Toolkit.LocalEvents;

namespace Game.Battle.Puzzles;

/// <summary>What the buttons and lamps of a puzzle tell the rest of their object.</summary>
public enum PuzzleFeedback
{
    Lit,
    Out,
}

/// <summary>One steps on it and gives its colour to the doors it serves.</summary>
public sealed class ColorLockedButton : Component
{
    private readonly List<ColorLockedDoor> _lockedDoors = [];
    private ColorLockedDoor? _currentDoor;
    private ColorLockPreset _preset;

    public ModelView? InteractableButtonMesh { get; set; }
    public ModelView? InteractableButtonBorderMesh { get; set; }
    public LESAggregator? Aggregator { get; set; }
    public bool IsActive { get; private set; }

    public void AddDoor(ColorLockedDoor door)
    {
        if (!_lockedDoors.Contains(door))
            _lockedDoors.Add(door);
    }

    public void SetData(ColorLockPreset preset)
    {
        _preset = preset;
        ColorLockData.Paint(InteractableButtonMesh, preset.Material, 0);
        ColorLockData.Paint(InteractableButtonBorderMesh, preset.Material, 1);
    }

    /// <summary>Somebody stepped on it.</summary>
    public void OnActivate()
    {
        if (IsActive)
            return;
        if (_currentDoor is { } served)
        {
            if (TryOpen(served))
                return;
            _currentDoor = null;
            // One that is open already has nothing to say: the press is meant for the others.
            if (!served.IsSolved)
                return;
        }
        // A door that opens leaves the list.
        foreach (ColorLockedDoor door in _lockedDoors.ToArray())
            if (TryOpen(door))
                _currentDoor = door;
    }

    private bool TryOpen(ColorLockedDoor door)
    {
        if (!door.CheckCorrectKey(_preset.Type))
            return false;
        // The last press opened it, and the button is free for the doors that are left.
        if (_lockedDoors.Count == 0 || _lockedDoors.Contains(door))
            OnCorrect();
        return true;
    }

    public void OnCorrect()
    {
        IsActive = true;
        Aggregator?.Invoke(PuzzleFeedback.Lit);
        ColorLockData.Paint(InteractableButtonMesh, _preset.Material, 1);
    }

    public void Reset()
    {
        IsActive = false;
        Aggregator?.Invoke(PuzzleFeedback.Out);
        ColorLockData.Paint(InteractableButtonMesh, _preset.Material, 0);
    }

    /// <summary>That door is open. If others are left, the button can be pressed for them.</summary>
    public void OnCorrectKey(ColorLockedDoor door)
    {
        if (_lockedDoors.Remove(door) && _lockedDoors.Count > 0)
            Reset();
    }
}

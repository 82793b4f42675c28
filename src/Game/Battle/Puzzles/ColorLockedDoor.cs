/*
 * Keeps a colour puzzle's progress in one number, _isRightCombine, which is both how many colours
 * were pressed rightly and the index of the next. When created, the door dresses its lamps and
 * registers with its buttons, which then bring their colours to CheckCorrectKey. A right colour
 * moves the number on and the last one leads to OnCorrectKey, which announces the opening; a wrong
 * one starts the puzzle again.
 */
using Engine.Diagnostics;
using Engine.Scenes;
using Game.Battle.Rooms;
using Game.Battle.Signals;

namespace Game.Battle.Puzzles;

/// <summary>Opens once its buttons were pressed in the order of its lamps.</summary>
public sealed class ColorLockedDoor : Component
{
    private int _isRightCombine;

    /// <summary>What the door in the battle listens to.</summary>
    public required string DoorfIndificator { get; init; }
    public ColorLockData LockedDoorData { get; init; } = ColorLockData.Usual;

    /// <summary>The order; button and lamp at the same place have the same colour.</summary>
    public required List<ColorLockType> Key { get; init; }
    public List<ColorLockedButton?> Buttons { get; init; } = [];
    public List<ColorDoorIndicator> Indicators { get; init; } = [];

    /// <summary>Whoever looks on, such as the puzzle's camera.</summary>
    public Action? Solved { get; set; }
    public bool IsSolved => _isRightCombine >= Key.Count;

    public void ManualSet(bool manualSet)
    {
        for (int i = 0; i < Indicators.Count; i++)
            if (TryGetPreset(i, out ColorLockPreset preset))
                Indicators[i].Init(preset.Material, LockedDoorData.NegativeMaterial, manualSet, preset.glowFx);
        Beckon();
        SetDataForButtons();
    }

    public void SetDataForButtons()
    {
        // Button i takes its colour from Key[i], so with unequal counts no button is coloured or
        // registered. A null entry is skipped below but still counts as a place.
        if (Key.Count != Buttons.Count)
        {
            Log.Error($"{Object.Name} has {Key.Count} colours, but {Buttons.Count} buttons.");
            return;
        }
        for (int i = 0; i < Buttons.Count; i++)
            if (Buttons[i] is { } button && TryGetPreset(i, out ColorLockPreset preset))
            {
                button.SetData(preset);
                button.AddDoor(this);
            }
    }

    /// <returns>True when it was this colour's turn.</returns>
    public bool CheckCorrectKey(ColorLockType key)
    {
        // Also keeps the index below within Key, since a solved door's number equals Key.Count.
        if (IsSolved)
            return false;
        if (key == Key[_isRightCombine])
        {
            if (_isRightCombine < Indicators.Count)
                Indicators[_isRightCombine].OnCorrect();
            // Raised before OnCorrectKey, so IsSolved is already true for whoever is told. With
            // three colours the third press takes it from 2 to 3 and opens the door.
            if (++_isRightCombine == Key.Count)
                OnCorrectKey();
            Beckon();
            return true;
        }
        foreach (ColorLockedButton? button in Buttons)
            button?.Reset();
        // The wrong press isn't counted as a new first one: after Red and Blue for Red, Green,
        // Blue, Red is due again.
        _isRightCombine = 0;
        foreach (ColorDoorIndicator indicator in Indicators)
            indicator.OnError();
        Beckon();
        return false;
    }

    public void OnCorrectKey()
    {
        foreach (ColorLockedButton? button in Buttons)
            button?.OnCorrectKey(this);
        if (EcsEvents.Game is { } events)
            events.New<SetDoorActiveEvent>() = new SetDoorActiveEvent { key = DoorfIndificator, useAnim = true };
        Solved?.Invoke();
    }

    protected override void WhenCreated() => ManualSet(false);

    private void Beckon()
    {
        for (int i = 0; i < Indicators.Count; i++)
            Indicators[i].IsNext = i == _isRightCombine;
    }

    private bool TryGetPreset(int place, out ColorLockPreset preset)
    {
        preset = default;
        if (place < Key.Count && LockedDoorData.TryGetPreset(Key[place], out preset))
            return true;
        Log.Error($"{Object.Name} knows no colour for place {place}.");
        return false;
    }
}

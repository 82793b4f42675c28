using Engine.Interface;
using Engine.Scenes;

namespace Game.Modes.Floors.Chest;

public enum MagicButtonStates
{
    NoMagicButton = -1,
    FortuneTap = 0,
    OpenChest = 1,
    CloseWindow = 2,
}

/// <summary>The one button for all that is to be done with a chest. A tap that comes too early counts as soon as it may.</summary>
public sealed class MagicButton : Component
{
    private double _lockedUntil;
    private bool _isTapped;

    public event Action? OnClick;

    public Dictionary<MagicButtonStates, string> StatesName { get; } = [];
    public Label StateName { get; set; } = null!;
    public Button ClickBtn { get; set; } = null!;

    /// <summary>Nobody has answered yet to what it says from now on.</summary>
    public void ShowStateName(MagicButtonStates state)
    {
        _isTapped = false;
        ClickBtn.Object.ActiveSelf = state != MagicButtonStates.NoMagicButton;
        if (StatesName.TryGetValue(state, out string? name))
            StateName.Text = name;
    }

    /// <summary>In real time.</summary>
    public void DisableForAWhile(float seconds) => _lockedUntil = Clock.RealNow + seconds;

    protected override void WhenCreated() => ClickBtn.Clicked.Add(() => _isTapped = true);

    protected override void WhenDisabled() => (_isTapped, _lockedUntil) = (false, 0);

    protected override void EveryFrame()
    {
        if (!_isTapped || Clock.RealNow < _lockedUntil)
            return;
        _isTapped = false;
        OnClick?.Invoke();
    }
}

using Engine.Scenes;

namespace Engine.Interface;

/// <summary>A switch; the <see cref="Button"/> on the same object flips it. It shows its marks by switching them on and off.</summary>
public sealed class Toggle : Component
{
    private bool _isOn;
    private ToggleGroup? _group;

    public bool IsOn
    {
        get => _isOn;
        set
        {
            if (_isOn == value || (!value && Group is { AllowsNone: false } group && group.IsLastOn(this)))
                return;
            SetSilently(value);
            if (value)
                Group?.TurnOffOthers(this);
            Changed.Call(value);
        }
    }

    public Listeners<bool> Changed { get; } = new();

    public SceneObject? OnMark { get; set; }
    public SceneObject? OffMark { get; set; }

    /// <summary>Of the toggles in a group, one at most is on.</summary>
    public ToggleGroup? Group
    {
        get => _group;
        set
        {
            _group?.Members.Remove(this);
            _group = value;
            value?.Members.Add(this);
        }
    }

    /// <summary>For showing a stored value: no one is told.</summary>
    public void SetSilently(bool isOn)
    {
        _isOn = isOn;
        ShowMarks();
    }

    protected internal override void WhenCreated()
    {
        Object.Get<Button>()?.Clicked.Add(() => IsOn = !IsOn);
        ShowMarks();
    }

    protected internal override void WhenDestroyed() => Group = null;

    private void ShowMarks()
    {
        if (OnMark is not null)
            OnMark.ActiveSelf = _isOn;
        if (OffMark is not null)
            OffMark.ActiveSelf = !_isOn;
    }
}

public sealed class ToggleGroup
{
    /// <summary>Whether the last toggle that is on may be turned off by a click.</summary>
    public bool AllowsNone { get; init; }

    internal List<Toggle> Members { get; } = [];

    public Toggle? Chosen => Members.Find(toggle => toggle.IsOn);

    internal bool IsLastOn(Toggle toggle) => Chosen == toggle && Members.FindLast(other => other.IsOn) == toggle;

    internal void TurnOffOthers(Toggle chosen)
    {
        foreach (Toggle other in Members.ToArray())
            if (other != chosen && other.IsOn)
            {
                other.SetSilently(false);
                other.Changed.Call(false);
            }
    }
}

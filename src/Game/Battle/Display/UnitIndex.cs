using System.Globalization;
using Engine.Drawing;
using Engine.Scenes;
using Game.Looks;
using Toolkit.Observer;

namespace Game.Battle.Display;

/// <summary>A unit that tells others what happens to it.</summary>
public abstract class AUnit : EBehaviour;

/// <summary>A number on a unit, coloured by whether the player may dare to meet it.</summary>
public sealed class UnitIndex : Component
{
    private AUnit? _unit;
    private int _value;
    private bool _safe;

    public required WorldText IndexText { get; init; }
    public required ModelView MeshRenderer { get; init; }
    public Colour EnemyDangerColor { get; init; } = Colour.FromRgb(Palette.Rose);
    public Colour EnemySafetyColor { get; init; } = Colour.FromRgb(Palette.Leaf);

    public void Init(int startValue, AUnit unit)
    {
        WhenDisabled();
        (_unit = unit).AddEventListener(Hear);
        ChangeValue(startValue);
    }

    public void ChangeValue(int value)
    {
        _value = value;
        IndexText.Text = value.ToString(CultureInfo.InvariantCulture);
    }

    /// <summary>Once safe, it stays so.</summary>
    public void UpdateState(bool safe)
    {
        _safe |= safe;
        MeshRenderer.Look.Tint = _safe ? EnemySafetyColor : EnemyDangerColor;
    }

    public void Show(bool isShown) => (MeshRenderer.Enabled, IndexText.Enabled) = (isShown, isShown);

    protected override void WhenDisabled() => _unit?.RemoveEventListener(Hear);

    /// <summary>0 adds an amount, 1 begins anew.</summary>
    private void Hear(object sender, ERespond told)
    {
        object?[] news = told is { EnumType: DispatchedType.PostData, Data: Pack pack } ? pack.Parameters : [];
        if (news is [0, int amount, ..])
            ChangeValue(_value + amount);
        else if (news is [1, ..])
            ChangeValue(0);
    }
}

/*
 * Shows a hero's health on a Bar that it adds to its own object when created, so the object needs
 * none beforehand.
 */
using System.Numerics;
using Engine.Drawing;
using Engine.Scenes;
using Game.Battle.Stats;
using Game.Looks;

namespace Game.Battle.Views;

/// <summary>The bar over a hero's head.</summary>
public sealed class HeroHealthBar : Component, IViewHealthRefreshable
{
    private Bar _bar = null!;

    public void UpdateView(float previousValue, float currentValue, float startValue)
    {
        // 50 of 200 fills a quarter, and a start value of 0 leaves it empty. At no health the bar
        // is hidden.
        _bar.Value = startValue > 0 ? currentValue / startValue : 0;
        _bar.Enabled = currentValue > 0;
    }

    public void Initialize(bool resetScale, float startValue) { }

    public void SetVisibility(bool isVisible, bool applyInstant, bool isPlayer) => _bar.Enabled = isVisible;

    protected override void WhenCreated() =>
        _bar = Object.Add<Bar>(bar =>
            (bar.Offset, bar.Size, bar.Fill) = (new Vector3(0, 12.5f, 0), new Vector2(8, 1.2f), Colour.FromRgb(Palette.Lime))
        );
}

using System.Numerics;
using Engine.Drawing;
using Game.Looks;

namespace Game.Battle.Views;

/// <summary>Shows progress above a thing that stands in the world.</summary>
public sealed class WorldProgressBar : BaseProgressBarScene
{
    private Bar _bar = null!;

    public override void SetProgress(float progress) => _bar.Value = progress;

    protected override void WhenCreated() =>
        _bar = Object.Add<Bar>(bar => (bar.Fill, bar.Size) = (Colour.FromRgb(Palette.Sun), new Vector2(7, 1.1f)));
}

using System.Numerics;
using Engine.Drawing;
using Engine.Motion;
using Engine.Scenes;

namespace Game.Battle.Display;

/// <summary>Lets a small "+1" rise for each thing that is counted.</summary>
public sealed class PlusOneManager : Component
{
    private readonly List<PlusOneFx> _texts = [];

    public void Show()
    {
        PlusOneFx? free = _texts.Find(text => !text.IsShown);
        if (free is null)
            _texts.Add(free = Object.AddChild("Plus one").Add<PlusOneFx>());
        free.Show();
    }
}

public sealed class PlusOneFx : Component
{
    private const float Duration = 0.725f;
    private const float RiseTime = 0.75f;

    private static readonly Curve s_opacity = Curve.Straight((0, 0), (0.25f, 1), (0.475f, 1), (Duration, 0));

    private WorldText _text = null!;
    private float _passed;

    public bool IsShown { get; private set; }

    public void Show() => (_passed, IsShown) = (0, true);

    protected override void WhenCreated() =>
        _text = Object.Add<WorldText>(text => (text.Look, text.Text, text.Tint) = (FloatingTexts.Letters, "+1", default));

    protected override void EveryFrame()
    {
        if (!IsShown)
            return;
        _passed += Clock.Delta;
        IsShown = _passed < Duration;
        _text.Tint = Colour.White.WithOpacity(s_opacity.At(_passed));
        Transform.LocalPosition = Vector3.UnitY * (IsShown ? _passed / RiseTime : 0);
    }
}

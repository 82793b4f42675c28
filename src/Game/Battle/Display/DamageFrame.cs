using Engine.Drawing;
using Engine.Interface;
using Engine.Motion;
using Engine.Scenes;
using Game.Battle.Cameras;
using Game.Battle.Views;
using Game.Looks;
using Game.Looks.Sounds;
using Toolkit.LocalEvents;

namespace Game.Battle.Display;

/// <summary>The rim of the screen reddens while the hero is being hurt, the camera flinches, and it is heard.</summary>
public sealed class DamageFrame : Component
{
    private const float Duration = 0.75f;
    private const float Strength = 0.6f;

    private static readonly Colour s_clear = Colour.FromRgb(Palette.Rose, 0);
    private static readonly PanelLook s_look = new(s_clear, s_clear, Colour.FromRgb(Palette.Rose))
    {
        Radius = 90,
        Border = 26,
        Lip = 0,
        Gloss = 0,
        Shadow = 0,
    };
    private static readonly Curve s_opacity = Curve.Smooth(
        (0, 0),
        (0.13f, 0.95f),
        (0.27f, 0.65f),
        (0.4f, 0.95f),
        (0.53f, 0.65f),
        (1, 0)
    );

    private Panel _frame = null!;
    private float _passed = Duration;

    public static void Add(Scene scene, LESAggregator hero)
    {
        DamageFrame frame = scene.AddCanvas("Damage").Add<DamageFrame>();
        hero.AddCodeEventListener<HitTaken>(frame, _ => frame.Show());
    }

    /// <summary>Hits that follow each other don't make it start anew.</summary>
    public void Show()
    {
        if (_passed < Duration)
            return;
        _passed = 0;
        LookPoint.Instance?.ShakeCamera();
        Loop.TryGet<GameSounds>()?.Play(Effect.HeavyHit);
    }

    protected override void WhenCreated()
    {
        _frame = Object.AddPanel("Frame", s_look, 0, 0).Object.Require<Panel>();
        _frame.Object.Add<Curtain>();
        _frame.MeetsPointer = false;
        _frame.Object.ActiveSelf = false;
    }

    protected override void EveryFrame()
    {
        if (_passed >= Duration)
            return;
        _passed += Clock.Delta;
        _frame.Object.ActiveSelf = _passed < Duration;
        _frame.Tint = Colour.White.WithOpacity(s_opacity.At(_passed / Duration) * Strength);
    }
}

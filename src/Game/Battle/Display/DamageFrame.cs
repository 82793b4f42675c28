/*
 * Tints a frame over the screen after a hit and while health is low. Add gives it a canvas and
 * ties it to the hero's Pained events; each one leads to Show, which restarts the flash, reports
 * the damage and plays a sound. EveryFrame works out the opacity of flash and glow and shows the
 * stronger.
 */
using Engine.Drawing;
using Engine.Interface;
using Engine.Motion;
using Engine.Scenes;
using Game.Looks;
using Game.Looks.Sounds;
using Toolkit.LocalEvents;

namespace Game.Battle.Display;

/// <summary>
/// The rim of the screen reddens as much as the hero is hurt, the camera flinches, and it is heard. While little of him is
/// left the rim goes on glowing.
/// </summary>
public sealed class DamageFrame : Component
{
    private const float Duration = 0.75f;
    private const float Strength = 0.9f;
    private const float GlowWhenWeak = 0.28f;
    private const float BeatsWhenWeak = 1.4f;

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
    /// <summary>
    /// Starts at the end of the flash, where the curve is 0, so nothing reddens before the first
    /// hit.
    /// </summary>
    private float _passed = Duration;
    private float _shown;

    /// <summary>Says when the hero is weak.</summary>
    public UnitHealth? Health { get; set; }

    /// <summary>Who has won needs no warning any more.</summary>
    public Func<bool> IsFighting { get; set; } = static () => true;

    public static void Add(Scene scene, LESAggregator hero, UnitHealth? health, Func<bool> isFighting)
    {
        DamageFrame frame = scene.AddCanvas("Damage").Add<DamageFrame>();
        (frame.Health, frame.IsFighting) = (health, isFighting);
        hero.AddCodeEventListener<Pained>(frame, pained => frame.Show(pained.Strength));
    }

    public void Show(float strength)
    {
        (_passed, _shown) = (0, strength);
        // LookPoint shakes the camera on the damage event of these services.
        Gloomhold.Services.CallOnTakeDamage();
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
        _passed = MathF.Min(_passed + Clock.Delta, Duration);
        // Even the weakest hit keeps a quarter: at the curve's peak of 0.95, strength 1 gives
        // 0.855 and strength 0 about 0.21.
        float opacity = s_opacity.At(_passed / Duration) * Strength * (0.25f + 0.75f * _shown);
        // The sine swings the factor between 0.5 and 1, so the glow beats between 0.14 and 0.28.
        // Taking the larger value keeps it from dimming a flash.
        if (Health is { IsLow: true } && IsFighting())
            opacity = MathF.Max(opacity, GlowWhenWeak * (0.75f + 0.25f * (float)Math.Sin(Clock.Now * MathF.Tau * BeatsWhenWeak)));
        // Only the child panel is switched off; this component sits on the canvas above it and
        // goes on running, so it can switch the panel on again.
        _frame.Object.ActiveSelf = opacity > 0;
        _frame.Tint = Colour.White.WithOpacity(opacity);
    }
}

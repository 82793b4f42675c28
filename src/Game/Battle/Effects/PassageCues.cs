/*
 * Binds a portal's cues to the feedback events of its view. OnRemove plays a short dip of the
 * ring, while OnSpawn plays a livelier swing together with a sound and a burst of stars. AddTo
 * only registers these; they play when the view's feedback is raised.
 */
using Engine.Drawing;
using Engine.Scenes;
using Game.Battle.Views;
using Game.Looks;
using Game.Looks.Sounds;
using Toolkit.LocalEvents;
using Toolkit.LocalEvents.Components;

namespace Game.Battle.Effects;

/// <summary>A portal gulps whoever goes in, and spits him out with stars.</summary>
internal static class PassageCues
{
    /// <summary>
    /// Made once and shared by the views that AddTo equips.
    /// </summary>
    private static readonly Template s_stars = EffectTemplates.Of(
        "Out of a portal",
        new ParticleEffect
        {
            Duration = 0.08f,
            Burst = 26,
            Radius = 3,
            IsFlat = true,
            IsHollow = true,
            Angle = 55,
            Speed = (14, 28),
            Drag = 2,
            Gravity = 20,
            Size = (1.8f, 3.4f),
            Spin = (60, 240),
            Lifetime = (0.35f, 0.7f),
            Shape = BrushShape.Star,
            Glow = 0.2f,
            ColourOverLife = new((0, Colour.White), (0.3f, Colour.FromRgb(Palette.Sun)), (1, Colour.FromRgb(Palette.Violet, 0))),
        }
    );

    public static void AddTo(LESAggregator view, SceneObject ring)
    {
        // Both curves begin and end at 1, so the ring is left as it was found. This one dips to
        // 0.7, the next swings up to 1.35 and down to 0.92 before it settles.
        view.PlayOn(SurvUnitFeedback.OnRemove, ring.AddSpring(0.3f, (0, 1), (0.4f, 0.7f), (1, 1)).OfAnySize());
        view.PlayOn(SurvUnitFeedback.OnSpawn, ring.AddSpring(0.4f, (0, 1), (0.3f, 1.35f), (0.7f, 0.92f), (1, 1)).OfAnySize());
        view.SoundOn(SurvUnitFeedback.OnSpawn, Effect.ItemSwitch);
        view.AddComponent(
            view.Object.Add<LES_ParticlesPoolSpawner>(spout =>
                spout.Events = [new() { EnumValue = SurvUnitFeedback.OnSpawn, ParticlesArr = [new(s_stars)] }]
            )
        );
    }
}

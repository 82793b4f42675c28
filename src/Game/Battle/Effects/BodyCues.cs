/*
 * Equips a creature's body with two listeners and registers both with its LESAggregator. One
 * answers BodyFeedback, which CreatureFeel sends after each hit, by setting animator parameters;
 * the other answers two kinds of damage with particles. The parameter and particle tables are
 * static and shared by all bodies, so changing an entry at run time would change it for every
 * creature.
 */
using System.Numerics;
using Engine.Drawing;
using Engine.Scenes;
using Game.Battle.Fighting;
using Game.Battle.Views;
using Game.Looks;
using Toolkit.LocalEvents;
using Toolkit.LocalEvents.Reactions;
using Toolkit.LocalEvents.V2;

namespace Game.Battle.Effects;

/// <summary>How a creature's body answers blows: it jerks, and shows what fire and lightning do to it.</summary>
internal static class BodyCues
{
    /// <summary>Beams and burners hurt many times a second.</summary>
    private const float BetweenMarks = 0.3f;

    /// <summary>
    /// The names here and in the next table have to match parameters of the body's animator.
    /// </summary>
    private static readonly SetData[] s_jerk = [new("hit", AnimatorParameterType.Trigger)];
    /// <summary>
    /// Includes the jerk, so a fatal blow shows both. s_jerk has to stay declared above, because
    /// static fields are set in the order they are written and it would still be null here.
    /// </summary>
    private static readonly SetData[] s_fall = [.. s_jerk, new("fall", AnimatorParameterType.Bool) { BoolValue = true }];

    /// <summary>
    /// Flames burst and then go on streaming for a moment. Their last colour is fully transparent,
    /// so they fade away instead of vanishing at once.
    /// </summary>
    private static readonly ModelFXEventContainer.FxData[] s_flames =
    [
        new(
            MarkOf(
                "Flames",
                new ParticleEffect
                {
                    Duration = 0.25f,
                    Burst = 5,
                    Rate = 24,
                    Radius = 0.6f,
                    IsHollow = true,
                    Angle = 15,
                    Speed = (1, 2.4f),
                    Size = (0.35f, 0.75f),
                    Stretch = 0.08f,
                    Lifetime = (0.3f, 0.5f),
                    Shape = BrushShape.Glow,
                    Glow = 0.4f,
                    ColourOverLife = new(
                        (0, Colour.FromRgb(Palette.Sun)),
                        (0.5f, Colour.FromRgb(Palette.Orange, 0.8f)),
                        (1, Colour.FromRgb(Palette.Coral, 0))
                    ),
                }
            )
        )
        {
            ScaleMode = ModelFXEventContainer.ScaleMode.Container,
        },
    ];
    /// <summary>
    /// Shorter than the flames, and with no Rate given: the sparks fly out fast in one burst and
    /// are slowed by Drag. Their colours stay opaque to the end.
    /// </summary>
    private static readonly ModelFXEventContainer.FxData[] s_sparks =
    [
        new(
            MarkOf(
                "Lightning",
                new ParticleEffect
                {
                    Duration = 0.12f,
                    Burst = 9,
                    Radius = 0.6f,
                    IsHollow = true,
                    Speed = (2, 5),
                    Drag = 3,
                    Size = (0.08f, 0.14f),
                    Stretch = 0.1f,
                    Lifetime = (0.2f, 0.4f),
                    Glow = 0.6f,
                    ColourOverLife = new((0, Colour.White), (1, Colour.FromRgb(Palette.Sky))),
                }
            )
        )
        {
            ScaleMode = ModelFXEventContainer.ScaleMode.Container,
        },
    ];

    /// <param name="body">It has the animator already.</param>
    public static void AddTo(LESAggregator view, SceneObject body)
    {
        // The events are filled in while the listener is being added, so it has its table by the
        // time the view gets it. A fatal hit sends Felled instead of Struck, which is why s_fall
        // must bring the jerk along.
        view.AddComponent(
            body.Add<LES_Animator>(moves =>
                moves.Events = [
                    new() { EnumValue = BodyFeedback.Struck, SetParamaters = s_jerk },
                    new() { EnumValue = BodyFeedback.Felled, SetParamaters = s_fall },
                ]
            )
        );
        // Only these two kinds of damage leave a mark. Another kind needs an effect table and an
        // entry here.
        view.AddComponent(
            body.Add<LES_ParticlesPoolSpawner>(marks =>
                marks.Events = [
                    Mark(SurvivorFeedbacksEnemiesDamage.FireTorch, s_flames),
                    Mark(SurvivorFeedbacksEnemiesDamage.ElectricCharge, s_sparks),
                ]
            )
        );
    }

    /// <summary>
    /// Makes a new container for each body, though the effect inside is shared. After a mark,
    /// further ones are ignored for BetweenMarks: with a hit every 0.1 seconds, those at 0.1 and
    /// 0.2 show nothing.
    /// </summary>
    private static ModelFXEventContainer Mark(SurvivorFeedbacksEnemiesDamage damage, ModelFXEventContainer.FxData[] effect) =>
        new()
        {
            EnumValue = damage,
            UseFloodProtection = true,
            IgnoreTime = BetweenMarks,
            ParticlesArr = effect,
        };

    /// <summary>In the measure of models, whose middle is about so high.</summary>
    private static Template MarkOf(string name, ParticleEffect effect) =>
        new(
            name,
            root =>
            {
                // The offset sits on a child, so it is kept wherever the root is placed when the
                // mark is spawned.
                SceneObject middle = root.AddChild("Middle");
                middle.Transform.LocalPosition = new Vector3(0, 0.6f, 0.3f);
                middle.Add<Particles>(particles => particles.Effect = effect);
            }
        );
}

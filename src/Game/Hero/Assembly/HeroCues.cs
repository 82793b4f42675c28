/*
 * Fits a hero's root with an animator, a view and components that turn events into movement,
 * flashes and particles. Some cues run in a chain: PlayerReady pulls the "land" trigger, entering
 * the "land" state gives Thud, and Thud spawns dust. A blow instead sets off two answers at once,
 * the "hit" trigger and a flash. The effect templates are static and shared by all heroes, while
 * the bone anchors are made anew for each root.
 */
using System.Numerics;
using Engine.Drawing;
using Engine.Motion;
using Engine.Scenes;
using Game.Battle.Views;
using Game.Looks;
using Toolkit.LocalEvents.Reactions;
using Toolkit.LocalEvents.V2;

namespace Game.Hero.Assembly;

/// <summary>How a hero's model answers what happens to him.</summary>
internal static class HeroCues
{
    /// <summary>The share of his death after which he lies there.</summary>
    private const float Lying = 0.5f;

    /// <summary>
    /// One short burst of 22 in a flat ring, which drag soon slows. A puff of size 1 begins at 0.4,
    /// is full after 0.4 of its life and ends at 1.3, by when it has faded out.
    /// </summary>
    private static readonly Template s_dust = EffectTemplates.Of(
        "Hero's dust",
        new ParticleEffect
        {
            Duration = 0.05f,
            Burst = 22,
            Radius = 0.6f,
            IsFlat = true,
            IsHollow = true,
            Angle = 85,
            Speed = (2, 6),
            Drag = 5,
            Size = (0.5f, 1.1f),
            Lifetime = (0.35f, 0.7f),
            Shape = BrushShape.Glow,
            SizeOverLife = Curve.Smooth((0, 0.4f), (0.4f, 1), (1, 1.3f)),
            ColourOverLife = new(
                (0, Colour.FromRgb(Palette.Cream, 0.6f)),
                (0.4f, Colour.FromRgb(Palette.Cream, 0.35f)),
                (1, Colour.FromRgb(Palette.Cream, 0))
            ),
        }
    );

    /// <summary>
    /// The particles sit on a child, not on the root, so that their offset of 0.25 up and 0.5 along
    /// Z holds wherever the root is put.
    /// </summary>
    private static readonly Template s_newPart = new(
        "New part",
        root =>
        {
            // Out of the body, towards whoever looks on.
            SceneObject front = root.AddChild("Front");
            front.Transform.LocalPosition = new Vector3(0, 0.25f, 0.5f);
            front.Add<Particles>(stars =>
                stars.Effect = new ParticleEffect
                {
                    Duration = 0.05f,
                    Burst = 18,
                    Radius = 0.45f,
                    IsHollow = true,
                    Speed = (1.5f, 4),
                    Drag = 3,
                    Gravity = 2,
                    Size = (0.16f, 0.38f),
                    Spin = (60, 240),
                    Lifetime = (0.4f, 0.8f),
                    Shape = BrushShape.Star,
                    Glow = 0.3f,
                    ColourOverLife = new(
                        (0, Colour.White),
                        (0.3f, Colour.FromRgb(Palette.Sun)),
                        (1, Colour.FromRgb(Palette.Orange, 0))
                    ),
                }
            );
        }
    );

    /// <summary>In the size of a stage, where heroes cheer.</summary>
    private static readonly Template s_confetti = EffectTemplates.Of(
        "Confetti",
        new ParticleEffect
        {
            Duration = 0.05f,
            Burst = 9,
            Radius = 0.05f,
            Angle = 70,
            Speed = (1.5f, 3.5f),
            Drag = 1.5f,
            Gravity = 5,
            Size = (0.2f, 0.42f),
            Spin = (90, 360),
            Lifetime = (0.5f, 0.9f),
            Shape = BrushShape.Star,
            ColourOverLife = new((0, Colour.White), (0.2f, Colour.FromRgb(Palette.Sun)), (1, Colour.FromRgb(Palette.Pink))),
        }
    );

    /// <summary>To the object that gets his figure next.</summary>
    public static void AddTo(SceneObject root)
    {
        // Kept for AnchorAt, whose anchors all follow this one pose; the animator must therefore
        // be added before any of them is made.
        Pose pose = root.Add<Animator>().Pose;
        // The flash starts at opacity 0, so the model shows its own colours until one of the
        // curves below lifts it.
        ModelView view = root.Add<ModelView>(model => model.Look.Flash = Colour.White.WithOpacity(0));
        // The trigger names must match those that the animator knows, since nothing here checks
        // the strings.
        root.Add<LES_Animator>(moves =>
            moves.Events = [
                new() { EnumValue = MainHeroEvents.PlayerReady, SetParamaters = [new("land", AnimatorParameterType.Trigger)] },
                new() { EnumValue = BodyFeedback.Struck, SetParamaters = [new("hit", AnimatorParameterType.Trigger)] },
            ]
        );
        // Both flashes drive the same "flash" property of the one view. A blow starts at 0.45 and
        // is gone at 0.2; a rebirth starts at 0.85, is still at 0.6 by 0.3 and ends at 0.9.
        root.Add<LES_MaterialProperty>(light =>
        {
            light.RenderersList = [view];
            light.EffectsList =
            [
                new("Struck", "flash", Curve.Smooth((0, 0.45f), (0.2f, 0))),
                new("Reborn", "flash", Curve.Smooth((0, 0.85f), (0.3f, 0.6f), (0.9f, 0))),
            ];
            // The ids go by place in EffectsList, 0 for the blow and 1 for the rebirth, so a
            // change of order there needs one here.
            light.Events =
            [
                new() { EnumValue = BodyFeedback.Struck, EffectsList = [new() { EffectId = 0 }] },
                new() { EnumValue = MainHeroEvents.OnReborn, EffectsList = [new() { EffectId = 1 }] },
            ];
        });
        // A landing thuds as soon as its state begins, but a death only at Lying, half of the way
        // through: in a fall of 2 seconds, after 1.
        root.Add(new LES_AnimationStateEvent { State = "land", EnterEventsList = [new(BodyFeedback.Thud)] });
        root.Add(new LES_AnimationStateEvent { State = "death", UpdateEventsList = [new(Lying, BodyFeedback.Thud)] });
        // Dust names no bone and so has no SpawnTransform. Each entry holds a single place, which
        // is why OnResetHands is listed twice, once for each hand.
        root.Add<LES_ParticlesPoolSpawner>(ground =>
            ground.Events = [
                Spawn(BodyFeedback.Thud, s_dust),
                Spawn(MainHeroEvents.OnResetHead, s_newPart, "head"),
                Spawn(MainHeroEvents.OnResetHands, s_newPart, "handL"),
                Spawn(MainHeroEvents.OnResetHands, s_newPart, "handR"),
                Spawn(MainHeroEvents.OnResetLegs, s_newPart, "hips"),
                Spawn(MainHeroEvents.OnResetBack, s_newPart, "back"),
            ]
        );
        root.Add<CharacterVFXComponent>(hands =>
            (hands.LHand, hands.RHand, hands.Particles) = (AnchorAt("handL"), AnchorAt("handR"), [s_confetti])
        );

        // Runs while the list is being built, so an entry with a bone adds its anchor to the root
        // right then.
        ModelFXEventContainer Spawn(Enum moment, Template effect, string? bone = null) =>
            new()
            {
                EnumValue = moment,
                SpawnTransform = bone is null ? null : AnchorAt(bone),
                // Heroes are large in a battle and small on a stage.
                ParticlesArr = [new(effect) { ScaleMode = ModelFXEventContainer.ScaleMode.Container }],
            };

        // Each call adds a new child, even for a bone that has one: the hands get two anchors
        // each, one for the stars of a new part and one for CharacterVFXComponent. In all a root
        // gains seven.
        Transform AnchorAt(string bone)
        {
            SceneObject anchor = root.AddChild($"{bone} place");
            anchor.Add<BoneAnchor>(follow => (follow.Pose, follow.Bone) = (pose, bone));
            return anchor.Transform;
        }
    }
}

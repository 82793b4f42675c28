using System.Numerics;
using Engine.Diagnostics;
using Engine.Drawing;
using Engine.Motion;
using Engine.Scenes;
using Orix.Pool;
using Toolkit.Animations;
using Toolkit.LocalEvents;
using Toolkit.LocalEvents.Reactions;
using Toolkit.LocalEvents.V2;

namespace Game.Tests.Toolkit.LocalEvents;

public class ReactionTests
{
    private readonly Stand _stand = new();
    private readonly LESAggregator _hero;

    public ReactionTests()
    {
        _hero = _stand.Make("hero");
        _stand.Listen(_hero, Fight.Reborn, "done");
    }

    private T Add<T>(T reaction)
        where T : LESComponent
    {
        _hero.Object.Add(reaction);
        _hero.AddComponent(reaction);
        return reaction;
    }

    [Fact]
    public void The_latest_effect_has_the_say_and_each_tells_its_own_end()
    {
        ModelView view = _hero.Object.Add<ModelView>();
        Add(
            new LES_MaterialProperty
            {
                EffectsList =
                [
                    new("rise", "dissolve", Curve.Straight((0, 0), (1, 1))),
                    new("hold", "dissolve", Curve.Straight((0, 0.5f), (0.2f, 0.5f))),
                    new("at once", "flash", Curve.Flat(0.7f)),
                ],
                RenderersList = [view],
                Events = [Play(Fight.Hit, 0), Play(Fight.Death, 1), Play(Feast.Bite, 2)],
            }
        );
        _hero.Invoke(Fight.Hit);
        _stand.Run(0.5f);
        Assert.InRange(view.Look.Dissolve, 0.45f, 0.5f);
        _hero.Invoke(Fight.Death);
        _stand.Run(2);
        Assert.Equal(0.5f, view.Look.Dissolve);
        Assert.Equal(["done"], _stand.TakeHeard());
        _hero.Invoke(Feast.Bite);
        _stand.Run(0.1f);
        Assert.Equal(0.7f, view.Look.Flash.A);
        Assert.Equal(["done"], _stand.TakeHeard());
        _hero.Invoke(Fight.Hit);
        _stand.Run(0.1f);
        _hero.Object.ActiveSelf = false;
        Assert.Equal(1, view.Look.Dissolve);

        static ModelMatEventContainer Play(Enum value, int effect) =>
            new() { EnumValue = value, EffectsList = [new() { EffectId = effect, DoEventOnEnd = new(Fight.Reborn) }] };
    }

    [Theory]
    [InlineData(ModelObjEventContainer.Actions.Default, "b", "bc", "a")]
    [InlineData(ModelObjEventContainer.Actions.WhiteList, "b", "", "b")]
    [InlineData(ModelObjEventContainer.Actions.BlackList, "", "b", "ac")]
    public void Lists_say_which_objects_are_on(ModelObjEventContainer.Actions behavior, string on, string off, string left)
    {
        SceneObject[] all = [.. "abc".Select(name => _stand.Loop.Lasting.Create($"{name}"))];
        Add(
            new LES_GObjActivator
            {
                AllEngineObjects = all,
                Events =
                [
                    new()
                    {
                        EnumValue = Fight.Hit,
                        Behavior = behavior,
                        ActivateObjsList = Array.FindAll(all, thing => on.Contains(thing.Name)),
                        DeactivateObjsList = Array.FindAll(all, thing => off.Contains(thing.Name)),
                    },
                ],
            }
        );
        _hero.Invoke(Fight.Hit);
        Assert.Equal(left, string.Concat(all.Where(thing => thing.ActiveSelf).Select(thing => thing.Name)));
    }

    [Fact]
    public void A_played_animation_reports_its_points_and_its_end()
    {
        _hero.Object.Add<CoroutineAnimation>();
        _stand.Listen(_hero, Feast.Bite, "half way");
        Add(
            new LES_CoroutineAnimation
            {
                Events =
                [
                    new()
                    {
                        EnumValue = Fight.Hit,
                        OnDoneEvent = new(Fight.Reborn),
                        ProgressEvents = [new(0.5f, new(Feast.Bite))],
                    },
                    new() { EnumValue = Fight.Death, Action = LES_CoroutineAnimation.ActionType.Stop },
                ],
            }
        );
        _hero.Invoke(Fight.Hit);
        _stand.Run(0.4f);
        _hero.Invoke(Fight.Hit);
        _stand.Run(0.6f);
        Assert.Equal(["half way"], _stand.TakeHeard());
        _stand.Run(0.6f);
        Assert.Equal(["done"], _stand.TakeHeard());
        _hero.Invoke(Fight.Hit);
        _hero.Invoke(Fight.Death);
        _stand.Run(2);
        Assert.Empty(_stand.Heard);
    }

    [Fact]
    public void Acts_of_the_animator_fire_events_at_their_times()
    {
        _hero.Object.Add<Animator>(animator =>
            animator.Kind = new BodyKind((_, _) => { }, [new Act(new Clip("blow", 1, (_, _) => { })) { Trigger = "blow" }])
        );
        Add(
            new LES_Animator
            {
                Events = [new() { EnumValue = Fight.Hit, SetParamaters = [new("blow", AnimatorParameterType.Trigger)] }],
            }
        );
        _hero.Object.Add(
            new LES_AnimationStateEvent
            {
                State = "blow",
                UpdateEventsList = [new(0.5f, Feast.Bite), new(1, Fight.Death)],
                ExitEventsList = [new(Fight.Reborn)],
            }
        );
        _stand.Listen(_hero, Feast.Bite, "half way");
        _stand.Listen(_hero, Fight.Death, "all the way");
        _hero.Invoke(Fight.Hit);
        _stand.Run(0.4f);
        Assert.Empty(_stand.Heard);
        _stand.Run(2);
        Assert.Equal(["half way", "all the way", "done"], _stand.TakeHeard());
    }

    [Theory]
    [InlineData(LES_AnimationStateEvent.EventsWrapMode.Once, "0.2 0.6 0.2")]
    [InlineData(LES_AnimationStateEvent.EventsWrapMode.Loop, "0.2 0.6 0.2 0.6 0.2")]
    public void Timed_events_come_again_in_every_turn_of_a_clip(LES_AnimationStateEvent.EventsWrapMode mode, string heard)
    {
        var run = new Clip("run", 1, (_, _) => { }) { Loops = true };
        Animator animator = _hero.Object.Add<Animator>(animator =>
        {
            animator.Kind = new BodyKind((_, _) => { }, [new Act(run) { While = "run" }]);
            animator.IsManual = true;
        });
        Add(new LES_Animator());
        _hero.Object.Add(
            new LES_AnimationStateEvent
            {
                State = "run",
                WrapMode = mode,
                UpdateEventsList = [new(0.2f, Feast.Bite), new(0.6f, Fight.Hit)],
            }
        );
        _stand.Listen(_hero, Feast.Bite, "0.2");
        _stand.Listen(_hero, Fight.Hit, "0.6");
        animator.SetBool("run", true);
        foreach (float step in new[] { 0.1f, 0.2f, 0.4f, 0.4f, 0.3f })
        {
            animator.Advance(step);
            _stand.Run(0.02f);
        }
        Assert.Equal(heard, string.Join(' ', _stand.Heard));
    }

    [Theory]
    [InlineData(false, true, false, "done")]
    [InlineData(false, false, true, "half way")]
    [InlineData(true, true, false, "half way")]
    public void An_animation_reports_what_it_is_asked_to(bool isOwn, bool end, bool progress, string heard)
    {
        CoroutineAnimation animation = _hero.Object.Add<CoroutineAnimation>();
        _stand.Listen(_hero, Feast.Bite, "half way");
        Add(
            new LES_CoroutineAnimation
            {
                ReqSubscribeOnEnd = end,
                ReqSubscribeToProgress = progress,
                Events =
                [
                    new()
                    {
                        EnumValue = Fight.Hit,
                        OverrideTargetCoroutineAnimation = isOwn,
                        CoroutineAnimation = animation,
                        DoEventOnEnd = false,
                        OnDoneEvent = new(Fight.Reborn),
                        ProgressEvents = [new(0.2f, null), new(0.5f, new(Feast.Bite))],
                    },
                ],
            }
        );
        _hero.Invoke(Fight.Hit);
        _stand.Run(2);
        Assert.Equal([heard], _stand.Heard);
    }

    [Fact]
    public void A_zone_tells_who_enters_from_who_leaves()
    {
        Add(
            new LES_TriggerSender
            {
                Events =
                [
                    new()
                    {
                        EnumValue = Feast.Bite,
                        OnEnterEvents = [new(Fight.Hit)],
                        OnExitEvents = [new(Fight.Reborn)],
                    },
                ],
            }
        );
        _stand.Listen(_hero, Fight.Hit, "came");
        _hero.Object.Add<TriggerBall>();
        SceneObject nobody = Make(null);
        SceneObject eater = Make(Feast.Bite);
        SceneObject bird = Make(Feast.Bite);
        bird.Transform.Position = new Vector3(0, 9, 0);
        _stand.Run(0.1f);
        Assert.Equal(["came"], _stand.TakeHeard());
        eater.Transform.Position = bird.Transform.Position;
        nobody.Transform.Position = bird.Transform.Position;
        _stand.Run(0.1f);
        Assert.Equal(["done"], _stand.TakeHeard());
        bird.Transform.Position = Vector3.Zero;
        _stand.Run(0.1f);
        _hero.Object.ActiveSelf = false;
        _stand.Run(0.1f);
        Assert.Equal(["came"], _stand.TakeHeard());

        SceneObject Make(Enum? what)
        {
            SceneObject actor = _stand.Loop.Lasting.Create("actor");
            actor.Add<TriggerBall>();
            actor.Add<LES_TriggerActor>(tells => tells.OnTriggeredEvent = new(what));
            return actor;
        }
    }

    [Fact]
    public void Effects_appear_at_their_place_in_its_size_and_not_too_often()
    {
        var burst = new Template(
            "burst",
            root => root.Add<Particles>(particles => particles.Effect = new ParticleEffect { Burst = 3, Duration = 0.1f })
        );
        _hero.Transform.LocalScale = new Vector3(2);
        _hero.Transform.Position = new Vector3(5, 0, 0);
        Add(
            new LES_ParticlesPoolSpawner
            {
                Events =
                [
                    new()
                    {
                        EnumValue = Fight.Hit,
                        UseFloodProtection = true,
                        IgnoreTime = 0.5f,
                        ParticlesArr = [new(burst) { ScaleMode = ModelFXEventContainer.ScaleMode.Container }],
                    },
                ],
            }
        );
        _hero.Invoke(Fight.Hit);
        _stand.Run(0.2f);
        _hero.Invoke(Fight.Hit);
        Assert.Equal(1, RawFXPool.Instance.ActiveParticlesOnScene);
        SceneObject effect = _stand
            .Loop.Lasting.Roots.Select(root => root.GetInChildren<Particles>())
            .OfType<Particles>()
            .Single()
            .Object;
        Assert.Equal((_hero.Transform.Position, new Vector3(2)), (effect.Transform.Position, effect.Transform.LocalScale));
        _stand.Run(2);
        Assert.Equal(0, RawFXPool.Instance.ActiveParticlesOnScene);
        _hero.Invoke(Fight.Hit);
        Assert.True(effect.ActiveSelf);
    }

    [Fact]
    public void A_clip_plays_effects_at_the_bone_it_names()
    {
        var log = new List<LogLine>();
        using IDisposable capture = Log.Capture(log);
        var spark = new Template("spark", root => root.Add<Particles>(particles => particles.Effect = new ParticleEffect()));
        Transform hand = _hero.Object.AddChild("hand").Transform;
        CharacterVFXComponent effects = _hero.Object.Add<CharacterVFXComponent>(made =>
            (made.RHand, made.Particles) = (hand, [null, spark])
        );
        effects.RunEffect(CharacterVFXComponent.ParseVFXData(new Moment(0, "_spawnVFX", "R_Hand", 1, 1)));
        Assert.Equal("spark", Assert.Single(hand.Object.Children).Name);
        Assert.Same(hand, effects.LastSpawnFXBone);
        log.Clear();
        effects.RunEffect(CharacterVFXComponent.ParseVFXData(new Moment(0, "_spawnVFX", "Tail", 1, 1)));
        effects.RunEffect(new(1, 2, false));
        Assert.Equal(
            [
                "Can't run FX, because boneID:-1 is out of arrays bounds",
                "Can't run FX, because effectID:2 is out of arrays bounds",
            ],
            log.Select(line => line.Text)
        );
    }

    [Fact]
    public void A_camera_shakes_for_its_time_and_glides_only_with_a_rig()
    {
        VirtualCamera camera = _hero.Object.Add<VirtualCamera>();
        Add(
            new LES_RigVCamera
            {
                Events =
                [
                    new()
                    {
                        EnumValue = Fight.Hit,
                        actions = RigVCamEventContainer.Actions.PlayShake | RigVCamEventContainer.Actions.Priority,
                        ShakeTime = 0.5f,
                        ShakeAmplitudeGain = new(Curve.Presets["fall"]),
                        ShakeFrequencyGain = new(9),
                    },
                    new()
                    {
                        EnumValue = Fight.Death,
                        actions = RigVCamEventContainer.Actions.Blend | RigVCamEventContainer.Actions.SetOff,
                    },
                ],
            }
        );
        _hero.Invoke(Fight.Hit);
        Assert.Equal((10, 1, 9), (camera.Priority, camera.ShakeAmplitude, camera.ShakeFrequency));
        _stand.Run(0.4f);
        Assert.InRange(camera.ShakeAmplitude, 0.1f, 0.3f);
        _stand.Run(0.2f);
        Assert.Equal((0, 0), (camera.ShakeAmplitude, camera.ShakeFrequency));

        _hero.Invoke(Fight.Death);
        Assert.True(camera.Enabled);
        _stand.Loop.Lasting.Create("eye").Add<Camera>().Object.Add<CameraRig>();
        _hero.Invoke(Fight.Death);
        Assert.False(camera.Enabled);
    }
}

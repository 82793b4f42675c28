using System.Numerics;
using Engine.Drawing;
using Engine.Interface;
using Engine.Motion;
using Engine.Scenes;
using Toolkit.Animations;
using Toolkit.Animations.Extentions;
using Toolkit.Lists;

namespace Game.Tests.Toolkit;

public class CurveAnimationTests
{
    private const float Frame = 0.02f;
    private readonly GameLoop _loop = new();
    private readonly List<float> _times = [];
    private int _ends;

    private CoroutineAnimation Make(Action<CoroutineAnimation>? setUp = null)
    {
        CoroutineAnimation made = _loop
            .Lasting.Create("thing")
            .Add<CoroutineAnimation>(animation =>
            {
                animation.PositionCurves = new AnimateCurves(CurveY: Curve.Presets["linear"]);
                setUp?.Invoke(animation);
            });
        made.OnProgressEvent += (_, time) => _times.Add(time);
        made.OnAnimationEnd += _ => _ends++;
        return made;
    }

    private void Run(int frames)
    {
        for (int i = 0; i < frames; i++)
            _loop.RunFrame(Frame);
    }

    [Fact]
    public void A_play_begins_at_once_and_ends_a_little_late_in_its_exact_pose()
    {
        CoroutineAnimation animation = Make(a => a.ResetOnPlay = false);
        animation.Transform.LocalPosition = new Vector3(5, 5, 5);
        Run(1);
        animation.Play(overrideDuration: 0.05f);
        Assert.Equal(0.4f, Assert.Single(_times), 3);
        animation.Play(overrideDuration: 0.05f);
        Assert.Single(_times);
        Run(3);
        Assert.Equal([0.4f, 0.4f, 0.8f, 1.2f], _times.Select(time => MathF.Round(time, 3)));
        Assert.Equal(new Vector3(5, 1, 5), animation.Transform.LocalPosition);
        Run(3);
        Assert.Equal((1, 0), (_ends, CoroutineAnimationsUpdater.Instance.TotalActiveAnimations));
    }

    [Theory]
    [InlineData(UpdateMethod.Update, 1, 3)]
    [InlineData(UpdateMethod.LateUpdate, 1, 3)]
    [InlineData(UpdateMethod.FixedUpdate, 1, 3)]
    [InlineData(UpdateMethod.RealtimeUpdate, 1, 3)]
    [InlineData(UpdateMethod.Update, 0, 0)]
    [InlineData(UpdateMethod.FixedUpdate, 0, 0)]
    [InlineData(UpdateMethod.RealtimeUpdate, 0, 3)]
    public void Each_clock_moves_its_own_plays(UpdateMethod method, float scale, int expectedTicks)
    {
        _loop.Clock.Scale = scale;
        Run(1);
        CoroutineAnimation animation = Make(a => a.UpdateMethod = method);
        animation.Play();
        float first = animation.CurrAnimationTime;
        Run(3);
        Assert.Equal(expectedTicks * Frame, animation.CurrAnimationTime - first, 3);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_play_without_duration_ends_at_its_end(bool isReverse)
    {
        CoroutineAnimation animation = Make(a => a.DefaultDuration = 0);
        animation.Play(isReverse: isReverse);
        Run(2);
        Assert.Equal([isReverse ? 0 : 1], _times);
        Assert.Equal(1, _ends);
        Assert.Equal(isReverse ? 0 : 1, animation.Transform.LocalPosition.Y);
    }

    [Fact]
    public void A_loop_goes_on_either_way_until_stopped()
    {
        CoroutineAnimation animation = Make(a => a.IsLoop = true);
        foreach (bool isReverse in new[] { false, true })
        {
            animation.Play(overrideDuration: 0.1f, isReverse: isReverse);
            Run(20);
            Assert.True(animation.IsPlaying);
        }
        animation.Stop();
        Run(2);
        Assert.Equal((0, 0), (_ends, CoroutineAnimationsUpdater.Instance.TotalActiveAnimations));
    }

    [Theory]
    [InlineData(true, true)]
    [InlineData(false, false)]
    public void An_inactive_object_pauses_its_play_or_gives_it_up(bool pauses, bool goesOn)
    {
        Run(1);
        CoroutineAnimation animation = Make(a => a.PauseOnObjDisabled = pauses);
        animation.Play();
        Run(4);
        animation.Object.ActiveSelf = false;
        Run(20);
        animation.Object.ActiveSelf = true;
        Run(1);
        Assert.Equal(goesOn, animation.IsPlaying);
        Assert.InRange(animation.CurrAnimationTime, 0.09f, 0.15f);
    }

    [Fact]
    public void A_relative_play_starts_from_what_it_finds_and_a_reset_restores_the_first_pose()
    {
        CoroutineAnimation animation = Make(a =>
        {
            a.ResetOnPlay = false;
            a.AnimateType = AnimateType.Relative;
            a.RelativeScaleOpMode = ScaleOpMode.Multiply;
            a.ScaleCurves = new AnimateCurves(CurveY: Curve.Straight((0, 1), (1, 3)));
            a.RotationCurves = new AnimateCurves(CurveY: Curve.Straight((0, 0), (1, 30)));
            a.DefaultDuration = 0.1f;
        });
        animation.Transform.SetLocal(new Vector3(1, 2, 3), Angles.ToRotation(new Vector3(10, 20, 40)), new Vector3(2, 2, 4));
        animation.Play();
        Run(8);
        Assert.Equal(new Vector3(1, 3, 3), animation.Position);
        Assert.Equal(new Vector3(2, 6, 4), animation.Scale);
        Assert.True((animation.EulerEngles - new Vector3(10, 50, 40)).Length() < 0.01f);
        animation.ResetAnim();
        Assert.Equal((Vector3.Zero, Vector3.One), (animation.Position, animation.Scale));
    }

    [Fact]
    public void What_an_end_starts_gets_going_in_the_same_frame()
    {
        CoroutineAnimation next = Make();
        CoroutineAnimation first = Make();
        first.OnAnimationEnd += _ => next.Play();
        first.Play(overrideDuration: 0);
        Run(1);
        Assert.Equal(2 * Frame, next.CurrAnimationTime, 4);
    }

    [Fact]
    public void Extensions_follow_and_a_broken_one_stops_no_other_animation()
    {
        _ = CoroutineAnimationsUpdater.Instance;
        var log = new List<Engine.Diagnostics.LogLine>();
        using IDisposable capture = Engine.Diagnostics.Log.Capture(log);
        SceneObject thing = _loop.Lasting.Create("group");
        CanvasGroup group = thing.Add<CanvasGroup>();
        CoroutineAnimation broken = Make(a => a.ExtentionsList.Add(new Broken()));
        CoroutineAnimation fade = Make(a => a.ExtentionsList.Add(new CanvasGroupAnimation(group, Curve.Presets["fall"])));
        broken.Play(overrideDuration: 0.1f);
        fade.Play(overrideDuration: 0.1f);
        Run(10);
        Assert.Equal((0, 2), (group.Alpha, _ends));
        Assert.Single(log);
    }

    [Fact]
    public void Colours_lead_their_target_and_find_back_each_in_its_way()
    {
        SceneObject thing = _loop.Lasting.Create("coloured");
        var red = new Colour(1, 0, 0);
        var clearBlue = new Colour(0, 0, 1, 0.25f);
        Image image = thing.Add<Image>(i => i.Tint = red);
        Sprite sprite = thing.Add<Sprite>(s => s.Colour = red);
        WorldText text = thing.Add<WorldText>(t => t.Tint = red);
        var gradient = new Gradient((0, Colour.White), (1, clearBlue));
        thing.Add<CoroutineImageAnimationExtention>(e => e.Gradient = gradient);
        thing.Add<CoroutineSpriteAnimationExtention>(e => e.Gradient = gradient);
        thing.Add<CoroutineRichTextUIAnimationExtention>(e => (e.Gradient, e.UseOnlyAlpha) = (gradient, true));
        CoroutineAnimation animation = thing.Add<CoroutineAnimation>();

        animation.ApplyAnimationStateByT(1);
        Assert.Equal((clearBlue, clearBlue, red.WithOpacity(0.25f)), (image.Tint, sprite.Colour, text.Tint));
        var extentions = new List<ICoAnimationExtention>();
        animation.GetExtentionsByType(extentions);
        extentions.ForEach(extention => extention.ResetState());
        Assert.Equal((red, Colour.White, red), (image.Tint, sprite.Colour, text.Tint));
    }

    [Fact]
    public void What_is_not_in_use_stays_as_it_is()
    {
        Curve line = Curve.Presets["linear"];
        RectMask mask = _loop.Lasting.Create("mask").Add<RectMask>(m => m.Padding = new Vector4(1, 2, 3, 4));
        CoroutineAnimation animation = Make(a =>
        {
            a.PositionCurves = new AnimateCurves(line, line) { UseX = false };
            (a.ScaleCurves, a.AnimateScale) = (AnimateCurves.Even(line), false);
            a.ExtentionsList.Add(new RectMask2DAnimation(mask, line, new RectMaskPadding(Top: new FloatRange(10, 20))));
        });
        animation.ApplyAnimationStateByT(0.5f);
        Assert.Equal((new Vector3(0, 0.5f, 0), Vector3.One), (animation.Position, animation.Scale));
        Assert.Equal(new Vector4(1, 2, 3, 15), mask.Padding);
    }

    private sealed class Broken : ICoAnimationExtention
    {
        public void Init() { }

        public void SetTime(float t)
        {
            if (t > 0)
                throw new InvalidOperationException();
        }

        public void ResetState() { }
    }
}

using Engine.Interface;
using Engine.Motion;
using Engine.Scenes;
using Toolkit.Animations;
using Toolkit.Animations.Extentions;
using Toolkit.Lists;
using Toolkit.Windows;

namespace Game.Looks;

/// <summary>How windows come and go. On the real clock: most of them show up while the game is paused.</summary>
public static class WindowMoves
{
    private static readonly Curve s_grow = Curve.Smooth((0, 0.55f), (0.6f, 1.07f), (0.82f, 0.985f), (1, 1));
    private static readonly Curve s_appear = Curve.Smooth((0, 0), (0.2f, 1));
    private static readonly Curve s_shrink = Curve.Smooth((0, 1), (0.3f, 1.04f), (1, 0.7f));
    private static readonly Curve s_vanish = Curve.Smooth((0.3f, 1), (1, 0));

    /// <summary>The body springs up and drops away again, while the whole window fades with it.</summary>
    public static void Pop(this UIWindowBase window, SceneObject body)
    {
        CanvasGroup group = window.Object.Get<CanvasGroup>() ?? window.Object.Add<CanvasGroup>();
        (window.UseOpenAnimation, window.UseCloseAnimation) = (true, true);
        window.OpenAnimation = Add(body, group, 0.34f, s_grow, s_appear);
        window.CloseAnimation = Add(body, group, 0.2f, s_shrink, s_vanish);
    }

    /// <summary>Asks for attention, without haste.</summary>
    public static CoroutineAnimation AddBreath(this SceneObject thing)
    {
        CoroutineAnimation breath = thing.AddSpring(1.2f, (0, 1), (0.5f, 1.03f), (1, 1));
        breath.IsLoop = true;
        return breath;
    }

    /// <summary>Grows and shrinks by these sizes.</summary>
    public static CoroutineAnimation AddSpring(this SceneObject thing, float seconds, params (float Time, float Value)[] sizes) =>
        thing.Add<CoroutineAnimation>(spring =>
        {
            spring.DefaultDuration = seconds;
            spring.ScaleCurves = AnimateCurves.Even(Curve.Smooth(sizes));
        });

    private static CoroutineAnimation Add(SceneObject body, CanvasGroup group, float seconds, Curve scale, Curve alpha) =>
        body.Add<CoroutineAnimation>(animation =>
        {
            animation.UpdateMethod = UpdateMethod.RealtimeUpdate;
            animation.DefaultDuration = seconds;
            animation.ScaleCurves = new AnimateCurves(scale, scale);
            animation.ExtentionsList.Add(new CanvasGroupAnimation(group, alpha));
        });
}

/*
 * Builds the two effects of a tap as templates: a number that climbs and fades, and a small burst
 * of coins. Each hangs its visible parts on a root of size 1 by 1, together with the component
 * that runs the effect. The number starts empty, so its text has to be set on each copy.
 */
using Engine.Drawing;
using Engine.Interface;
using Engine.Motion;
using Engine.Scenes;
using Engine.Sculpting;
using Game.Looks;
using Game.Merge.Table;
using Game.Shell.Effects;
using Toolkit.Animations;
using Toolkit.Animations.Extentions;

namespace Game.Merge.Taps;

/// <summary>What jumps out of the hero at each tap. Both are there in the very first frame.</summary>
internal static class TapViews
{
    /// <summary>
    /// Fast, then slow: 110 of the 170 units are climbed in the first quarter.
    /// </summary>
    private static readonly Curve s_rise = Curve.Smooth((0, 0), (0.25f, 110), (1, 170));
    /// <summary>
    /// Stays fully opaque for 60% of the run, about 0.39 of 0.65 seconds, so that the number can be
    /// read.
    /// </summary>
    private static readonly Curve s_fade = Curve.Smooth((0, 1), (0.6f, 1), (1, 0));
    private static readonly Curve s_size = Curve.Smooth((0, 0.8f), (0.14f, 1.2f), (0.3f, 1));

    public static readonly Template Income = new(
        "Tap income",
        static root =>
        {
            root.Add<Rect>().Sized(1, 1);
            Label number = root.AddLabel("", Style.Title with { Size = 62, Colour = Colour.FromRgb(Palette.Sun) }, 400, 90);
            number.Object.Add<CoinSymbol>();
            // Sits on the number's own object, so the coin symbol fades along with the digits.
            CanvasGroup group = number.Object.Add<CanvasGroup>();
            number.Object.Add<CoroutineAnimation>(rise =>
            {
                rise.DefaultDuration = 0.65f;
                rise.PositionCurves = new AnimateCurves(CurveY: s_rise);
                rise.ScaleCurves = new AnimateCurves(s_size, s_size, s_size);
                rise.ExtentionsList.Add(new CanvasGroupAnimation(group, s_fade));
            });
            root.Add<UIFloatingText>();
        }
    );

    public static readonly Template Coins = new(
        "Tap coins",
        static root =>
        {
            root.Add<Rect>().Sized(1, 1);
            root.Add<UIParticle>(coins =>
            {
                (coins.Count, coins.Size, coins.Reach, coins.Lifetime) = (3, 52, 150, (0.35f, 0.5f));
                // The template itself is never seen.
                if (root.Scene is { } scene)
                    coins.Picture = PartPictures.Of(scene.Loop).Get(new ModelKey("coin"));
            });
            root.Add<UITapEffect>();
        }
    );
}

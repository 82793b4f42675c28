/*
 * Shows a won amount as a plus sign, a shortened number and perhaps a picture, which rise above an
 * object and fade. Show takes an object from the pool, fills it and places it; EveryFrame moves
 * its clock on and returns it after 1.3 seconds. Since objects are reused, Show has to reset
 * whatever the last use left behind.
 */
using System.Buffers;
using System.Numerics;
using Engine.Drawing;
using Engine.Interface;
using Engine.Motion;
using Engine.Scenes;
using Toolkit.Texts;

namespace Game.Battle.Display;

/// <summary>"+3" and a picture of what was won, rising above the hero.</summary>
public sealed class AmountFx : Component
{
    private const float AnimDuration = 1.3f;
    /// <summary>
    /// Shorter than the animation, so two neighbours overlap for 0.5 seconds, the earlier one
    /// higher up.
    /// </summary>
    private const float SecondsBetween = 0.8f;
    private const float HalfPicture = 1.6f;
    private const float HalfLetter = 0.65f;

    private static readonly Curve s_height = Curve.Smooth((0, 0), (0.3f, 3), (1, 5));
    private static readonly Curve s_alpha = Curve.Smooth((0, 0), (0.12f, 1), (0.7f, 1), (1, 0));
    private static readonly Template s_template = new("Amount", static root => root.Add<AmountFx>());

    private readonly ArrayBufferWriter<char> _letters = new(16);
    private WorldText _text = null!;
    private Sprite _picture = null!;
    private float _passed;

    /// <param name="index">How many others come before it.</param>
    public static void Show(ObjectPools pools, SceneObject above, double value, Surface? picture, int index)
    {
        AmountFx shown = pools.Take(s_template, above).Require<AmountFx>();
        // A negative clock is the delay: index 2 starts at -1.6, and Place treats time below 0 as
        // 0, where the opacity is 0.
        shown._passed = -index * SecondsBetween;
        shown._picture.Picture = picture;
        shown._picture.Object.ActiveSelf = picture is not null;
        shown._letters.ResetWrittenCount();
        shown._letters.Write("+");
        RichTextEx.NumberFormatter.AppendShortNum(shown._letters, value, RichTextEx.FormatOf(value));
        shown._text.SetText(shown._letters.WrittenSpan);
        // The plus sign counts too: three characters put the picture at 1.6 + 3 * 0.65 = 3.55.
        shown._picture.Transform.LocalPosition = new(HalfPicture + shown._letters.WrittenCount * HalfLetter, 0, 0);
        // Without this a reused object would keep its last height and opacity until its next
        // EveryFrame.
        shown.Place();
    }

    protected override void WhenCreated()
    {
        _text = Object.Add<WorldText>(text => text.Look = new TextLook(2.2f) { Thickness = 0.25f });
        _picture = Object.AddChild("picture").Add<Sprite>(sprite => (sprite.Size, sprite.IsOverlay) = (new(2.6f), true));
    }

    protected override void EveryFrame()
    {
        _passed += Clock.Delta;
        if (_passed >= AnimDuration)
            ObjectPools.Return(Object);
        else
            Place();
    }

    private void Place()
    {
        float share = MathF.Max(_passed, 0) / AnimDuration;
        Transform.LocalPosition = new(0, 16 + s_height.At(share), 0);
        // The hero below turns about; the picture stays beside the number.
        Transform.Rotation = Quaternion.Identity;
        _text.Tint = _picture.Colour = Colour.White.WithOpacity(s_alpha.At(share));
    }
}

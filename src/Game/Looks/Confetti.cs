using System.Numerics;
using Engine.Drawing;
using Engine.Interface;
using Engine.Scenes;

namespace Game.Looks;

/// <summary>Shoots bits of paper up from both sides as soon as it is seen, and lets them flutter down once.</summary>
public sealed class Confetti : Component
{
    private const int Count = 64;
    private const float Delay = 0.3f;
    private const float Lifetime = 4;

    /// <summary>How fast the air takes the bits' speed; after that they only sink.</summary>
    private const float Drag = 2.4f;
    private const float SinkSpeed = 270;
    private const float Sway = 40;

    private static readonly Vector2 s_size = new(34, 22);
    private static readonly Vector2 s_source = new(500, -420);

    private static readonly int[] s_colours =
    [
        Palette.Sun,
        Palette.Pink,
        Palette.Teal,
        Palette.Lime,
        Palette.Sky,
        Palette.Orange,
    ];

    private readonly Bit[] _bits = new Bit[Count];
    private double _start;

    /// <param name="Throw">Its first speed.</param>
    /// <param name="Spin">In radians a second.</param>
    private readonly record struct Bit(Image Picture, Vector2 From, Vector2 Throw, float Spin);

    protected override void WhenCreated()
    {
        // Always the same shower, so that it takes nothing from the game's own luck.
        var chance = new Chance();
        for (int i = 0; i < Count; i++)
        {
            float side = i % 2 == 0 ? -1 : 1;
            Image picture = Object.AddArea("Paper", s_size.X, s_size.Y).Object.Add<Image>();
            (picture.Tint, picture.MeetsPointer) = (Colour.FromRgb(s_colours[i % s_colours.Length]), false);
            _bits[i] = new Bit(
                picture,
                s_source * new Vector2(side, 1),
                new Vector2(-side * Between(0, 2400), Between(1500, 4000)),
                Between(3, 9)
            );
        }

        float Between(float low, float high) => float.Lerp(low, high, chance.NextSingle());
    }

    protected override void WhenEnabled()
    {
        _start = Clock.RealNow + Delay;
        EveryFrame();
    }

    protected override void EveryFrame()
    {
        float age = (float)(Clock.RealNow - _start);
        bool isFlying = age is >= 0 and < Lifetime;
        foreach (Bit bit in _bits)
        {
            bit.Picture.Enabled = isFlying;
            if (isFlying)
                Place(bit, age);
        }
    }

    private static void Place(Bit bit, float age)
    {
        float turn = age * bit.Spin;
        Vector2 place = bit.From + bit.Throw * ((1 - MathF.Exp(-Drag * age)) / Drag);
        place += new Vector2(MathF.Sin(turn * 0.5f) * Sway, -SinkSpeed * age);
        bit.Picture.Object.Require<Rect>().At(place.X, place.Y);
        bit.Picture.Transform.LocalRotation = Quaternion.CreateFromAxisAngle(Vector3.UnitZ, turn * 0.4f);
        // Seen from the edge now and then, and gone before it stops.
        float left = MathF.Min(1, Lifetime - age);
        bit.Picture.Transform.LocalScale = new Vector3(left, left * MathF.Cos(turn), 1);
    }
}

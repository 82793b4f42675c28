/*
 * Five star images circle on a flat ellipse. They are made once, when the component is created,
 * and moved and scaled in each frame by the real clock.
 */
using System.Numerics;
using Engine.Drawing;
using Engine.Interface;
using Engine.Scenes;

namespace Game.Looks;

/// <summary>Stars that circle over a head that has taken too much.</summary>
public sealed class DizzyStars : Component
{
    private const int Count = 5;
    private const float TurnsPerSecond = 0.35f;
    private static readonly Vector2 s_reach = new(190, 46);

    private readonly Image[] _stars = new Image[Count];

    protected override void WhenCreated()
    {
        for (int i = 0; i < Count; i++)
        {
            _stars[i] = Object.AddImage(Icons.Star, 62);
            (_stars[i].Tint, _stars[i].Outline) = (Colour.FromRgb(Palette.Sun), 4);
        }
    }

    protected override void EveryFrame()
    {
        // Cut to a fraction of a turn while still a double, so the later cast to float stays exact
        // however long the clock has run. One turn takes about 2.9 seconds.
        double turn = Clock.RealNow * TurnsPerSecond % 1;
        for (int i = 0; i < Count; i++)
        {
            (float sin, float cos) = MathF.SinCos((float)(turn + (double)i / Count) * MathF.Tau);
            // In front, where the sine is 1, a star is 46 below the middle and 1.1 in scale; at
            // the back it is 46 above and 0.6.
            _stars[i].Object.Require<Rect>().At(cos * s_reach.X, -sin * s_reach.Y);
            // The near ones are larger.
            _stars[i].Transform.LocalScale = new Vector3(0.85f + 0.25f * sin);
        }
    }
}

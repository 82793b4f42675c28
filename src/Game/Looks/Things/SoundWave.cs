/*
 * Draws three arcs centred on +Z as ribbons, refilling one shared point buffer for each arc, so
 * Ribbon.Add must be done with the points by the time it returns.
 */
using System.Numerics;
using Engine.Drawing;

namespace Game.Looks.Things;

/// <summary>Sound that can be seen: three bows, one behind the other, the way it goes.</summary>
public sealed class SoundWave : Visual
{
    private const int Bows = 3;
    private const int Points = 13;
    private const float HalfAngle = 0.95f;

    private readonly RibbonPoint[] _bow = new RibbonPoint[Points];

    public float Radius { get; set; }

    /// <summary>From 0 to 1.</summary>
    public float Fading { get; set; }

    public override void Show(View view)
    {
        float opacity = 1 - Fading * Fading;
        for (int bow = 0; bow < Bows; bow++)
        {
            float radius = Radius * (1 - bow * 0.28f);
            Colour colour = Colour.FromRgb(bow % 2 == 0 ? Palette.Sky : Palette.White, opacity * (1 - bow * 0.2f));
            for (int i = 0; i < Points; i++)
            {
                // Runs from -1 to 1, so an arc spans .95 radians to either side of +Z. The width's
                // last factor falls from 1.1 in the middle to .1 at the tips.
                float share = i / (Points - 1f) * 2 - 1;
                (float sine, float cosine) = MathF.SinCos(share * HalfAngle);
                Vector3 place = Transform.ToWorld(new Vector3(sine * radius, 2, cosine * radius));
                _bow[i] = new RibbonPoint(place, (0.25f + Radius * 0.16f) * (1.1f - share * share), colour);
            }
            Ribbon.Add(view.Brushes, null, _bow, 0.15f);
        }
    }
}

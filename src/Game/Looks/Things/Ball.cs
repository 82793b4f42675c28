/*
 * Draws a shot from flat brushes that face the camera, in the way its Form asks for. Show works
 * out the radius, the screen directions and a middle moved towards the camera, and the helpers
 * build on these. In a ball and a bolt the dark rim goes in first, then a smaller coloured shape,
 * then a small shine.
 */
using System.Numerics;
using Engine.Drawing;

namespace Game.Looks.Things;

/// <summary>Bright, with a dark rim, to be made out over any floor and in any crowd. Its radius is 1.</summary>
internal sealed class Ball : Visual
{
    private static readonly Colour s_rim = Colour.FromRgb(Palette.Ink);

    public Colour Colour { get; set; }
    public ShotForm Form { get; set; }

    private Colour Shine => Colour.Lerp(Colour, Colour.White, 0.75f);

    public override void Show(View view)
    {
        // Only X of the world scale counts, so the scale is taken to be the same on all axes.
        float radius = Transform.WorldScale.X;
        (Vector3 right, Vector3 up) = (view.Lens.Right * radius, view.Lens.ScreenUp * radius);
        // Nearer by its own size, or the floor would cut it when it lands.
        Vector3 middle = Transform.Position - view.Lens.Forward * radius;
        // A form without a case of its own is drawn as a plain ball.
        switch (Form)
        {
            case ShotForm.Bolt:
                ShowBolt(view, middle, radius);
                break;
            case ShotForm.Bubble:
                ShowBubble(view, middle, right, up);
                break;
            case ShotForm.Star:
                // The star is 1.9 radii large with its rim and 1.5 without, which leaves a dark
                // border of uneven width around the points; the ball in its middle is 0.6.
                view.Brushes.Add(middle, right * 1.9f, up * 1.9f, s_rim, BrushShape.Star);
                view.Brushes.Add(middle, right * 1.5f, up * 1.5f, Colour, BrushShape.Star);
                ShowBall(view, middle, right * 0.6f, up * 0.6f);
                break;
            case ShotForm.Twins:
                (float sine, float cosine) = MathF.SinCos((float)Clock.Now * 18);
                // Turns with the clock, so the twins circle each other. Their centres are 1.2
                // radii apart and each is 0.65 large, so they overlap slightly.
                Vector3 aside = right * cosine + up * sine;
                ShowBall(view, middle + aside * 0.6f, right * 0.65f, up * 0.65f);
                ShowBall(view, middle - aside * 0.6f, right * 0.65f, up * 0.65f);
                break;
            default:
                ShowBall(view, middle, right, up);
                break;
        }
    }

    private void ShowBall(View view, Vector3 middle, Vector3 right, Vector3 up)
    {
        view.Brushes.Add(middle, right, up, s_rim, BrushShape.Disc);
        view.Brushes.Add(middle, right * 0.82f, up * 0.82f, Colour, BrushShape.Disc);
        // The shine sits up and to the left on the screen, whichever way the shot flies.
        view.Brushes.Add(middle + up * 0.35f - right * 0.25f, right * 0.3f, up * 0.3f, Shine, BrushShape.Disc);
    }

    private void ShowBolt(View view, Vector3 middle, float radius)
    {
        const float length = 2.4f;
        Vector3 forward = Transform.Forward;
        // Together with the next line this flattens the flight direction onto the screen, as the
        // pill is a flat brush.
        Vector3 along = view.Lens.Right * Vector3.Dot(forward, view.Lens.Right);
        along += view.Lens.ScreenUp * Vector3.Dot(forward, view.Lens.ScreenUp);
        // Scaled back to the full radius, so a bolt isn't shortened when it flies at a slant to
        // the camera. Flying almost straight at or away from it leaves next to nothing to
        // normalise, and the bolt then lies along the screen's right.
        along = along.LengthSquared() > 1e-6f ? Vector3.Normalize(along) * radius : view.Lens.Right * radius;
        Vector3 across = Vector3.Cross(view.Lens.Forward, along) * 0.55f;
        Pill(s_rim, length, 1);
        Pill(Colour, length * 0.92f, 0.74f);
        Pill(Shine, length * 0.7f, 0.3f);

        // The last argument is the pill's length divided by its width: 2.4 / (0.55 * 1), about
        // 4.4, for the rim. It has to follow both factors, as each of the three pills has other
        // proportions.
        void Pill(Colour colour, float far, float wide) =>
            view.Brushes.Add(middle, along * far, across * wide, colour, BrushShape.Pill, 0, far / (0.55f * wide));
    }

    /// <summary>
    /// A faint fill lets the background through. The dark ring is slightly larger than the coloured
    /// one and so edges it, and two white glints sit at opposite corners.
    /// </summary>
    private void ShowBubble(View view, Vector3 middle, Vector3 right, Vector3 up)
    {
        view.Brushes.Add(middle, right, up, Colour.WithOpacity(0.35f), BrushShape.Disc);
        view.Brushes.Add(middle, right * 1.05f, up * 1.05f, s_rim.WithOpacity(0.7f), BrushShape.Ring);
        view.Brushes.Add(middle, right * 0.95f, up * 0.95f, Colour, BrushShape.Ring);
        view.Brushes.Add(middle + up * 0.42f - right * 0.38f, right * 0.26f, up * 0.2f, Colour.White, BrushShape.Disc);
        view.Brushes.Add(middle - up * 0.45f + right * 0.4f, right * 0.12f, up * 0.12f, Colour.White, BrushShape.Disc);
    }
}

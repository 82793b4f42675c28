/*
 * Draws all short bursts of a game loop from one fixed array. Of returns the loop's instance or
 * installs a new one, whose constructor also registers it with the visuals so that it gets drawn.
 * Add only notes place, size, colour and time of birth; Show works out everything else from the
 * age. Nothing is removed: a burst that has run out is skipped until its slot is written again.
 */
using System.Numerics;
using Engine.Drawing;
using Engine.Scenes;

namespace Game.Looks.Things;

/// <summary>Short bursts where something hits, fires or goes off. They need no objects of their own.</summary>
public sealed class Bursts : IVisual
{
    private const float Life = 0.28f;
    private const int Most = 64;
    private const int Rays = 6;

    private readonly Clock _clock;
    /// <summary>
    /// Used as a ring: the 65th burst takes the slot of the first, even if that one still shows.
    /// </summary>
    private readonly Splash[] _splashes = new Splash[Most];
    private int _next;

    private record struct Splash(Vector3 Place, float Radius, Colour Colour, bool IsHollow, double Born);

    private Bursts(GameLoop loop)
    {
        _clock = loop.Clock;
        // An empty slot is thus infinitely old and gets skipped. A birth at 0 would count as alive
        // while the clock is still below Life.
        Array.Fill(_splashes, new Splash { Born = double.NegativeInfinity });
        Visuals.Of(loop).Add(this);
    }

    public int Layer => 0;

    public static Bursts Of(GameLoop loop) => loop.TryGet<Bursts>() ?? loop.Install(new Bursts(loop));

    /// <param name="isHollow">For one that goes out from somebody who has to stay in sight.</param>
    public void Add(Vector3 place, float radius, Colour colour, bool isHollow = false) =>
        _splashes[_next++ % Most] = new Splash(place, radius, colour, isHollow, _clock.Now);

    public void Show(View view)
    {
        for (int i = 0; i < Most; i++)
        {
            (Vector3 place, float radius, Colour colour, bool isHollow, double born) = _splashes[i];
            // Age as a share of the life: 0.07 after its birth a burst is at 0.25.
            float age = (float)(_clock.Now - born) / Life;
            if (age is < 0 or >= 1)
                continue;
            // Grows fast at first and then slows down: at half its life grown is 0.75, and the
            // size about 0.84 of the radius.
            float grown = 1 - (1 - age) * (1 - age);
            float size = radius * (0.35f + 0.65f * grown);
            float left = 1 - age;
            (Vector3 right, Vector3 up) = (view.Lens.Right, view.Lens.ScreenUp);
            // Nearer by its own size, or the floor would cut it in a hard line.
            Vector3 at = place - view.Lens.Forward * radius * 1.2f;
            view.Brushes.Add(at, right * size, up * size, colour.WithOpacity(left), BrushShape.Ring, 0.2f);
            // A hollow burst goes without the two glows that would cover its middle; ring and rays
            // remain.
            if (!isHollow)
            {
                view.Brushes.Add(at, right * size, up * size, colour.WithOpacity(left * 0.55f), BrushShape.Glow, 0.5f);
                // The bright core shrinks to nothing while the ring around it grows.
                float core = radius * 0.8f * left;
                view.Brushes.Add(at, right * core, up * core, Colour.Lerp(colour, Colour.White, 0.45f), BrushShape.Glow, 0.5f);
            }
            // Six rays, evenly spread, ride just inside the edge of the ring and shrink as it
            // fades. The slot number is added as an angle, so bursts in neighbouring slots are
            // turned differently, while each keeps its own angle for life.
            for (int ray = 0; ray < Rays; ray++)
            {
                (float sine, float cosine) = MathF.SinCos(ray * MathF.Tau / Rays + i);
                Vector3 way = right * cosine + up * sine;
                Vector3 across = up * cosine - right * sine;
                float length = radius * 0.28f * left;
                Vector3 middle = at + way * size * 0.95f;
                view.Brushes.Add(middle, way * length, across * (length * 0.4f), colour, BrushShape.Disc, 0.2f);
            }
        }
    }
}

/*
 * Keeps a short history of where its object has been and turns it into a ribbon for each view.
 * EveryFrameLate ages the stored places, drops the old ones and appends the current place; Show
 * only reads that history, from newest to oldest, so several cameras can draw the same trail in
 * one frame. Disabling the object clears the path, so no band stretches from the old place to the
 * new one when it comes back.
 */
using System.Numerics;
using System.Runtime.InteropServices;

namespace Engine.Drawing;

/// <summary>A band left behind by a moving object, thinning and fading as it ages.</summary>
public sealed class Trail : Visual
{
    private const int MostPoints = 64;

    private readonly List<(Vector3 Place, float Age)> _path = [];
    private readonly List<RibbonPoint> _ribbon = [];

    public float Lifetime { get; set; } = 0.35f;
    public float Width { get; set; } = 0.6f;
    public Colour Colour { get; set; } = Colour.White;
    public float Glow { get; set; } = 0.5f;
    public bool UsesRealTime { get; set; }

    /// <summary>Forgets the way so far, as when a pooled projectile flies anew.</summary>
    public void Clear() => _path.Clear();

    public override void Show(View view)
    {
        _ribbon.Clear();
        Vector3 head = Transform.Position;
        float scale = Transform.WorldScale.X;
        _ribbon.Add(new RibbonPoint(head, Width * scale, Colour));
        for (int i = _path.Count - 1; i >= 0; i--)
        {
            (Vector3 place, float age) = _path[i];
            float left = 1 - age / Lifetime;
            // Points that coincide with the last one kept are skipped, so an object at rest adds
            // no pieces without length.
            if (left > 0 && Vector3.DistanceSquared(place, _ribbon[^1].Position) > 1e-6f)
                _ribbon.Add(new RibbonPoint(place, Width * scale * left, Colour.WithOpacity(Colour.A * left)));
        }
        Ribbon.Add(view.Brushes, view.Lens.Eye, CollectionsMarshal.AsSpan(_ribbon), Glow);
    }

    protected internal override void WhenDisabled()
    {
        base.WhenDisabled();
        Clear();
    }

    protected internal override void EveryFrameLate()
    {
        float delta = UsesRealTime ? Clock.RealDelta : Clock.Delta;
        // While time stands still nothing ages and no points pile up.
        if (delta <= 0)
            return;
        // All points age by the same delta, so the expired ones form the front of the list. A full
        // path of 64 loses at least one, making room for the new point.
        int gone = 0;
        foreach (ref (Vector3 Place, float Age) point in CollectionsMarshal.AsSpan(_path))
            if ((point.Age += delta) > Lifetime)
                gone++;
        // The oldest come first.
        _path.RemoveRange(0, Math.Max(gone, _path.Count + 1 - MostPoints));
        _path.Add((Transform.Position, 0));
    }
}

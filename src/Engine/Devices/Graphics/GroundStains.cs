using System.Numerics;
using Engine.Drawing;

namespace Engine.Devices.Graphics;

/// <summary>Soft dark spots that tie figures to the ground, where shadows would cost too much.</summary>
internal sealed class GroundStains
{
    /// <summary>Above the unevenness of floors.</summary>
    private const float Height = 0.12f;
    private const float Share = 2;

    private static readonly Colour s_dark = new(0.08f, 0.03f, 0.16f, 0.75f);

    /// <summary>By place: the parts of one figure share theirs, and the widest counts.</summary>
    private readonly Dictionary<Vector3, float> _widths = [];

    public BrushList Brushes { get; } = new();

    public void Find(View view)
    {
        Brushes.Clear();
        _widths.Clear();
        for (int i = 0; i < view.Batches.Count; i++)
        {
            ModelBatch batch = view.Batches[i];
            if (!batch.Kind.IsSkinned || !batch.Kind.CastsShadow || batch.Kind.IsSeeThrough)
                continue;
            (Vector3 low, Vector3 high) = batch.Kind.Mesh.Bounds;
            float width = MathF.Min(high.X - low.X, high.Z - low.Z) / 2 * Share;
            foreach (ModelInstance one in batch.Instances)
            {
                var place = new Vector3(one.X.W, one.Y.W, one.Z.W);
                float scale = new Vector3(one.X.X, one.Y.X, one.Z.X).Length();
                _widths[place] = MathF.Max(_widths.GetValueOrDefault(place), width * scale);
            }
        }
        foreach ((Vector3 place, float width) in _widths)
            Brushes.Add(
                place + new Vector3(0, Height, 0),
                new Vector3(width, 0, 0),
                new Vector3(0, 0, -width),
                s_dark,
                BrushShape.Glow
            );
    }
}

using Engine.Drawing;

namespace Engine.Interface;

/// <summary>Quads that can be drawn with one call, since at most one surface is among them.</summary>
public record struct PaintBatch(int Start, int Count, Surface? Surface);

/// <summary>The interface's quads of one frame, in drawing order. It keeps its memory from frame to frame.</summary>
public sealed class PaintList
{
    private PaintQuad[] _quads = new PaintQuad[256];
    private readonly List<PaintBatch> _batches = [];
    private int _count;

    public ReadOnlySpan<PaintQuad> Quads => _quads.AsSpan(0, _count);
    public IReadOnlyList<PaintBatch> Batches => _batches;

    /// <summary>Where the letters among the quads come from.</summary>
    public LetterAtlas? Letters { get; internal set; }

    public void Clear()
    {
        _count = 0;
        _batches.Clear();
    }

    public void Add(in PaintQuad quad, Surface? surface = null)
    {
        // What is wholly faded out would still be worked out for each of its pixels.
        uint inks = quad.TopLeft | quad.TopRight | quad.BottomLeft | quad.BottomRight;
        if ((quad.Kind == PaintKind.Box ? inks | quad.Edge : inks) >> 24 == 0)
            return;
        if (_count == _quads.Length)
            Array.Resize(ref _quads, _count * 2);
        _quads[_count] = quad;
        PaintBatch last = _batches.Count > 0 ? _batches[^1] : default;
        if (_batches.Count > 0 && (surface is null || last.Surface is null || last.Surface == surface))
            _batches[^1] = last with { Count = last.Count + 1, Surface = last.Surface ?? surface };
        else
            _batches.Add(new PaintBatch(_count, 1, surface));
        _count++;
    }
}

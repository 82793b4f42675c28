using System.Numerics;
using System.Runtime.InteropServices;

namespace Engine.Drawing;

/// <summary>What fills a flat quad.</summary>
public enum BrushShape
{
    /// <summary>Fades from the middle to the rim: lamps, smoke, ground shadows.</summary>
    Glow,
    Disc,
    Ring,

    /// <summary>A four-pointed sparkle.</summary>
    Star,

    /// <summary>Solid across its length, soft at both long sides: lines and trails.</summary>
    Band,

    /// <summary>A box with fully rounded ends.</summary>
    Pill,

    /// <summary>The pixels of a <see cref="Surface"/>.</summary>
    Picture,

    /// <summary>A letter out of the font's distance field.</summary>
    Letter,

    /// <summary>Arrowheads one after another, each as long as the band is wide.</summary>
    Arrows,

    /// <summary>A disc in the light of a clay ball.</summary>
    Ball,
}

/// <summary>
/// 32 bytes, uploaded as they are. <see cref="Extra"/>: a pill's length over its height, or a letter's outline.
/// <see cref="Style"/>: the shape, then how much of it adds light instead of covering.
/// </summary>
[StructLayout(LayoutKind.Sequential)]
public record struct BrushVertex(Vector3 Position, Vector2 Place, float Extra, uint Colour, uint Style);

/// <summary>Quads that share a picture.</summary>
public record struct BrushRun(Surface? Picture, int FirstVertex, int VertexCount);

/// <summary>Flat quads, four vertices each, in drawing order. Covering and glowing ones mix freely.</summary>
public sealed class BrushList
{
    public List<BrushVertex> Vertices { get; } = [];
    public List<BrushRun> Runs { get; } = [];

    public void Clear()
    {
        Vertices.Clear();
        Runs.Clear();
    }

    /// <summary>A quad around <paramref name="centre"/>; the two half edges span it.</summary>
    public void Add(
        Vector3 centre,
        Vector3 halfRight,
        Vector3 halfUp,
        Colour colour,
        BrushShape shape,
        float glow = 0,
        float extra = 1,
        Surface? picture = null
    )
    {
        uint packed = colour.Packed;
        uint style = Style(shape, glow);
        Quad(
            new BrushVertex(centre - halfRight - halfUp, new Vector2(-1, -1), extra, packed, style),
            new BrushVertex(centre + halfRight - halfUp, new Vector2(1, -1), extra, packed, style),
            new BrushVertex(centre + halfRight + halfUp, new Vector2(1, 1), extra, packed, style),
            new BrushVertex(centre - halfRight + halfUp, new Vector2(-1, 1), extra, packed, style),
            picture
        );
    }

    public void Quad(in BrushVertex a, in BrushVertex b, in BrushVertex c, in BrushVertex d, Surface? picture = null)
    {
        int first = Vertices.Count;
        Vertices.Add(a);
        Vertices.Add(b);
        Vertices.Add(c);
        Vertices.Add(d);
        BrushRun last = Runs.Count > 0 ? Runs[^1] : default;
        // Plain shapes look at no picture and so join whatever run there is.
        if (Runs.Count > 0 && (picture is null || last.Picture is null || last.Picture == picture))
            Runs[^1] = last with { Picture = last.Picture ?? picture, VertexCount = last.VertexCount + 4 };
        else
            Runs.Add(new BrushRun(picture, first, 4));
    }

    public static uint Style(BrushShape shape, float glow) => (uint)shape | (uint)(Math.Clamp(glow, 0, 1) * 255) << 8;
}

using System.Numerics;
using System.Runtime.InteropServices;
using Engine.Drawing;
using Engine.Interface;
using Engine.Scenes;

namespace Game.Shell.Indicators;

/// <summary>Makes one picture out of several, or out of where things lie.</summary>
public sealed class SpriteMerger : Component
{
    private const int MapSize = 200;
    private const int MergedSize = 100;
    private const uint ClearWhite = 0x00FFFFFF;
    private const uint White = 0xFFFFFFFF;

    public IReadOnlyList<SceneObject> Plane { get; set; } = [];
    public Image FinalImage { get; set; } = null!;
    public IReadOnlyList<Image> Images { get; set; } = [];
    public List<PixelSurface> Sprites { get; } = [];

    /// <summary>White from the lower left corner to as far as each thing reaches.</summary>
    public void CreateMap()
    {
        PixelSurface map = Blank(MapSize);
        foreach (Transform thing in Plane.Select(thing => thing.Transform))
        {
            Vector3 end = Vector3.Clamp(thing.Position + thing.LocalScale, default, new Vector3(MapSize));
            for (int y = 0; y < end.Z; y++)
                Row(map, y)[..(int)MathF.Ceiling(end.X)].Fill(White);
        }
        FinalImage.Surface = map;
    }

    /// <summary>Lays the pictures over each other, lower left corners together.</summary>
    public void Merge()
    {
        Sprites.AddRange(Images.Select(image => image.Surface).OfType<PixelSurface>());
        PixelSurface merged = Blank(MergedSize);
        foreach (PixelSurface sprite in Sprites)
            for (int y = 0; y < Math.Min(sprite.Height, MergedSize); y++)
            for (int x = 0; x < Math.Min(sprite.Width, MergedSize); x++)
                if (Row(sprite, y)[x] > ClearWhite)
                    Row(merged, y)[x] = Row(sprite, y)[x];
        FinalImage.Surface = merged;
    }

    private static PixelSurface Blank(int size)
    {
        var blank = new PixelSurface(size, size);
        MemoryMarshal.Cast<byte, uint>(blank.Pixels.AsSpan()).Fill(ClearWhite);
        return blank;
    }

    /// <summary>One number for each pixel, its opacity highest. Counted from below.</summary>
    private static Span<uint> Row(PixelSurface picture, int y) =>
        MemoryMarshal.Cast<byte, uint>(picture.Pixels.AsSpan()).Slice((picture.Height - 1 - y) * picture.Width, picture.Width);
}

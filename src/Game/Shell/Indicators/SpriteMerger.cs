using System.Numerics;
using System.Runtime.InteropServices;
using Engine.Drawing;
using Engine.Interface;
using Engine.Scenes;

namespace Game.Shell.Indicators;

/// <summary>Makes one picture out of several, or out of where things lie.</summary>
public sealed class SpriteMerger : Component
{
    private const uint ClearWhite = 0x00FFFFFF;
    private const uint White = 0xFFFFFFFF;

    public IReadOnlyList<SceneObject> Plane { get; set; } = [];
    public Image FinalImage { get; set; } = null!;
    public IReadOnlyList<Image> Images { get; set; } = [];
    public List<PixelSurface> Sprites { get; } = [];

    /// <summary>White from the lower left corner to as far as each thing reaches.</summary>
    public void CreateMap()
    {
        Vector3[] ends = [.. Plane.Select(thing => thing.Transform.Position + thing.Transform.LocalScale)];
        Draw(200, (x, y) => ends.Any(end => x < end.X && y < end.Z) ? White : ClearWhite);
    }

    /// <summary>Lays the pictures over each other, lower left corners together.</summary>
    public void Merge()
    {
        Sprites.AddRange(Images.Select(image => image.Surface).OfType<PixelSurface>());
        Draw(100, (x, y) => Sprites.Select(sprite => Read(sprite, x, y)).LastOrDefault(pixel => pixel > ClearWhite, ClearWhite));
    }

    /// <param name="colourAt">One number for each pixel, its opacity highest. Counted from the lower left corner.</param>
    private void Draw(int size, Func<int, int, uint> colourAt)
    {
        var picture = new PixelSurface(size, size);
        Span<uint> pixels = MemoryMarshal.Cast<byte, uint>(picture.Pixels.AsSpan());
        for (int i = 0; i < pixels.Length; i++)
            pixels[i] = colourAt(i % size, size - 1 - i / size);
        FinalImage.Surface = picture;
    }

    private static uint Read(PixelSurface sprite, int x, int y) =>
        x < sprite.Width && y < sprite.Height
            ? MemoryMarshal.Cast<byte, uint>(sprite.Pixels.AsSpan())[(sprite.Height - 1 - y) * sprite.Width + x]
            : ClearWhite;
}

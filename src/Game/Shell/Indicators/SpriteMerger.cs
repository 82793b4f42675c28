using System.Numerics;
using Engine.Drawing;
using Engine.Interface;
using Engine.Scenes;

namespace Game.Shell.Indicators;

/// <summary>Makes one picture out of several, or out of where things lie.</summary>
public sealed class SpriteMerger : Component
{
    private const int MapSize = 200;
    private const int MergedSize = 100;

    public IReadOnlyList<SceneObject> Plane { get; set; } = [];
    public Image FinalImage { get; set; } = null!;
    public IReadOnlyList<Image> Images { get; set; } = [];
    public List<PixelSurface> Sprites { get; } = [];

    /// <summary>White from the lower left corner to as far as each thing reaches.</summary>
    public void CreateMap()
    {
        PixelSurface map = Blank(MapSize);
        foreach (SceneObject thing in Plane)
        {
            (Vector3 place, Vector3 scale) = (thing.Transform.Position, thing.Transform.LocalScale);
            int width = Math.Clamp((int)MathF.Ceiling(place.X + scale.X), 0, MapSize);
            int height = Math.Clamp((int)MathF.Ceiling(place.Z + scale.Z), 0, MapSize);
            for (int row = MapSize - height; row < MapSize; row++)
                map.Pixels.AsSpan(row * MapSize * 4, width * 4).Fill(byte.MaxValue);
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
            {
                Span<byte> pixel = sprite.Pixels.AsSpan(((sprite.Height - 1 - y) * sprite.Width + x) * 4, 4);
                if (pixel[3] != 0)
                    pixel.CopyTo(merged.Pixels.AsSpan(((MergedSize - 1 - y) * MergedSize + x) * 4));
            }
        FinalImage.Surface = merged;
    }

    private static PixelSurface Blank(int size)
    {
        var blank = new PixelSurface(size, size);
        for (int i = 0; i < blank.Pixels.Length; i++)
            blank.Pixels[i] = i % 4 == 3 ? byte.MinValue : byte.MaxValue;
        return blank;
    }
}

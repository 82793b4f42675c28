using System.Numerics;
using Engine.Drawing;

namespace Engine.Interface;

/// <summary>
/// A sign described by a formula: the distance from a point to its edge, negative inside. The sign fills the square from -1 to 1, y down.
/// It goes through the same atlas as letters, so it is sharp at any size and takes colour and outline like they do.
/// </summary>
public sealed class Icon(string name, Func<Vector2, float> distance) : Surface(Size, Size)
{
    private const int Size = 96;
    private const int Rim = (int)(Size * LetterAtlas.Reach);

    public string Name { get; } = name;

    internal Letter Render(LetterAtlas atlas)
    {
        const int Side = Size + 2 * Rim;
        var pixels = new byte[Side * Side];
        for (int y = 0; y < Side; y++)
        for (int x = 0; x < Side; x++)
        {
            Vector2 at = new Vector2(x + 0.5f - Side * 0.5f, y + 0.5f - Side * 0.5f) / (Size * 0.5f);
            float inside = -distance(at) * Size * 0.5f;
            pixels[y * Side + x] = (byte)Math.Clamp(128 + inside * 128 / Rim, 0, 255);
        }
        var reach = new Vector2((Side - 1) * 0.5f / Size);
        var letter = new Letter
        {
            Advance = 1,
            IsDrawn = true,
            Min = -reach,
            Max = reach,
        };
        atlas.Place(letter, pixels, Side, Side);
        return letter;
    }
}

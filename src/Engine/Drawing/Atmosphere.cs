using System.Numerics;

namespace Engine.Drawing;

/// <summary>
/// The light and air of a place. Light colours are strengths, not screen colours; the backdrop's are screen colours.
/// <see cref="FadeStart"/> and <see cref="FadeEnd"/>: from what distance around the camera's focus the floor melts into the backdrop (0: never). What is tall rises out of that.
/// </summary>
public sealed record Atmosphere
{
    /// <summary>Points towards the sun.</summary>
    public Vector3 Sun { get; init; } = Vector3.Normalize(new Vector3(-0.55f, 1, 0.75f));
    public Vector3 Key { get; init; } = new(0.86f, 0.76f, 0.62f);
    public Vector3 FillAbove { get; init; } = new(0.29f, 0.35f, 0.50f);
    public Vector3 FillBelow { get; init; } = new(0.25f, 0.16f, 0.26f);
    public Vector3 Rim { get; init; } = new(0.23f, 0.31f, 0.42f);
    public float Shadow { get; init; } = 1;
    public Vector3 BackdropCentre { get; init; } = Screen(0xB892FF);
    public Vector3 BackdropEdge { get; init; } = Screen(0x4A2F9C);
    public float Rays { get; init; } = 0.022f;
    public float FadeStart { get; init; }
    public float FadeEnd { get; init; }

    /// <summary>The menu's stage: bright violet, a floor without an edge.</summary>
    public static Atmosphere Stage { get; } = new();

    /// <summary>Inside the keep: a dark violet void around a lit room.</summary>
    public static Atmosphere Dungeon { get; } =
        new()
        {
            Key = new Vector3(0.72f, 0.63f, 0.56f),
            FillAbove = new Vector3(0.27f, 0.31f, 0.48f),
            BackdropCentre = Screen(0x6E55C8),
            BackdropEdge = Screen(0x2F2463),
            Rays = 0.012f,
        };

    public static Vector3 Screen(int rgb)
    {
        var colour = Colour.FromRgb(rgb);
        return new Vector3(colour.R, colour.G, colour.B);
    }
}

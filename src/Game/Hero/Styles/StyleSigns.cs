/*
 * Draws signs for the styles by formula. A formula takes a point and tells how far it is from the
 * shape, negative inside: Min joins shapes, Max keeps what they share, and Max with a negated
 * shape cuts that one out. Disc gives the circles and Icons.Stroke the lines. Of picks the
 * finished icon, and Keyhole stands in for a style without a case.
 */
using System.Numerics;
using Engine.Interface;
using Game.Kinds;
using static System.MathF;

namespace Game.Hero.Styles;

/// <summary>One sign for each style of parts, simple enough to be printed small and many times.</summary>
public static class StyleSigns
{
    public static readonly Icon Keyhole = new(
        "keyhole",
        p => Min(Disc(p, 0, -0.28f, 0.36f), Icons.Stroke(p, 0, -0.2f, 0, 0.55f, 0.2f))
    );

    private static readonly Icon s_paw = new("paw", Paw);
    private static readonly Icon s_skull = new("skull", Skull);
    private static readonly Icon s_leaf = new("leaf", Leaf);
    /// <summary>
    /// Abs makes a ring of the disc, 0.14 to either side of 0.66, so from 0.52 to 0.8.
    /// </summary>
    private static readonly Icon s_target = new("target", p => Min(Abs(Disc(p, 0, 0, 0.66f)) - 0.14f, Disc(p, 0, 0, 0.26f)));
    private static readonly Icon s_bolt = new("bolt", Bolt);
    private static readonly Icon s_candy = new("candy", Candy);

    public static Icon Of(ItemComplectType style) =>
        style switch
        {
            ItemComplectType.Monster => s_paw,
            ItemComplectType.Mechanical => Icons.Settings,
            ItemComplectType.Necromancy => s_skull,
            ItemComplectType.Dockemons => s_leaf,
            ItemComplectType.Guns => s_target,
            ItemComplectType.Gadgets => s_bolt,
            ItemComplectType.Sweets => s_candy,
            _ => Keyhole,
        };

    private static float Paw(Vector2 p)
    {
        // Folding the left half onto the right mirrors the shape, so the two toes below become
        // four.
        p.X = Abs(p.X);
        float pad = Min(Disc(p, 0, 0.2f, 0.36f), Disc(p, 0.2f, 0.42f, 0.26f));
        return Min(pad, Min(Disc(p, 0.24f, -0.52f, 0.2f), Disc(p, 0.64f, -0.16f, 0.19f)));
    }

    private static float Skull(Vector2 p)
    {
        p.X = Abs(p.X);
        float bone = Min(Disc(p, 0, -0.16f, 0.64f), Icons.Stroke(p, 0, 0.45f, 0.16f, 0.45f, 0.26f));
        // Cuts out one eye, which the fold above makes two, at X = -0.27 and 0.27.
        return Max(bone, -Disc(p, 0.27f, -0.08f, 0.18f));
    }

    /// <summary>Where two circles overlap, and its stalk.</summary>
    private static float Leaf(Vector2 p)
    {
        // The circles cross at about (-0.45, 0.45), so a stalk that starts at (-0.4, 0.4) begins
        // inside the blade and leaves no gap.
        float blade = Max(Disc(p, -0.36f, -0.36f, 0.82f), Disc(p, 0.36f, 0.36f, 0.82f));
        return Min(blade, Icons.Stroke(p, -0.4f, 0.4f, -0.7f, 0.7f, 0.08f));
    }

    /// <summary>
    /// Each stroke starts where the one before it ends; to move a corner, change both strokes that
    /// meet there.
    /// </summary>
    private static float Bolt(Vector2 p) =>
        Min(
            Icons.Stroke(p, 0.22f, -0.7f, -0.28f, 0.06f, 0.15f),
            Min(Icons.Stroke(p, -0.28f, 0.06f, 0.28f, -0.06f, 0.15f), Icons.Stroke(p, 0.28f, -0.06f, -0.22f, 0.7f, 0.15f))
        );

    private static float Candy(Vector2 p)
    {
        // Folded both ways, one stroke becomes four, two on each side of the disc.
        p = Vector2.Abs(p);
        return Min(Disc(p, 0, 0, 0.42f), Icons.Stroke(p, 0.45f, 0.02f, 0.76f, 0.24f, 0.13f));
    }

    private static float Disc(Vector2 p, float x, float y, float radius) => (p - new Vector2(x, y)).Length() - radius;
}

using System.Numerics;
using Engine.Sculpting;
using static Game.Looks.Palette;

namespace Game.Looks.Things;

/// <summary>What the merge board is made of. Everything lies with its top at height 0; what is near white takes a colour in the game.</summary>
internal static class MergeTable
{
    private const int Plain = 0xFAF8FF;
    private const int PlainEdge = 0x9A94AC;
    private const int RimGold = 0xFFD84A;

    public static void Tray(Sculpt s, int level)
    {
        // Nearly white, for each style gives it a colour of its own.
        Slab(s.Lump(0x7A6E9C, .02f, .1f), -.50f, .2f, 4.38f, .6f);
        Slab(s.Lump(0xECE6F8, .02f, .1f, .3f), -.34f, .2f, 4.28f, .55f);
    }

    /// <summary>A shallow bed in the tray.</summary>
    public static void Cell(Sculpt s, int level) => Slab(s.Lump(0x5136AE, .01f, .06f, .1f), -.22f, .1f, .93f, .28f);

    public static void Card(Sculpt s, int level)
    {
        Slab(s.Lump(PlainEdge, .01f, .06f), -.14f, .12f, .93f, .28f);
        Slab(s.Lump(Plain, .01f, .06f, .3f), -.1f, .12f, .85f, .22f);
    }

    /// <summary>Lies round a card that something can happen to.</summary>
    public static void Rim(Sculpt s, int level)
    {
        const float Side = .95f;
        const float Corner = .30f;
        const float Height = .04f;
        const float Thickness = .07f;
        const int Steps = 4;
        s.Lump(RimGold, .02f, .05f, .3f, .9f);
        var last = new Vector3(-(Side - Corner), Height, Side);
        for (int quarter = 0; quarter < 4; quarter++)
        for (int step = 0; step <= Steps; step++)
        {
            // Straight to the next corner, and round it.
            (float sine, float cosine) = MathF.SinCos((quarter + (float)step / Steps) * MathF.PI / 2);
            (float middleX, float middleZ) = (quarter is 0 or 1 ? 1 : -1, quarter is 0 or 3 ? 1 : -1);
            var next = new Vector3(
                middleX * (Side - Corner) + Corner * sine,
                Height,
                middleZ * (Side - Corner) + Corner * cosine
            );
            s.Cone(last, Thickness, next, Thickness);
            last = next;
        }
    }

    public static void Slot(Sculpt s, int level)
    {
        s.Lump(0x35207A, .02f, .08f).Can(0, -.26f, .04f, 1.04f, .1f, 1.04f, .06f);
        s.Lump(0x7C5BDC, .02f, .08f, .3f).Can(0, -.2f, 0, .97f, .08f, .97f, .06f);
    }

    public static void RoundCard(Sculpt s, int level)
    {
        s.Lump(PlainEdge, .02f, .08f).Can(0, -.14f, 0, .92f, .1f, .92f, .08f);
        s.Lump(Plain, .02f, .08f, .3f).Can(0, -.1f, 0, .83f, .1f, .83f, .08f);
    }

    public static void RoundRim(Sculpt s, int level) => s.Lump(RimGold, .02f, .05f, .3f, .9f).Ring(0, .04f, 0, .98f, .075f);

    /// <summary>The gold button behind a level; it faces +Z.</summary>
    public static void Badge(Sculpt s, int level) =>
        s.At(
            0,
            0,
            0,
            90,
            0,
            0,
            1,
            () =>
            {
                s.Lump(0x8A4A10, .01f, .035f).Can(0, -.02f, 0, .34f, .05f, .34f, .04f);
                s.Lump(Gold, .01f, .035f, .7f).Can(0, .02f, 0, .285f, .05f, .285f, .04f);
            }
        );

    /// <summary>Stands on its lower edge and faces +Z.</summary>
    public static void Padlock(Sculpt s, int level)
    {
        s.Lump(Steel, .02f, .04f, .8f, metal: .3f).At(0, .62f, 0, 90, 0, 0, 1, () => s.Ring(0, 0, 0, .24f, .075f));
        s.Lump(Gold, .02f, .04f, .7f).Box(0, .32f, 0, .40f, .30f, .16f, .1f);
        s.Lump(Ink, .01f, .025f).Ball(0, .38f, .15f, .085f, .085f, .04f).Box(0, .26f, .15f, .035f, .1f, .03f, .02f);
    }

    /// <summary>A square plate whose corners are rounded as seen from above.</summary>
    private static void Slab(Sculpt s, float height, float halfHeight, float side, float corner)
    {
        float inner = side - corner;
        float edge = halfHeight * .7f;
        s.Box(0, height, 0, side, halfHeight, inner, edge).Box(0, height, 0, inner, halfHeight, side, edge);
        for (int i = 0; i < 4; i++)
            s.Can(i % 2 == 0 ? inner : -inner, height, i < 2 ? inner : -inner, corner, halfHeight, corner, edge);
    }
}

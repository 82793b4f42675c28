/*
 * Sculpts the backdrop: three hills, three trees and three tufts for the ground, named by kind and
 * number in All. Hills are one recipe that takes a variant, while trees and tufts have a method
 * each. Hills and trees set Thrift before their first shape, and tufts leave it as it is.
 */
using Engine.Sculpting;

namespace Game.Looks.Rooms;

/// <summary>What rushes by behind the menu's hero while he runs: chubby shapes in the stage's own violet, calmer than anything before them.</summary>
internal static class Countryside
{
    /// <summary>
    /// Drives the number of hills only. Trees and tufts are written out by hand in All, so a higher
    /// count needs new ones there to keep the three kinds level.
    /// </summary>
    public const int Variants = 3;

    private const int Far = 0x7F5FD2;
    private const int Near = 0x6B49BE;
    private const int Trunk = 0x5C3DA8;

    public static readonly Sculpture[] All =
    [
        .. Enumerable.Range(0, Variants).Select(variant => new Sculpture($"country-hill-{variant}", Hill(variant))),
        new("country-tree-0", RoundTree),
        new("country-tree-1", Fir),
        new("country-tree-2", Mushroom),
        new("country-tuft-0", Grass),
        new("country-tuft-1", Pebbles),
        new("country-tuft-2", Buds),
    ];

    /// <summary>
    /// Returns a closure that keeps the variant, since the delegate's own second argument is the
    /// level and goes unused.
    /// </summary>
    private static Action<Sculpt, int> Hill(int variant) =>
        (s, _) =>
        {
            s.Thrift = 3;
            float height = .34f + variant * .07f;
            // Both balls are centred at height 0, so just their upper halves rise over the origin.
            // The main one is .34, .41 or .48 high and shifts from x -.2 to .2, while the smaller
            // wanders from .7 to -.3.
            s.Lump(Far, .2f, .08f, .05f).Ball(-.2f + variant * .2f, 0, 0, 1.25f, height, .5f);
            s.Ball(.7f - variant * .5f, 0, .05f, .8f, height * .7f, .45f);
        };

    private static void RoundTree(Sculpt s, int level)
    {
        s.Thrift = 3;
        s.Lump(Trunk, .03f, .05f, .05f).Cone(0, 0, 0, .06f, .02f, .4f, 0, .05f);
        s.Lump(Near, .08f, .06f, .1f).Ball(0, .56f, 0, .26f, .24f, .24f).Ball(.2f, .46f, 0, .16f).Ball(-.19f, .48f, .02f, .17f);
    }

    private static void Fir(Sculpt s, int level)
    {
        s.Thrift = 3;
        s.Lump(Trunk, .03f, .05f, .05f).Cone(0, 0, 0, .05f, 0, .3f, 0, .05f);
        s.Lump(Near, .04f, .06f, .1f).Can(0, .32f, 0, .24f, .13f, .09f, .05f).Can(0, .54f, 0, .18f, .12f, .06f, .04f);
        s.Can(0, .73f, 0, .12f, .1f, .02f, .02f);
        // A second, smaller fir at x .42, two tiers high, begun as a piece of its own.
        s.Lump(Near, .04f, .06f, .1f).Can(.42f, .17f, .05f, .15f, .11f, .05f, .04f).Can(.42f, .32f, .05f, .1f, .09f, .02f, .02f);
    }

    private static void Mushroom(Sculpt s, int level)
    {
        s.Thrift = 3;
        Cap(s, 0, .5f, .28f);
        Cap(s, .36f, .26f, .16f);
    }

    private static void Cap(Sculpt s, float x, float height, float radius)
    {
        s.Lump(0xC3ABF7, .03f, .05f, .05f).Cone(x, 0, 0, radius * .36f, x, height, 0, radius * .24f);
        // The box trims the underside flat: it is wider than the cap and ends .1 of the radius
        // below the cap's centre. For radius .28 and height .5 that is .472. The stem is another
        // piece, so the cut spares it.
        s.Lump(Near, .03f, .05f, .15f)
            .Ball(x, height, 0, radius, radius * .7f, radius)
            .Box(x, height - radius * .6f, 0, radius * 1.3f, radius * .5f, radius * 1.3f, .02f, op: Op.Cut);
        s.Lump(0xC3ABF7, .01f, .05f, .1f).Ball(x - radius * .3f, height + radius * .42f, radius * .55f, radius * .17f);
    }

    private static void Grass(Sculpt s, int level)
    {
        s.Lump(Near, .02f, .03f, .1f);
        for (int i = 0; i < 5; i++)
        {
            // Blades fan out from -.07 to .07 at the foot and 2.6 times as far at the tip. The
            // outer ones are shorter, .118 against .16 in the middle.
            float lean = (i - 2) * .035f;
            s.Cone(lean, 0, 0, .022f, lean * 2.6f, .16f - MathF.Abs(lean) * .6f, 0, .006f);
        }
    }

    private static void Pebbles(Sculpt s, int level) =>
        s.Lump(Trunk, .01f, .04f, .1f).Ball(0, .02f, 0, .1f, .07f, .08f).Ball(.16f, .01f, .04f, .06f, .04f, .05f);

    private static void Buds(Sculpt s, int level)
    {
        s.Lump(Near, .01f, .03f, .1f)
            .Cone(-.05f, 0, 0, .014f, -.08f, .16f, 0, .012f)
            .Cone(.05f, 0, 0, .014f, .08f, .12f, 0, .012f);
        s.Lump(0xC3ABF7, .01f, .03f, .2f).Ball(-.08f, .18f, 0, .045f).Ball(.08f, .14f, 0, .04f);
    }
}

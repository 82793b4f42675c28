/*
 * Sculpts a wide head with a single eye and adds to it by level. Head makes the skull, has Grin
 * lay the mouth on it, then adds horns, tusks and a lure as the step rises, and a crown last. Horn
 * and Lure select no bone of their own, so Head must return to the head bone after the eye.
 */
using System.Numerics;
using Engine.Sculpting;
using static Game.Looks.Palette;

namespace Game.Looks.Heroes;

/// <summary>A toad-mouthed head under one enormous eye. It gains horns, tusks and a lantern.</summary>
internal static class Cyclops
{
    public static void Head(Sculpt s, int level)
    {
        int step = Merit.Step(level);
        s.Bone("head").Lump(Teal, .13f, .042f).Ball(0, 1.17f, .02f, .57f, .27f, .40f).Ball(0, 1.49f, .0f, .39f, .37f, .35f);
        s.Sym(() => s.Join(.05f).Cone(.46f, 1.24f, -.06f, .12f, .76f, 1.42f, -.10f, .035f));
        // Read after the side cones and before any other lump, since Grin needs the skull to lay
        // its decals on.
        Lump head = s.Last;
        s.Blush(Mint, 0, .95f, .3f, .45f, .15f, .3f, .2f);
        s.Sym(() => s.Blush(Coral, .43f, 1.20f, .28f, .10f, .07f, .14f, .06f));
        Grin(s, head);
        // The pivot shares the eye's height and lies .03 behind its centre; move the two together.
        s.Joint("eyes", "head", 0, 1.53f, .10f).Bone("eyes");
        s.Eye(0, 1.53f, .13f, .30f, Orange, -.05f, .02f, 0x1B9C98, .15f, 7);
        s.Bone("head");
        if (step > 0)
            s.Sym(() =>
                Horn(s, new Vector3(.27f, 1.70f, -.08f), new Vector3(.66f, 1.74f, -.06f), new Vector3(.60f, 2.08f, .02f), .115f)
            );
        // Tusks are made by Horn too, only rooted lower, beside the mouth.
        if (step > 1)
            s.Sym(() =>
                Horn(s, new Vector3(.50f, 1.06f, .05f), new Vector3(.86f, .94f, .12f), new Vector3(.90f, 1.24f, .24f), .10f)
            );
        if (step > 2)
            Lure(s);
        s.At(0, 1.79f, -.06f, -14, 0, 0, 1, () => Merit.Crown(s, level, .21f));
    }

    private static void Grin(Sculpt s, Lump head)
    {
        // The ink spans y 1.015 to 1.245 at its middle, and the wider cut removes what lies above
        // 1.15, so the corners turn up.
        s.Decal(head, Ink, .007f, .02f)
            .Ball(0, 1.13f, .42f, .37f, .115f, .25f)
            .Ball(0, 1.23f, .42f, .52f, .08f, .35f, op: Op.Cut);
        s.Decal(head, Coral, .013f, .018f).Ball(-.06f, 1.045f, .44f, .17f, .045f, .2f);
        s.Lump(Cream, .01f, .018f, .7f).Cone(-.24f, 1.055f, .365f, .06f, -.26f, 1.19f, .395f, .026f);
        s.Lump(Cream, .01f, .018f, .7f).Cone(.17f, 1.05f, .395f, .045f, .175f, 1.13f, .42f, .022f);
    }

    /// <summary>
    /// The radius is that of the root; the tip always narrows to .018.
    /// </summary>
    private static void Horn(Sculpt s, Vector3 root, Vector3 bend, Vector3 tip, float radius) =>
        s.Lump(Cream, .03f, .021f, .6f).Bend(root, bend, tip, radius, .018f, 6);

    /// <summary>A lantern on a rod, such as fish of the deep sea carry.</summary>
    private static void Lure(Sculpt s)
    {
        s.Lump(0x1B9C98, .02f, .024f).Bend(new(0, 1.78f, -.14f), new(.02f, 2.34f, -.26f), new(.20f, 2.20f, .14f), .06f, .036f, 6);
        // The rod ends about .08 from the centre of this ball, inside its .115 radius, so the two
        // stay joined.
        s.Lump(Sun, 0, .022f, .6f, .9f).Ball(.215f, 2.13f, .17f, .115f);
    }
}

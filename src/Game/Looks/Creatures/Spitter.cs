/*
 * Sculpts a slug with a trumpet for a mouth. Shape lays out the joints and grows one body over
 * hips, torso and head, kept for the spots that are laid on it at the very end. The trumpet has
 * the jaw bone to itself, so it can move apart from the head. The level changes nothing.
 */
using System.Numerics;
using Engine.Sculpting;
using static Game.Looks.Palette;

namespace Game.Looks.Creatures;

/// <summary>A slug that carries its own trumpet. What comes out of it isn't music.</summary>
internal static class Spitter
{
    public static void Shape(Sculpt s, int level)
    {
        s.Joint("hips", "root", 0, .15f, -.1f).Joint("torso", "hips", 0, .4f, -.05f).Joint("head", "torso", 0, .85f, 0);
        s.Joint("eyes", "head", 0, 1.1f, .1f).Joint("jaw", "head", 0, .9f, .3f);

        s.Bone("hips").Lump(Teal, .1f, .045f).Ball(0, .16f, -.12f, .36f, .17f, .55f);
        s.Bone("torso").Cone(0, .3f, -.1f, .3f, 0, .75f, -.04f, .25f);
        s.Bone("head").Ball(0, .95f, 0, .36f, .32f, .33f);
        Lump body = s.Last;
        s.Blush(Lime, 0, .4f, .3f, .22f, .4f, .25f, .14f);
        s.Sym(() => s.Blush(Pink, .27f, .9f, .2f, .1f, .07f, .12f, .05f));
        s.Bone("jaw").Lump(Teal, .03f, .035f).Cone(0, .92f, .26f, .13f, 0, .98f, .58f, .12f);
        // The first cone flares from .12 to .25 and makes the bell. The second is cut out of it
        // and reaches further forward, to z .98 against .76, so the bell is open in front.
        s.Cone(0, .98f, .56f, .12f, 0, 1.01f, .76f, .25f).Cone(0, 1.0f, .66f, .08f, 0, 1.03f, .98f, .25f, Op.Cut);
        s.Lump(Lime, .01f, .03f, .7f).Ring(0, 1.025f, .82f, .225f, .045f, 82);
        s.Lump(Leaf, .02f, .03f, .8f, .25f).Ball(0, 1.0f, .66f, .13f);
        s.Bone("eyes");
        // One eye is smaller than the other and its lid hangs lower, on purpose unlike a mirrored
        // pair.
        s.Eye(.22f, 1.21f, .13f, .17f, Lime, -.1f, .05f, 0x1B9C98, .28f, 16);
        s.Eye(-.22f, 1.21f, .13f, .14f, Lime, .1f, .05f, 0x1B9C98, .34f, -16);
        s.Bone("torso");
        // Bumps down the back, larger towards the tail: from height .92 with radius .09 to height
        // .29 with radius .135.
        for (int i = 0; i < 4; i++)
            s.Lump(Lime, .02f, .03f, .6f).Ball(0, .92f - i * .21f, -.31f - i * .07f, .09f + i * .015f);
        s.Bone("hips")
            .Lump(Teal, .03f, .035f)
            .Bend(new Vector3(0, .14f, -.5f), new(0, .1f, -.95f), new(0, .42f, -.9f), .14f, .03f, 4, "wave");
        s.Decal(body, Lime, .01f, .03f).Ball(.2f, .3f, -.3f, .09f).Ball(-.24f, .22f, -.1f, .07f).Ball(.1f, .2f, -.52f, .07f);
    }
}

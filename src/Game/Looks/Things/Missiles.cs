/*
 * Builds the models for missiles, and for a striking tail, out of simple solids. Lump opens a
 * piece with its own colour and finish, and the solids that follow join it until the next Lump, so
 * the order of calls matters. The level is read by none of these methods; they take it to fit the
 * entries of ThingModels.All.
 */
using Engine.Sculpting;
using Game.Looks.Heroes;
using static Game.Looks.Palette;

namespace Game.Looks.Things;

/// <summary>What heroes throw and send out. All face the way they fly, +Z, are about 2 long, and lie round their middle.</summary>
internal static class Missiles
{
    public static void Bone(Sculpt s, int level)
    {
        // Palette.Bone is spelled out because plain Bone means this method here. The knobs sit at
        // .78 with a radius of .27, so the whole is about 2.1 long.
        s.Lump(Palette.Bone, .08f, .06f, .6f).Cone(0, 0, -.62f, .2f, 0, 0, .62f, .2f);
        s.Sym(() => s.Ball(.2f, 0, .78f, .27f).Ball(.2f, 0, -.78f, .27f));
    }

    /// <summary>Lies flat, to be spun.</summary>
    public static void Scythe(Sculpt s, int level)
    {
        s.Lump(Chocolate, .02f, .05f, .4f).Cone(0, 0, -1.1f, .09f, 0, 0, .9f, .09f);
        s.Lump(Steel, .02f, .045f, .8f, metal: .5f).Bend(new(0, 0, .85f), new(.9f, 0, 1.25f), new(1.35f, 0, .35f), .17f, .02f, 9);
        s.Lump(Ghost, .02f, .04f, .5f, .5f).Ball(0, 0, .88f, .18f);
        s.Lump(Gold, .01f, .04f, .8f, metal: .6f).Ball(0, 0, -1.1f, .14f);
    }

    public static void Rocket(Sculpt s, int level)
    {
        // The .6 is half the length, so the body runs from -.65 to .55 along Z, and the nose,
        // which starts at .5, overlaps it without a gap.
        s.Lump(Cream, .04f, .05f, .7f).Can(0, 0, -.05f, .34f, .6f, .34f, .08f, 90);
        s.Lump(Coral, .05f, .05f, .8f).Cone(0, 0, .5f, .33f, 0, 0, .98f, .07f);
        for (int i = 0; i < 4; i++)
            s.At(0, 0, 0, 0, 0, i * 90, 1, () => s.Lump(Coral, .02f, .045f).Box(0, .42f, -.6f, .05f, .26f, .24f, .04f, 20));
        s.Lump(Iron, .02f, .05f).Can(0, 0, -.72f, .22f, .1f, .28f, .02f, 90);
        s.Lump(Sun, .08f, .05f, 0, 1).Cone(0, 0, -.85f, .2f, 0, 0, -1.3f, .04f);
    }

    public static void Skull(Sculpt s, int level)
    {
        s.Lump(Palette.Bone, .12f, .05f, .5f).Ball(0, .12f, 0, .62f, .56f, .6f).Ball(0, -.3f, .22f, .4f, .26f, .34f);
        s.Sym(() => s.Lump(Ink, 0, .04f).Ball(.25f, .1f, .47f, .17f, .2f, .14f));
        s.Sym(() => s.Lump(Ghost, 0, .03f, 0, 1).Ball(.24f, .1f, .58f, .085f));
        for (int i = -1; i < 2; i++)
            s.Lump(White, .01f, .03f).Box(i * .17f, -.5f, .46f, .07f, .1f, .06f, .03f);
        s.Lump(Ghost, .1f, .05f, 0, .8f).Cone(0, .1f, -.5f, .34f, 0, .3f, -1.25f, .03f);
    }

    /// <summary>Knuckles first.</summary>
    public static void Fist(Sculpt s, int level)
    {
        // The scale of 4 holds only inside the callback; the cuff below is measured in the
        // missile's own units.
        s.At(0, 0, 0, 0, 0, 0, 4, () => Fists.Fist(s, 0));
        s.Lump(Grape, .03f, .06f, .5f).Can(0, 0, -.8f, .5f, .18f, .45f, .08f, 90);
    }

    public static void CandyFist(Sculpt s, int level)
    {
        s.Lump(Pink, .05f, .05f, .95f).Ball(0, 0, .1f, .8f, .72f, .72f);
        for (int i = 0; i < 4; i++)
            s.Lump(Rose, .02f, .05f, .9f).Ball(-.54f + i * .36f, .02f, .62f, .2f, .42f, .26f);
        s.Lump(Cream, .03f, .05f, .8f).Ring(0, 0, -.55f, .42f, .16f, 90);
    }

    /// <summary>Stands on the floor, 1 high, and bends over to strike.</summary>
    public static void BoneTail(Sculpt s, int level)
    {
        s.Lump(Grape, .04f, .035f, .3f).Ball(0, 0, 0, .3f, .08f, .3f);
        const int links = 6;
        for (int i = 0; i < links; i++)
        {
            // Dividing by links - 1f keeps the fraction and brings the last link to exactly 1. The
            // square below bends the tail late: at .4 it leans .054, at 1 it leans .34. The last
            // link ends up at height .82 and Z .24, close to where the sting starts, so the two
            // must be changed together.
            float along = i / (links - 1f);
            float lean = along * along * .34f;
            float size = .145f - along * .065f;
            s.Lump(Palette.Bone, .02f, .03f, .5f)
                .Ball(0, .08f + along * .74f, lean - .1f, size, size * .72f, size)
                .Cone(0, .08f + along * .74f, lean - .1f, size * .5f, 0, .14f + along * .74f, lean - .1f - size * 1.9f, .015f);
        }
        s.Lump(Ghost, .02f, .025f, .4f, .6f).Cone(0, .84f, .25f, .085f, 0, .72f, .56f, .01f);
    }

    public static void Bonbon(Sculpt s, int level)
    {
        s.Lump(Pink, .05f, .05f, .95f).Ball(0, 0, 0, .62f);
        // The stripes reach .58 + .1 = .68 from the middle and so stand out from the ball's .62.
        s.Lump(White, .01f, .045f, .9f).Ring(0, 0, 0, .58f, .1f).Ring(0, 0, 0, .58f, .1f, 90);
        s.Lump(Teal, .03f, .05f, .7f).Cone(0, 0, .55f, .1f, 0, 0, 1.05f, .34f).Cone(0, 0, -.55f, .1f, 0, 0, -1.05f, .34f);
    }

    public static void MudBlob(Sculpt s, int level) =>
        s.Lump(Chocolate, .2f, .06f, .8f)
            .Ball(0, -.1f, 0, .75f, .5f, .75f)
            .Ball(.1f, .3f, 0, .48f, .32f, .48f)
            .Cone(.1f, .5f, 0, .22f, .25f, .85f, .05f, .04f);
}

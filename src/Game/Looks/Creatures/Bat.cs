/*
 * Builds the bat in one pass: first the joints from the root outwards, then the lumps and decals,
 * each put on the bone named last before it. Paired limbs are written for the left side only and
 * handed to Sym.
 */
using Engine.Sculpting;
using Game.Looks.Heroes;
using static Game.Looks.Palette;

namespace Game.Looks.Creatures;

/// <summary>A one-eyed bat. It hovers: the feet hang above the ground. Pink, since it is tiny and many floors are purple.</summary>
internal static class Bat
{
    public static void Shape(Sculpt s, int level)
    {
        s.Joint("hips", "root", 0, .7f, 0).Joint("torso", "hips", 0, .8f, 0).Joint("head", "torso", 0, .86f, 0);
        s.Joint("eyes", "head", 0, 1.06f, .22f);
        s.Sym(() =>
            s.Joint("wingL", "torso", .33f, .92f, -.04f)
                .Joint("legL", "hips", .12f, .62f, .02f)
                .Joint("footL", "legL", .12f, .58f, .02f)
        );

        s.Bone("head").Lump(Pink, .07f, .042f).Ball(0, .92f, 0, .40f, .37f, .36f);
        s.Sym(() => s.Cone(.22f, 1.15f, 0, .13f, .38f, 1.46f, -.03f, .03f));
        // Kept now, because the eye and limbs start lumps of their own while the ear patches and
        // mouth must lie on this one.
        Lump body = s.Last;
        s.Blush(Rose, 0, .72f, .25f, .30f, .18f, .25f, .18f);
        s.Sym(() => s.Decal(body, Grape, .006f, .02f).Ball(.29f, 1.28f, .12f, .05f, .11f, .12f, 0, 0, -25));
        s.Bone("eyes");
        s.Eye(0, 1.06f, .22f, .22f, Sun, 0, -.05f, Violet, .30f, 0, 0xFFF0C8);
        // The second ball cuts the mouth to a smile: the first spans .715 to .855 in height, and
        // in the middle all above .795 goes.
        s.Bone("head")
            .Decal(body, Ink, .007f, .018f)
            .Ball(0, .785f, .34f, .20f, .07f, .2f)
            .Ball(0, .85f, .34f, .27f, .055f, .3f, op: Op.Cut);
        s.Sym(() =>
        {
            s.Bone("head").Lump(White, 0, .015f, .8f).Cone(.095f, .785f, .325f, .038f, .10f, .65f, .355f, .008f);
            s.Bone("wingL").At(.33f, .92f, -.04f, 0, 10, 6, .72f, () => Wings.Bat(s, Violet, Rose));
            s.Bone("footL").Lump(Violet, .02f, .024f).Cone(.12f, .60f, .02f, .045f, .13f, .50f, .07f, .05f);
        });
    }
}

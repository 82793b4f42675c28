/*
 * Sculpts pets out of balls, cones, cans and boxes, one public method for each pet. Each sets the
 * frame, builds the body on a bone, keeps the body's lump in a local, and then adds the face
 * through PetBody and whatever the pet carries. Sculpt holds the state between statements: shapes
 * join the current lump on the current bone, and Last is the newest lump, so the order of lines
 * matters. Umbrella and Moth are drawn round their own origin and set in place by At.
 */
using Engine.Sculpting;
using static Game.Looks.Palette;

namespace Game.Looks.Pets;

/// <summary>Friends that one finds on the way, if one looks down.</summary>
internal static class Finds
{
    /// <summary>A drop that hates getting wet.</summary>
    public static void Puddle(Sculpt s, int level)
    {
        s.Frame(.66f);
        s.Bone("torso").Lump(Sky, .09f, .034f, 1).Ball(0, .58f, 0, .38f, .35f, .35f);
        s.Bone("head").Cone(0, .82f, 0, .24f, .04f, 1.10f, -.02f, .09f).Cone(.04f, 1.10f, -.02f, .09f, .14f, 1.26f, -.04f, .03f);
        // Kept in a local, since later lumps move Last on while the smile and cheeks still have to
        // lie on the body.
        Lump water = s.Last;
        s.Blush(0xBDEBFF, -.16f, .95f, .22f, .08f, .15f, .12f, .07f);
        s.Blush(Blue, 0, .28f, 0, .4f, .12f, .4f, .16f);
        PetBody.Eyes(s, .69f, .28f, Blue, .155f, .155f);
        PetBody.Smile(s, water, .47f, .33f, .1f);
        PetBody.Cheeks(s, water, 0x8FD4FF, .27f, .54f, .28f, .06f);
        s.Sym(() =>
        {
            s.Bone("footL")
                .Lump(Sun, .05f, .032f, .95f)
                .Can(.19f, .22f, 0, .125f, .14f, .155f, .04f)
                .Ball(.19f, .09f, .09f, .15f, .1f, .2f);
            s.Lump(Orange, .01f, .026f, .8f).Ring(.19f, .35f, 0, .145f, .036f).Ball(.19f, .03f, .08f, .175f, .035f, .225f);
        });
        // Umbrella has its grip at its origin, so these first three numbers say where the hand is,
        // and the tilt turns about it.
        s.Bone("head").At(.36f, .46f, .14f, -48, 0, 6, 1, () => Umbrella(s));
    }

    private static void Umbrella(Sculpt s)
    {
        const int Ribs = 8;
        s.Lump(Sky, .02f, .026f, 1).Ball(0, 0, 0, .085f);
        s.Lump(Chocolate, .01f, .02f, .7f).Cone(0, -.10f, 0, .026f, 0, .98f, 0, .022f);
        // As yellow as the boots: in red it was taken for a mushroom's cap, from above.
        s.Lump(Sun, .01f, .026f, .6f).Ball(0, .78f, 0, .46f, .30f, .46f).Box(0, .58f, 0, .6f, .2f, .6f, op: Op.Cut);
        // These bites fall at 22.5 degrees, 67.5 and so on, close to the edge of the cloth, and
        // scallop it.
        for (int i = 0; i < Ribs; i++)
        {
            (float sin, float cos) = MathF.SinCos((i + .5f) * MathF.Tau / Ribs);
            s.Ball(sin * .45f, .77f, cos * .45f, .13f, .07f, .13f, op: Op.Cut);
        }
        // Taken before the decals, so that each spot is laid on the cloth.
        Lump cloth = s.Last;
        // Steps of two give four spots, at 0, 90, 180 and 270 degrees, each midway between two
        // bites.
        for (int i = 0; i < Ribs; i += 2)
        {
            (float sin, float cos) = MathF.SinCos(i * MathF.Tau / Ribs);
            s.Decal(cloth, Cream, .006f, .02f).Ball(sin * .3f, .96f, cos * .3f, .11f);
        }
    }

    /// <summary>A dust bunny. Swept under the bed for years, and proud of its tooth.</summary>
    public static void Fluff(Sculpt s, int level)
    {
        const int Tufts = 40;
        s.Frame(.68f);
        PetBody.Legs(s, Iron, Iron, .16f);
        s.Bone("torso").Lump(0x8E84B8, .05f, .036f, 0).Ball(0, .60f, 0, .36f);
        Lump dust = s.Last;
        for (int i = 0; i < Tufts; i++)
        {
            // Height falls in even steps from .975 to -.975, and around is the radius of a unit
            // sphere there, .22 for the first tuft. With a turn of 2.4 radians, about 137.5
            // degrees, from one to the next, the tufts spread evenly and don't line up in rows.
            float height = 1 - (i + .5f) * 2 / Tufts;
            float around = MathF.Sqrt(1 - height * height);
            (float sin, float cos) = MathF.SinCos(i * 2.4f);
            // Keeps the face free for eyes and mouth. Tuft 13, with a height of .325 and around *
            // cos near .92, is left out.
            if (around * cos > .72f && height is > -.5f and < .5f)
                continue;
            // This goes from left to right, so i * 7 % 5 runs 0, 2, 4, 1, 3 and reach runs .40,
            // .436, .472, .418, .454. The roots, at .30, are buried in the ball of .36, and the
            // tips stand out of it.
            float reach = .40f + i * 7 % 5 * .018f;
            s.Colour(i % 3 == 0 ? 0xB3A9D8 : 0x8E84B8)
                .Cone(
                    around * sin * .30f,
                    .60f + height * .30f,
                    around * cos * .30f,
                    .10f,
                    around * sin * reach + .02f,
                    .60f + height * reach + .03f,
                    around * cos * reach,
                    .055f
                );
        }
        // One ear has given up.
        s.Bone("head").Lump(0x8E84B8, .06f, .036f, 0).Cone(-.15f, .90f, 0, .09f, -.24f, 1.42f, -.02f, .11f);
        s.Decal(s.Last, Pink, .01f, .024f).Ball(-.215f, 1.24f, .1f, .055f, .2f, .1f, 0, 0, 10);
        s.Lump(0x8E84B8, .06f, .036f, 0).Cone(.15f, .90f, 0, .09f, .27f, 1.22f, 0, .10f);
        // Starts at the tip of the cone above, so the ear folds there.
        s.Cone(.27f, 1.22f, 0, .10f, .52f, 1.06f, .06f, .10f);
        s.Decal(s.Last, Pink, .01f, .024f).Ball(.42f, 1.12f, .13f, .14f, .05f, .1f, 0, 0, -32);
        PetBody.Eyes(s, .70f, .29f, Lime, .155f, .165f);
        // It has to be dust, because Last is an ear by now.
        s.Bone("head").Decal(dust, Ink, .014f, .018f).Ball(0, .47f, .33f, .15f, .05f, .15f);
        s.Lump(White, .01f, .018f, .9f).Box(.035f, .425f, .365f, .06f, .075f, .025f, .016f, -6, 0, -3);
    }

    /// <summary>A pig of a cork: the screw is still in.</summary>
    public static void Cork(Sculpt s, int level)
    {
        s.Frame(.66f);
        PetBody.Legs(s, 0xC98A5A, Chocolate);
        s.Bone("torso")
            .Lump(0xE0AC74, .05f, .032f, .05f)
            .Can(0, .52f, 0, .28f, .22f, .30f, .05f)
            .Ball(0, .86f, 0, .40f, .23f, .38f);
        Lump bark = s.Last;
        // A step of 2.1 radians is just over 120 degrees, so the twelve flecks climb in three
        // nearly upright rows, from y = .40 to .98.
        for (int i = 0; i < 12; i++)
        {
            (float sin, float cos) = MathF.SinCos(i * 2.1f + 1.1f);
            s.Decal(bark, 0xA86F42, .006f, .02f).Ball(sin * .36f, .40f + i * .053f, cos * .34f, .035f, .018f, .05f);
        }
        PetBody.Eyes(s, .78f, .32f, Chocolate, .16f, .135f);
        s.Bone("head").Lump(Pink, .02f, .026f, .5f).Can(0, .60f, .35f, .12f, .05f, .11f, .03f, 90);
        Lump snout = s.Last;
        s.Decal(snout, 0xB8446E, .006f, .014f)
            .Ball(.042f, .60f, .41f, .022f, .034f, .05f)
            .Ball(-.042f, .60f, .41f, .022f, .034f, .05f);
        s.Sym(() => s.Lump(Pink, .02f, .026f).Cone(.25f, 1.0f, .08f, .085f, .36f, 1.17f, .12f, .03f));
        // Wide enough to be seen from the front, with its handle.
        s.Bone("hips").Lump(0xD8E2F4, .002f, .02f, 1, metal: .9f);
        // Each cone ends where the next begins, so both ends must keep the same formula. At .78
        // radians a step, eight cones make about one turn, and twenty make two and a half while x
        // goes from .26 to .78.
        for (int i = 0; i < 20; i++)
        {
            (float sin, float cos) = MathF.SinCos(i * .78f);
            (float nextSin, float nextCos) = MathF.SinCos((i + 1) * .78f);
            s.Cone(
                .26f + i * .026f,
                .56f + sin * .13f,
                -.06f + cos * .13f,
                .04f,
                .26f + (i + 1) * .026f,
                .56f + nextSin * .13f,
                -.06f + nextCos * .13f,
                .04f
            );
        }
        // Stands across the end of the screw, so a longer screw needs it moved along x too.
        s.Lump(Rose, .02f, .028f, .7f).Cone(.84f, .34f, -.06f, .065f, .84f, .80f, -.06f, .065f);
    }

    /// <summary>A pet that keeps a pet.</summary>
    public static void Pebble(Sculpt s, int level)
    {
        s.Frame(.52f);
        PetBody.Legs(s, Iron, Iron, .2f);
        s.Bone("torso")
            .Lump(Steel, .06f, .036f, .5f)
            .Ball(0, .52f, 0, .50f, .33f, .38f, 0, 0, 5)
            .Ball(-.12f, .62f, -.04f, .34f, .26f, .3f);
        Lump stone = s.Last;
        s.Decal(stone, Cream, .007f, .024f).Box(.30f, .55f, 0, .028f, .6f, .6f, .01f, 0, 0, -16);
        PetBody.Eyes(s, .58f, .31f, Violet, .17f, .15f);
        PetBody.Smile(s, stone, .38f, .35f, .11f);
        // All that the callback draws shrinks to .42, so the small one's .48 comes out at about
        // .20 beside the big one's .50.
        s.Bone("head")
            .At(
                -.08f,
                .84f,
                0,
                0,
                8,
                -6,
                .42f,
                () =>
                {
                    s.Lump(0xE8C8A0, .05f, .026f, .5f).Ball(0, .32f, 0, .48f, .36f, .40f);
                    Lump small = s.Last;
                    s.Eye(.17f, .42f, .32f, .15f, Teal, -.1f, .1f);
                    s.Eye(-.17f, .42f, .32f, .17f, Teal, .1f, .1f);
                    s.Decal(small, Ink, .014f, .02f).Ball(0, .18f, .36f, .06f, .05f, .12f);
                    s.Lump(Rose, .01f, .026f).Ring(0, .08f, 0, .40f, .06f);
                }
            );
    }

    /// <summary>Shy, but somebody adores it.</summary>
    public static void Lampkin(Sculpt s, int level)
    {
        s.Frame(.58f, .14f);
        PetBody.Legs(s, Gold, Gold, .14f);
        s.Bone("torso")
            .Lump(0xFFE9A0, .05f, .032f, .9f, .55f)
            .Ball(0, .55f, 0, .32f, .30f, .30f)
            .Can(0, .80f, 0, .2f, .12f, .16f);
        Lump bulb = s.Last;
        s.Bone("hips").Lump(Gold, .01f, .026f, .9f, metal: .7f).Ring(0, .29f, 0, .17f, .05f).Ring(0, .36f, 0, .2f, .04f);
        // The cutting can is narrower and sits .08 lower, which opens the shade below and leaves
        // it a roof.
        s.Bone("head")
            .Lump(Rose, .01f, .032f, .2f)
            .Can(0, 1.06f, -.03f, .42f, .17f, .23f, .02f)
            .Can(0, .98f, -.03f, .385f, .17f, .19f, .01f, op: Op.Cut);
        Lump shade = s.Last;
        s.Decal(shade, Sun, .008f, .022f)
            .Ball(.17f, 1.05f, .28f, .05f)
            .Ball(-.04f, 1.12f, .27f, .045f)
            .Ball(-.22f, 1.0f, .28f, .05f)
            .Ball(.31f, .95f, .18f, .04f);
        // The rings trim the shade's lower and upper rims, so they have to follow its height and
        // radii.
        s.Lump(Gold, .01f, .022f, .9f, metal: .6f).Ring(0, .90f, -.03f, .41f, .028f).Ring(0, 1.22f, -.03f, .22f, .03f);
        PetBody.Eyes(s, .63f, .23f, Orange, .145f, .145f);
        PetBody.Smile(s, bulb, .44f, .28f, .07f);
        PetBody.Cheeks(s, bulb, Pink, .22f, .49f, .23f, .05f);
        s.Bone("head").At(.25f, 1.20f, .22f, -24, 24, -22, 1, () => Moth(s));
    }

    private static void Moth(Sculpt s)
    {
        s.Lump(Cream, .02f, .02f, .1f).Ball(0, .05f, 0, .05f, .07f, .05f);
        // Mirrored by hand: side flips x and the second and third angles, while y and z stay.
        foreach (int side in (int[])[1, -1])
        {
            s.Lump(0xD9C8F5, .02f, .022f, .1f)
                .Ball(side * .12f, .09f, -.02f, .12f, .085f, .026f, 0, side * -18, side * 24)
                .Ball(side * .09f, -.01f, -.02f, .08f, .055f, .024f, 0, side * -18, side * -14);
            s.Lump(Ink, 0, .014f).Ball(side * .025f, .09f, .04f, .02f);
            s.Cone(side * .015f, .12f, .02f, .011f, side * .05f, .19f, .03f, .011f);
        }
        // The cone narrows beneath the two balls to finish the heart. Its lowest point, about
        // .215, clears the feelers, which end near .20, so it floats.
        s.Lump(Rose, .01f, .016f, .6f, .4f).Ball(.027f, .29f, .02f, .034f).Ball(-.027f, .29f, .02f, .034f);
        s.Cone(0, .27f, .02f, .036f, 0, .225f, .02f, .01f);
    }
}

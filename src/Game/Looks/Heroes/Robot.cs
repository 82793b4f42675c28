/*
 * Builds the parts of one hero: a head with a screen, arms full of barrels, tracks, and rockets
 * for the back. The public methods each draw one part for a level and add pieces at thresholds;
 * the private ones hold shapes that are repeated, placed with Sym and At. The current bone is
 * state shared through the Sculpt: pieces go to the bone chosen last, so Track and Rockets switch
 * to joints of their own and then back again. Cannons and Rockets also take a crown from Merit.
 */
using Engine.Sculpting;
using static Game.Looks.Palette;

namespace Game.Looks.Heroes;

/// <summary>A television on tank tracks. Gains antennas, barrels and rockets as it levels.</summary>
internal static class Robot
{
    private const int Screen = 0x1D2B55;
    private const int Light = 0x6FF5FF;
    private const int Tread = 0x7385B8;

    public static void Head(Sculpt s, int level)
    {
        s.Bone("head").Lump(Orange, .03f, .042f, .6f).Box(0, 1.32f, 0, .50f, .38f, .32f, .13f);
        Lump casing = s.Last;
        // Face, screen and eyes lie over each other with a second number that climbs from .012
        // through .019 to .027. Something new on the screen belongs above .019.
        s.Decal(casing, Cream, .012f, .026f, .5f).Box(0, 1.33f, .5f, .415f, .295f, .4f, .10f);
        s.Decal(casing, Screen, .019f, .024f, .95f).Box(0, 1.33f, .5f, .355f, .235f, .4f, .08f);
        s.Bone("eyes");
        s.Decal(casing, Light, .027f, .015f, .2f, 1).Box(.155f, 1.40f, .5f, .07f, .095f, .4f, .06f);
        s.Decal(casing, Light, .027f, .015f, .2f, 1).Box(-.155f, 1.38f, .5f, .06f, .07f, .4f, .05f);
        // The cut leaves a sliver from 1.155 to 1.21 in the middle, which bends up at its ends
        // into a smile.
        s.Bone("head")
            .Decal(casing, Light, .027f, .013f, .2f, 1)
            .Ball(0, 1.23f, .4f, .15f, .075f, .3f)
            .Ball(0, 1.285f, .4f, .19f, .075f, .5f, op: Op.Cut);
        s.Sym(() => Ear(s));
        if (level > 0)
        {
            s.Lump(Iron, .01f, .024f, .7f, metal: .6f).Can(0, 1.72f, -.06f, .11f, .05f, .07f);
            s.At(0, 1.90f, 0, 35, 0, 0, 1, () => Dish(s));
        }
        if (level > 1)
            s.Sym(() => s.Lump(Gold, .02f, .022f, .9f, metal: .6f).Cone(.42f, 1.62f, 0, .09f, .62f, 1.92f, -.03f, .012f));
        s.Lump(Iron, .02f, .03f, .6f, metal: .5f).Can(0, .95f, 0, .16f, .05f, .14f);
    }

    private static void Dish(Sculpt s)
    {
        // The cut ball reaches down to -.05, where the rod begins, and up past the shell, which
        // leaves an open bowl.
        s.Lump(Cream, .01f, .02f, .6f)
            .Join(.01f, cuts: .08f)
            .Ball(0, 0, 0, .26f, .16f, .26f)
            .Ball(0, .10f, 0, .23f, .15f, .23f, op: Op.Cut);
        s.Lump(Coral, .01f, .02f, .9f, .25f).Cone(0, -.05f, 0, .02f, 0, .12f, 0, .02f).Ball(0, .13f, 0, .06f);
    }

    private static void Ear(Sculpt s)
    {
        s.Lump(Iron, .01f, .032f, .7f, metal: .6f).Can(.52f, 1.30f, 0, .19f, .07f, .17f, .03f, 0, 0, -90);
        s.Lump(Sun, .01f, .026f, .5f).Ring(.585f, 1.30f, 0, .125f, .032f, 0, 0, 90);
        s.Lump(Steel, .01f, .022f, .8f, metal: .8f).Ball(.59f, 1.30f, 0, .04f, .07f, .07f);
        s.Lump(Steel, .01f, .018f, .8f, metal: .8f).Cone(.17f, 1.68f, -.02f, .028f, .30f, 1.92f, -.04f, .022f);
        s.Lump(Coral, 0, .018f, .9f, .25f).Ball(.31f, 1.95f, -.04f, .072f);
    }

    /// <summary>One barrel, then three, then four in violet with prongs: the outline tells the level.</summary>
    public static void Cannons(Sculpt s, int level) =>
        s.Sym(() =>
        {
            int step = Merit.Step(level);
            bool isRich = step > 1;
            // Sun up to level 1, Light at 2 and 3, and from 4 on the metal of the rank.
            int trim = isRich ? Merit.Trim(level, Light) : Sun;
            s.Bone("handL").Lump(isRich ? Violet : Orange, .03f, .032f, .6f).Ball(.64f, .52f, .12f, .155f);
            // The only barrel that grows, from .15 long at step 0 to .24 at step 3.
            Barrel(s, .67f, .47f, .145f, .15f + .03f * step, trim, isRich);
            if (level > 0)
            {
                Barrel(s, .82f, .62f, .08f, .17f, trim, isRich);
                Barrel(s, .54f, .64f, .08f, .17f, trim, isRich);
            }
            if (isRich)
            {
                Barrel(s, .68f, .72f, .075f, .22f, trim, isRich);
                s.Lump(Gold, .01f, .02f, .9f, metal: .6f)
                    .Cone(.80f, .52f, .05f, .055f, 1.02f, .58f, -.02f, .01f)
                    .Cone(.70f, .38f, .02f, .055f, .78f, .17f, -.06f, .01f);
            }
            // With these two a hand has six barrels; later levels change only the trim and the
            // crown.
            if (step > 2)
            {
                Barrel(s, .93f, .44f, .075f, .20f, trim, isRich);
                Barrel(s, .47f, .46f, .075f, .20f, trim, isRich);
            }
            s.At(.64f, .52f, .10f, 60, 0, 0, 1, () => Merit.Crown(s, level, .17f, .16f));
            s.Lump(Light, 0, .016f, .3f, .9f).Ball(.655f, .66f, .14f, .035f, .028f, .07f);
        });

    /// <summary>
    /// 96 degrees about x bring local up round to the front and slightly below the level.
    /// </summary>
    private static void Barrel(Sculpt s, float x, float y, float radius, float length, int trim, bool isRich) =>
        s.At(x, y, .16f, 96, 6, 0, 1, () => Barrels.Tube(s, radius, length, trim, isRich));

    public static void Tracks(Sculpt s, int level)
    {
        s.Bone("hips").Lump(Orange, .03f, .034f, .6f).Box(0, .28f, 0, .24f, .10f, .24f, .07f);
        s.Sym(() => Track(s, level));
    }

    private static void Track(Sculpt s, int level)
    {
        s.Lump(Iron, .01f, .034f, .4f)
            .Can(.29f, .17f, .195f, .165f, .11f, .165f, .03f, 0, 0, 90)
            .Can(.29f, .17f, -.195f, .165f, .11f, .165f, .03f, 0, 0, 90)
            .Box(.29f, .17f, 0, .11f, .165f, .2f, .03f);
        // The plates on top and those round the front have joints of their own: they run on by one plate, and begin again.
        s.Joint("treadL", "hips", .29f, .338f, 0).Bone("treadL");
        for (int i = 0; i < 7; i++)
            s.Lump(Tread, 0, .03f, .3f).Box(.29f, .338f, -.24f + i * .08f, .122f, .014f, .022f, .008f);
        // The joint sits at the centre of the front wheel, so turning it carries the plates round
        // the rim.
        s.Joint("rollL", "hips", .29f, .17f, .195f).Bone("rollL");
        for (int i = 0; i < 5; i++)
        {
            // 0 degrees is straight ahead, 60 is near the top. The plates sit .172 from the hub,
            // just outside the wheel's .165, and the tilt of -degrees keeps each one flat against
            // the rim.
            float degrees = -60 + i * 30;
            (float sine, float cosine) = MathF.SinCos(float.DegreesToRadians(degrees));
            s.Lump(Tread, 0, .03f, .3f)
                .Box(.29f, .17f + .172f * sine, .195f + .172f * cosine, .122f, .022f, .014f, .008f, -degrees);
        }
        // Back to the hips, or the wheels and all that follows would move with the plates.
        s.Bone("hips");
        for (int i = -1; i < 2; i++)
        {
            s.Lump(Steel, .01f, .026f, .7f, metal: .6f).Can(.405f, .165f, i * .2f, .095f, .022f, .085f, .015f, 0, 0, -90);
            s.Lump(Sun, 0, .02f, .6f).Ball(.43f, .165f, i * .2f, .025f, .04f, .04f);
        }
        if (level > 0)
            s.Lump(Sun, .02f, .03f, .6f).Box(.33f, .40f, .02f, .18f, .03f, .33f, .028f, 6);
        for (int i = 0; i < 3 && level > 1; i++)
            s.Lump(Gold, .01f, .02f, .9f, metal: .6f).Cone(.42f, .40f, -.2f + i * .2f, .05f, .62f, .46f, -.2f + i * .2f, .01f);
    }

    public static void Rockets(Sculpt s, int level) =>
        s.Sym(() =>
        {
            s.Bone("back");
            // The largest has a joint of its own, so that it can be gone for a while after a shot.
            s.At(.20f, .06f, 0, 0, 0, -8, 1, () => s.Joint("podL", "back", .40f, .66f, -.34f).Bone("podL"));
            // The frame is the same as the joint's above, so change both together. The bone chosen
            // in there still holds here, which puts this rocket on podL.
            s.At(.20f, .06f, 0, 0, 0, -8, 1, () => Rocket(s, Cream, Coral));
            s.Bone("back");
            // Rocket is modelled where it hangs and not round the origin, so an offset is not the
            // place it ends up: here the middle of the body goes from (.40, .92) to about (1.10,
            // .52).
            if (level > 0)
                s.At(.60f, .06f, .02f, 0, 0, -24, .68f, () => Rocket(s, Sun, Violet));
            if (level > 1)
                s.At(.50f, .58f, .02f, 0, 0, -40, .62f, () => Rocket(s, Gold, Sky));
            if (level > 2)
                s.At(.36f, 1.08f, -.02f, 0, 0, -10, .66f, () => Rocket(s, Cream, Rose));
            // Rings the largest rocket: the middle of its body lands near (.72, .92), and -22 is
            // the -8 of its placing plus the -14 of its own tilt.
            s.At(.72f, .90f, -.34f, 0, 0, -22, 1, () => Merit.Crown(s, level, .15f, .10f));
        });

    private static void Rocket(Sculpt s, int body, int tip)
    {
        s.Lump(body, .02f, .036f, .6f).Can(.40f, .92f, -.34f, .13f, .24f, .125f, .04f, 0, 0, -14);
        s.Lump(tip, .02f, .034f, .6f).Cone(.455f, 1.14f, -.34f, .118f, .515f, 1.37f, -.34f, .02f);
        s.Lump(Iron, .01f, .03f, .6f, metal: .6f).Can(.33f, .65f, -.34f, .13f, .05f, .09f, .02f, 0, 0, -14);
        s.Lump(Sun, .02f, .03f, 0, 1).Cone(.315f, .60f, -.34f, .085f, .26f, .38f, -.34f, .012f);
        s.Lump(tip, .02f, .026f, .6f).Box(.51f, .74f, -.34f, .13f, .085f, .04f, .03f, 0, 0, -35);
        s.Lump(Sky, .01f, .026f, .9f).Ball(.41f, .98f, -.225f, .06f, .06f, .03f);
    }
}

/*
 * Holds costumes as delegates that take a Sculpt builder and a level. Body.Of makes each one from
 * two colours and a callback that dresses the body. The callback receives the builder and the
 * body's lump but not the level, so the details drawn here do not depend on it. Decals need that
 * lump, while solid trimmings choose a bone and start lumps of their own. Small helpers supply
 * collars, bands and patches, and they leave their bone selected for whatever follows.
 */
using Engine.Sculpting;
using static Game.Looks.Palette;

namespace Game.Looks.Heroes;

/// <summary>Clothes and costumes: whole bodies to be worn for their looks.</summary>
internal static class Torsos
{
    /// <summary>Ink has been spilt from the neck down.</summary>
    public static readonly Action<Sculpt, int> Inkwell = Body.Of(
        0x4A3AA0,
        Violet,
        (s, _) =>
        {
            s.Lump(Ink, .05f, .028f, .9f).Bone("torso").Ring(0, .88f, 0, .19f, .075f);
            for (int i = 0; i < 5; i++)
            {
                float x = (i - 2) * .10f;
                // i * 3 % 5 gives 0, 3, 1, 4, 2, so the drips end at uneven heights: .66, .51,
                // .61, .46, .56. Subtracting x * x curves the row around the chest.
                s.Cone(x, .84f, .17f - x * x, .05f, x * 1.15f, .66f - i * 3 % 5 * .05f, .24f - x * x, .042f);
            }
            s.Sym(() => s.Ball(.29f, .84f, 0, .11f, .07f, .11f).Cone(.36f, .82f, .02f, .05f, .40f, .60f, .04f, .035f));
        }
    );

    /// <summary>Sewn from what was left.</summary>
    public static readonly Action<Sculpt, int> Patchwork = Body.Of(
        0xE8B27A,
        Cream,
        (s, body) =>
        {
            Patch(s, body, Teal, -.17f, .72f, 14);
            Patch(s, body, Pink, .20f, .46f, -12);
            Patch(s, body, Sun, -.12f, .38f, -24);
            // Two balls side by side and a cone narrowing downwards from them form a heart.
            s.Bone("torso").Lump(Rose, .02f, .022f).Ball(.14f, .74f, .20f, .05f).Ball(.20f, .74f, .185f, .05f);
            s.Cone(.17f, .73f, .20f, .055f, .17f, .65f, .22f, .015f);
            Ruff(s, Coral, .055f);
        }
    );

    /// <summary>Roll neck, thick cuffs, a zigzag over the belly.</summary>
    public static readonly Action<Sculpt, int> Sweater = Body.Of(
        Coral,
        Coral,
        (s, body) =>
        {
            // Height and colour alternate together, which makes the zigzag: even spots are Cream
            // at .55, odd ones Sun at .63. Subtracting 3.5 centres the eight on the belly.
            for (int i = 0; i < 8; i++)
                s.Decal(body, i % 2 == 0 ? Cream : Sun, .009f, .02f)
                    .Ball((i - 3.5f) * .075f, .55f + i % 2 * .08f, .28f, .045f, .045f, .2f);
            Band(s, body, Cream, .30f, .04f);
            Ruff(s, Cream, .085f);
            s.Sym(() => s.Bone("foreL").Lump(Cream, .03f, .026f).Ball(.56f, .575f, .09f, .115f));
        }
    );

    /// <summary>Wound round in a hurry; one end is loose.</summary>
    public static readonly Action<Sculpt, int> Bandage = Body.Of(
        Palette.Bone,
        Palette.Bone,
        (s, body) =>
        {
            // The tilt flips between -8 and 8 degrees, so neighbouring windings are not parallel.
            for (int i = 0; i < 5; i++)
                s.Decal(body, 0xC9AE84, .008f, .02f).Box(0, .36f + i * .115f, 0, .6f, .012f, .6f, .01f, 0, 0, i % 2 * 16 - 8);
            // Drawn outside Sym, so the loose end hangs on one side.
            s.Bone("hips")
                .Lump(Palette.Bone, .01f, .026f)
                .Bend(new(.26f, .44f, .08f), new(.62f, .52f, .04f), new(.72f, .22f, .1f), .055f, .04f, 6);
            s.Bone("torso").Lump(Ghost, .01f, .02f, .4f, .6f).Ball(-.08f, .66f, .225f, .045f).Ball(.06f, .69f, .225f, .032f);
        }
    );

    /// <summary>A goldfish lives behind the glass of the belly.</summary>
    public static readonly Action<Sculpt, int> Fishbowl = Body.Of(
        Sky,
        0xC6F2FF,
        (s, _) =>
        {
            s.Bone("hips").Lump(0xA8ECFF, .04f, .03f, 1).Ball(0, .53f, .13f, .23f, .22f, .20f);
            s.Lump(Steel, .02f, .024f, .9f, metal: .5f).Ring(0, .53f, .20f, .215f, .028f, 90);
            // The fish reaches z .355, past the front of the bowl at .33, so it shows whether or
            // not the glass can be seen through.
            s.Lump(Orange, .03f, .02f, .7f).Ball(-.02f, .54f, .315f, .085f, .06f, .04f);
            s.Cone(.05f, .54f, .315f, .03f, .13f, .59f, .28f, .03f).Cone(.05f, .54f, .315f, .03f, .13f, .49f, .28f, .03f);
            s.Lump(Ink, 0, .012f).Ball(-.06f, .56f, .35f, .016f);
            s.Lump(White, 0, .014f, 1).Ball(-.12f, .63f, .30f, .022f).Ball(-.09f, .68f, .27f, .016f);
            Ruff(s, Leaf, .05f);
        }
    );

    /// <summary>Bubbles that should not be breathed in.</summary>
    public static readonly Action<Sculpt, int> Flask = Body.Of(
        Mint,
        Ghost,
        (s, body) =>
        {
            // A decal colours the belly up to about y .53, which reads as the level of the liquid.
            s.Decal(body, 0x1FB878, .008f, .024f).Ball(0, .36f, .1f, .5f, .17f, .5f);
            // Steps of 2.1 radians, close to a third of a turn, send the bubbles to the middle,
            // right and left in turn while they rise and shrink from .05 to .03.
            for (int i = 0; i < 6; i++)
                s.Lump(Ghost, 0, .018f, .9f, .7f)
                    .Ball(MathF.Sin(i * 2.1f) * .17f, .42f + i * .065f, .27f - i * .008f, .05f - i * .004f);
            s.Bone("torso").Lump(Steel, .01f, .026f, .9f, metal: .5f).Ring(0, .90f, 0, .17f, .045f);
            s.Sym(() => s.Lump(Ghost, 0, .022f, .9f, .7f).Ball(.34f, .90f, -.02f, .07f).Ball(.42f, 1.0f, -.04f, .045f));
        }
    );

    /// <summary>A belt of bananas, cherries for epaulettes.</summary>
    public static readonly Action<Sculpt, int> Fruit = Body.Of(
        Lime,
        0xFFF3A8,
        (s, _) =>
        {
            // Taking i * i * .03 from z wraps the belt around the hips: the outer bananas sit .12
            // further back than the middle one. The tips are spaced .18 apart against .13 at the
            // top, so the row fans out.
            for (int i = -2; i <= 2; i++)
                s.Bone("hips")
                    .Lump(Sun, .02f, .024f, .5f)
                    .Bend(
                        new(i * .13f, .45f, .26f - i * i * .03f),
                        new(i * .15f, .33f, .38f - i * i * .03f),
                        new(i * .18f, .22f, .30f - i * i * .03f),
                        .045f,
                        .03f,
                        4
                    );
            s.Sym(() => s.Bone("torso").Lump(Rose, .01f, .022f, .9f).Ball(.30f, .88f, 0, .09f).Ball(.41f, .82f, .05f, .08f));
            s.Sym(() => s.Lump(Leaf, .01f, .018f).Cone(.31f, .95f, 0, .018f, .25f, 1.06f, -.02f, .014f));
        }
    );

    /// <summary>Bright, wide at the hem, and it squeaks.</summary>
    public static readonly Action<Sculpt, int> Raincoat = Body.Of(
        Sun,
        Sun,
        (s, body) =>
        {
            s.Bone("hips").Lump(Sun, .04f, .03f, .8f).Can(0, .40f, 0, .38f, .09f, .27f, .03f);
            s.Decal(body, Orange, .009f, .02f).Box(0, .6f, .25f, .014f, .4f, .2f, .01f);
            // Buttons move back .02 in z as they go up, following the slope of the belly.
            for (int i = 0; i < 3; i++)
                s.Lump(Blue, 0, .018f, .8f).Ball(.06f, .50f + i * .12f, .275f - i * .02f, .032f);
            s.Bone("torso").Lump(Sun, .05f, .03f, .8f).Ring(0, .89f, -.03f, .21f, .08f, -14);
        }
    );

    /// <summary>Red checks, and the ants have found it.</summary>
    public static readonly Action<Sculpt, int> Picnic = Body.Of(
        Cream,
        Cream,
        (s, body) =>
        {
            for (int row = 0; row < 5; row++)
            for (int i = -2; i <= 2; i++)
                if ((row + i) % 2 == 0)
                    s.Decal(body, Rose, .008f, .018f).Box(i * .105f, .34f + row * .105f, .25f, .052f, .052f, .3f, .008f);
            // The balls are about .04 apart with a radius of .024, so they overlap into a single
            // crawling body.
            for (int i = 0; i < 3; i++)
                s.Lump(Ink, .01f, .014f, .7f).Ball(-.16f + i * .035f, .62f + i * .02f, .255f, .024f);
            Ruff(s, Rose, .05f);
            s.Sym(() => s.Bone("torso").Lump(Cream, .02f, .024f).Cone(.28f, .84f, 0, .10f, .46f, .93f, 0, .02f));
        }
    );

    /// <summary>Somebody is still knitting it.</summary>
    public static readonly Action<Sculpt, int> Wool = Body.Of(
        Pink,
        Pink,
        (s, _) =>
        {
            s.Bone("hips").Lump(0xFF9CC4, .02f, .028f);
            // The rings join the lump begun above. The two angles grow at different rates, so the
            // strands cross in varied directions like a wound ball.
            for (int i = 0; i < 6; i++)
                s.Ring(0, .52f, 0, .295f, .034f, i * 30, i * 47);
            s.Bone("back").Lump(Cream, .01f, .024f, .6f);
            // The needle starts at x -.2, beyond the middle, so it and its mirror image cross
            // behind the back.
            s.Sym(() => s.Cone(-.2f, .50f, -.28f, .028f, .50f, 1.02f, -.24f, .028f).Ball(.50f, 1.02f, -.24f, .065f));
        }
    );

    /// <summary>
    /// Selects "torso" and starts a new lump, so shapes added straight afterwards join the collar
    /// unless the caller chooses again.
    /// </summary>
    internal static void Ruff(Sculpt s, int colour, float thickness) =>
        s.Bone("torso").Lump(colour, .03f, .026f).Ring(0, .89f, 0, .18f, thickness);

    /// <summary>
    /// The box is far wider and deeper than the body, so the decal runs right round it; half is the
    /// band's half height.
    /// </summary>
    internal static void Band(Sculpt s, Lump body, int colour, float y, float half) =>
        s.Bone("hips").Decal(body, colour, .009f, .022f).Box(0, y, 0, .6f, half, .6f, .02f);

    private static void Patch(Sculpt s, Lump body, int colour, float x, float y, float turn)
    {
        s.Decal(body, colour, .009f, .02f).Box(x, y, .25f, .095f, .085f, .2f, .02f, 0, 0, turn);
        // Three stitches straddle the upper edge: they are centred at the patch's half height of
        // .085 and reach .028 to either side of it.
        for (int i = -1; i <= 1; i++)
            s.Decal(body, Ink, .013f, .014f).Box(x + i * .06f, y + .085f, .25f, .009f, .028f, .2f, .005f, 0, 0, turn);
    }
}

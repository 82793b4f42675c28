/*
 * Builds three separate pieces of gear from a hero's level: a pig for the head, a pipe for each
 * hand and a gas bottle for each shoulder. Each selects its bone, asks Merit.Step how many extras
 * are due, adds them in a loop and finishes with Merit.Crown. Coin and Flame are modelled around a
 * local origin, so the callers place, turn and shrink them with At. Tube and Torch select their
 * bone inside Sym, which covers both sides.
 */
using Engine.Sculpting;
using static Game.Looks.Palette;

namespace Game.Looks.Heroes;

/// <summary>Things from the shed, improved.</summary>
internal static class Gadgets
{
    /// <summary>A money box whose change flies in all directions.</summary>
    public static void Piggy(Sculpt s, int level)
    {
        int step = Merit.Step(level);
        s.Bone("head").Lump(Pink, .08f, .042f, .8f).Ball(0, 1.30f, 0, .50f, .41f, .42f);
        // The slot's decal needs the body itself, so the handle is taken before another lump is
        // opened.
        Lump pig = s.Last;
        // No new lump is opened here, so the ears belong to the pink body and share its colour.
        s.Sym(() => s.Join(.04f).Cone(.30f, 1.60f, .02f, .13f, .44f, 1.83f, .08f, .03f));
        s.Decal(pig, Ink, .008f, .02f).Box(0, 1.72f, -.04f, .19f, .2f, .032f, .02f);
        s.Lump(0xFF9CC4, .04f, .03f, .8f).Can(0, 1.20f, .42f, .165f, .07f, .155f, .04f, 90);
        s.Sym(() => s.Lump(Rose, .01f, .018f).Ball(.06f, 1.21f, .50f, .03f, .045f, .02f));
        s.Bone("eyes").Eye(.20f, 1.43f, .28f, .15f, Teal, -.14f, .02f, Rose, .14f, -8);
        s.Eye(-.20f, 1.43f, .28f, .13f, Teal, .16f, .08f, Rose, .20f, 8);
        s.Bone("head");
        s.At(0, 1.80f, -.04f, 0, 0, 8, 1, () => Coin(s, .17f, level));
        // One more pair of coins for each step, each pair .19 lower: step 3 gives heights 1.52,
        // 1.33 and 1.14, and step 0 gives none. The height is declared inside the loop, so each
        // lambda holds its own.
        for (int i = 0; i < step; i++)
        {
            float height = 1.52f - i * .19f;
            s.Sym(() => s.At(.64f, height, -.04f, 0, 20, -14, .8f, () => Coin(s, .15f, level)));
            s.Sym(() =>
                s.Lump(Iron, .01f, .024f, .7f, metal: .5f).Cone(.42f, height - .03f, -.04f, .03f, .56f, height, -.04f, .03f)
            );
        }
        s.At(0, 1.60f, -.05f, 0, 0, 0, 1, () => Merit.Crown(s, level, .33f, .13f));
    }

    /// <summary>
    /// The quarter turn makes the disc face along Z. The trim lies at z .025 and .03, in front of
    /// the disc's middle, so it shows on the +Z face.
    /// </summary>
    private static void Coin(Sculpt s, float radius, int level)
    {
        s.Lump(Gold, .01f, .024f, .9f, metal: .5f).Can(0, 0, 0, radius, .032f, radius, .015f, 90);
        s.Lump(Merit.Trim(level, Sun), .01f, .02f, .9f)
            .Ring(0, 0, .025f, radius * .8f, .018f, 90)
            .Ball(0, 0, .03f, radius * .35f, radius * .35f, .02f);
    }

    /// <summary>A drain pipe over each arm, with a plug in it.</summary>
    public static void Tube(Sculpt s, int level) =>
        s.Sym(() =>
            s.Bone("handL")
                .At(
                    .74f,
                    .52f,
                    .06f,
                    -8,
                    16,
                    0,
                    1,
                    () =>
                    {
                        int step = Merit.Step(level);
                        float radius = .175f + step * .012f;
                        s.At(
                            0,
                            0,
                            -.18f,
                            90,
                            0,
                            0,
                            1,
                            () => Barrels.Tube(s, radius, .28f + step * .02f, Merit.Trim(level, Coral))
                        );
                        s.Lump(Teal, .02f, .028f, .6f).Can(0, 0, -.10f, radius * 1.1f, .10f, radius * 1.1f, .03f, 90);
                        // The plug has to stay in the pipe's mouth. The pipe gets .02 more half
                        // length a step, which moves its mouth by .04, so the plug moves by .04
                        // too: z .38 at step 0 and .50 at step 3.
                        s.Lump(Coral, .03f, .026f, .7f).Ball(0, 0, .38f + step * .04f, radius * .62f, radius * .62f, .13f);
                        s.Lump(Teal, .02f, .024f, .6f).Box(.14f, .22f, -.04f, .045f, .07f, .11f, .03f);
                        s.Lump(Sky, 0, .02f, 1, .4f).Ball(.14f, .23f, .08f, .05f, .05f, .03f);
                        // The prongs are turned about the pipe's own axis, at 90, 0 and -90
                        // degrees for steps 1, 2 and 3.
                        for (int i = 0; i < step; i++)
                            s.At(
                                0,
                                0,
                                -.2f,
                                0,
                                0,
                                i * -90 + 90,
                                1,
                                () => s.Lump(Sun, .02f, .024f, .6f).Cone(0, .16f, 0, .075f, 0, .42f, -.14f, .025f)
                            );
                        s.At(0, 0, -.16f, -90, 0, 0, 1, () => Merit.Crown(s, level, .21f, .12f));
                    }
                )
        );

    /// <summary>A gas bottle over each shoulder, with a flame that never quite goes out.</summary>
    public static void Torch(Sculpt s, int level) =>
        s.Sym(() =>
            s.Bone("back")
                .At(
                    .66f,
                    .92f,
                    -.16f,
                    -12,
                    22,
                    -8,
                    1.08f,
                    () =>
                    {
                        int step = Merit.Step(level);
                        s.Lump(Coral, .03f, .03f, .8f).Can(0, -.05f, -.08f, .13f, .16f, .13f, .07f);
                        s.Lump(Cream, .01f, .022f).Ring(0, -.13f, -.08f, .128f, .022f);
                        s.Eye(.065f, .01f, .03f, .068f, Blue, -.2f, .3f, Rose, .1f, -10);
                        s.Eye(-.06f, .0f, .03f, .055f, Blue, .2f, .4f, Rose, .2f, 12);
                        s.Lump(Iron, .02f, .024f, .7f, metal: .5f).Cone(0, .13f, -.08f, .05f, 0, .16f, .08f, .05f);
                        // One angle for each flame. The loop runs to step inclusive, so there is
                        // always a first flame, and a step above 3 would read past the end of this
                        // table. The fourth flame shares angle 0 with the first and is therefore
                        // raised from .15 to .27.
                        float[] aside = [0, -52, 52, 0];
                        for (int i = 0; i <= step; i++)
                            s.At(0, i == 3 ? .27f : .15f, .04f, 0, aside[i], 0, i == 0 ? 1 : .82f, () => Flame(s, level));
                        s.At(0, .08f, -.08f, 0, 0, 0, 1, () => Merit.Crown(s, level, .16f, .10f));
                    }
                )
        );

    /// <summary>
    /// The nozzle and fire run along +Z from the local origin, so the angle given by Torch swings
    /// the whole jet aside.
    /// </summary>
    private static void Flame(Sculpt s, int level)
    {
        s.Lump(Steel, .02f, .024f, .8f, metal: .5f).Can(0, 0, .10f, .055f, .09f, .095f, .02f, 90);
        s.Lump(Orange, .03f, .024f, .2f, .4f)
            .Cone(0, 0, .23f, .085f, 0, .07f, .43f, .02f)
            .Cone(.03f, -.01f, .23f, .06f, .07f, .05f, .36f, .012f);
        // The inner flame looks at the level itself, not the step: it turns from Sun to Sky at
        // level 4.
        s.Lump(level > 3 ? Sky : Sun, .02f, .022f, .2f, 1).Cone(0, .045f, .24f, .07f, 0, .11f, .36f, .02f);
    }
}

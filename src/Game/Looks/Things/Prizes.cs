using Engine.Sculpting;
using Game.Looks.Heroes;
using Game.Looks.Rooms;
using static Game.Looks.Palette;

namespace Game.Looks.Things;

/// <summary>What a player collects. All stand upright, face +Z and are about 1 high, round their middle, so that they spin well.</summary>
internal static class Prizes
{
    public static void Coin(Sculpt s, int level) => Medal(s, Gold, Sun, Orange);

    /// <summary>For ratings: two handles, so that it is no chalice.</summary>
    public static void Cup(Sculpt s, int level)
    {
        s.Lump(Gold, .03f, .035f, .9f, metal: .3f).Can(0, -.44f, 0, .26f, .07f, .26f, .02f);
        s.Lump(Gold, .05f, .035f, .9f, metal: .3f)
            .Cone(0, -.4f, 0, .09f, 0, -.1f, 0, .07f)
            .Cone(0, .02f, 0, .16f, 0, .3f, 0, .34f);
        s.Sym(() => s.Lump(Orange, .02f, .035f, .9f).At(.38f, .2f, 0, 90, 0, 0, 1, () => s.Ring(0, 0, 0, .17f, .05f)));
        s.Lump(Sun, .02f, .035f, .9f).Can(0, .44f, 0, .36f, .07f, .36f, .03f);
    }

    private static readonly (int Rim, int Face, int Print)[] s_tokens =
    [
        (Leaf, Lime, 0x2C7A3A),
        (Coral, Cream, Orange),
        (Violet, Mint, Grape),
        (Blue, Sky, White),
        (Teal, White, 0x0F6466),
        (Iron, Steel, Ink),
        (Rose, Cream, Pink),
        (Ink, Grape, Gold),
    ];

    /// <summary>One for each style.</summary>
    public static int Tokens => s_tokens.Length;

    /// <summary>The paw-print token: the coin's shape in its style's colours with a scalloped rim, told apart at icon size.</summary>
    public static void Token(Sculpt s, int style)
    {
        (int rim, int face, int print) = s_tokens[style];
        for (int i = 0; i < 10; i++)
        {
            (float sine, float cosine) = MathF.SinCos(i * MathF.Tau / 10);
            s.Lump(rim, .02f, .035f, .8f).Ball(.44f * sine, .44f * cosine, 0, .12f, .12f, .09f);
        }
        s.At(0, 0, 0, 0, 0, 0, .94f, () => Medal(s, rim, face, print));
    }

    private static void Medal(Sculpt s, int rim, int face, int print) =>
        s.At(0, 0, 0, 90, 0, 0, 1, () => LyingMedal(s, rim, face, print));

    private static void LyingMedal(Sculpt s, int rim, int face, int print)
    {
        s.Lump(rim, .02f, .035f, .9f, metal: .4f).Ring(0, 0, 0, .42f, .09f);
        s.Lump(face, .01f, .035f, .9f, metal: .2f).Can(0, 0, 0, .42f, .065f, .42f, .01f);
        s.At(0, .065f, .02f, 0, 0, 0, 1.3f, () => Furniture.PawPrint(s, () => s.Lump(print, .01f, .022f, .8f)));
    }

    /// <summary>Eight sides, cut flat: a low crown over a deep point.</summary>
    public static void Gem(Sculpt s, int level)
    {
        s.Lump(0x43C8FF, 0, .04f, 1, .25f, flat: true).Box(0, -.02f, 0, .6f, .44f, .6f, .004f);
        for (int i = 0; i < 8; i++)
        {
            Facet(s, i * 45, -40, .50f);
            Facet(s, i * 45, 37, .31f);
        }
    }

    /// <summary>A flat gem with six sides, white to take on a hero's colour. His face stands before it.</summary>
    public static void Shard(Sculpt s, int level)
    {
        s.Lump(White, 0, .035f, 1, .2f, flat: true).Box(0, 0, 0, .6f, .6f, .1f, .004f);
        for (int i = 0; i < 6; i++)
        {
            Facet(s, 90, 30 + i * 60, .46f);
            Facet(s, 90 - 35, 30 + i * 60, .40f);
        }
    }

    /// <summary>Takes away all beyond a plane that faces the given way, so far from the middle.</summary>
    private static void Facet(Sculpt s, float turn, float tilt, float distance) =>
        s.At(0, 0, 0, tilt, turn, 0, 1, () => s.Box(0, 0, distance + .5f, 1.5f, 1.5f, .5f, .001f, op: Op.Cut));

    public static void Heart(Sculpt s, int level)
    {
        s.Lump(Rose, .09f, .035f, .95f);
        s.Sym(() => s.Ball(.20f, .16f, 0, .26f, .25f, .18f, 0, 0, 18).Cone(.16f, .08f, 0, .215f, .02f, -.33f, 0, .075f));
        s.Blush(Pink, -.24f, .30f, .1f, .14f, .10f, .2f, .16f);
        s.Lump(White, 0, .018f, .9f, .4f).Ball(-.25f, .27f, .145f, .065f, .04f, .03f, 0, 0, 35);
    }

    /// <summary>A fist on its way, in a cuff.</summary>
    public static void Damage(Sculpt s, int level) =>
        s.At(
            0,
            0,
            0,
            12,
            28,
            0,
            2.1f,
            () =>
            {
                Fists.Fist(s, 0, Orange);
                s.Lump(Grape, .02f, .026f, .5f).Can(0, 0, -.2f, .13f, .05f, .125f, .03f, 90);
            }
        );

    /// <summary>Its bow is a paw's pad, its bit has two teeth.</summary>
    public static void Key(Sculpt s, int level) =>
        s.At(
            0,
            0,
            0,
            0,
            0,
            -28,
            1,
            () =>
            {
                s.Lump(Gold, .03f, .03f, .95f, .05f, .6f)
                    .Ring(0, .27f, 0, .18f, .075f, 90)
                    .Can(0, -.17f, 0, .06f, .32f, .06f, .03f);
                s.Box(.12f, -.42f, 0, .10f, .05f, .05f, .02f).Box(.10f, -.26f, 0, .08f, .045f, .05f, .02f);
                s.Lump(Rose, .01f, .024f, .9f, .2f).Ball(0, .27f, 0, .085f);
            }
        );

    public static void Gift(Sculpt s, int level)
    {
        s.Lump(Rose, .02f, .035f, .9f).Box(0, -.1f, 0, .33f, .28f, .33f, .05f).Box(0, .16f, 0, .38f, .09f, .38f, .04f);
        s.Lump(Sun, .02f, .03f, .95f).Box(0, -.03f, 0, .08f, .31f, .40f, .02f).Box(0, -.03f, 0, .40f, .31f, .08f, .02f);
        s.Sym(() => s.Ball(.15f, .37f, 0, .17f, .10f, .10f, 0, 0, 28)).Ball(0, .31f, 0, .08f, .08f, .08f);
    }

    /// <summary>Three pips to the front, one on top, two at the side: one never knows.</summary>
    public static void Dice(Sculpt s, int level) => Dice(s, White, Grape);

    /// <summary>In the colours of the style's token.</summary>
    public static void StyleDice(Sculpt s, int style) => Dice(s, s_tokens[style].Face, s_tokens[style].Print);

    private static void Dice(Sculpt s, int body, int pips)
    {
        s.Lump(body, .02f, .035f, .95f).Box(0, 0, 0, .36f, .36f, .36f, .1f);
        s.Lump(pips, .01f, .03f, .9f).Ball(0, .36f, 0, .1f, .03f, .1f);
        for (int i = -1; i <= 1; i++)
            s.Ball(i * .19f, i * .19f, .36f, .075f, .075f, .03f);
        for (int i = -1; i <= 1; i += 2)
            s.Ball(.36f, i * .15f, i * .15f, .03f, .075f, .075f);
    }
}

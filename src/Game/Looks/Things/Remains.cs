using Engine.Sculpting;
using Game.Looks.Heroes;
using static Game.Looks.Palette;

namespace Game.Looks.Things;

/// <summary>What is left of a monster that has lost: nothing that a good night's sleep wouldn't mend.</summary>
internal static class Remains
{
    /// <summary>The heroes' skins and the shades of them, in the order of their numbers.</summary>
    private static readonly (int Skin, int Shade)[] s_heroes =
    [
        (Lime, Leaf),
        (Cloud.Skin, 0x5C8FD8),
        (Pink, 0xF0629A),
        (Golem.Stone, Golem.Dark),
        (Orange, 0xD9701F),
        (Walrus.Skin, 0xA96C50),
        (Raccoon.Fur, Raccoon.Dark),
        (Sun, Orange),
        (Violet, Grape),
        (Coral, 0xD94A3A),
    ];

    public static int Puddles => s_heroes.Length;

    /// <param name="level">The number of the hero.</param>
    public static void Puddle(Sculpt s, int level)
    {
        (int skin, int shade) = s_heroes[level];
        s.Lump(skin, .3f, .06f, .95f)
            .Ball(0, .05f, 0, 1.25f, .16f, .8f)
            .Ball(-1.05f, .04f, .25f, .5f, .11f, .4f)
            .Ball(1.1f, .04f, -.2f, .45f, .11f, .36f)
            .Ball(.62f, .04f, .58f, .42f, .1f, .34f);
        s.Blush(shade, 0, 0, 0, 1.4f, .07f, 1, .1f);
        // Drops that didn't make it.
        s.Lump(skin, .05f, .04f, .95f).Ball(1.72f, .04f, .34f, .13f, .07f, .11f).Ball(-1.6f, .04f, -.28f, .16f, .08f, .13f);
        s.Ball(-.2f, .04f, 1.06f, .12f, .06f, .1f);
        s.At(0, .1f, .1f, -28, 0, 0, 1, () => Face(s, shade));
        s.Lump(Ink, .01f, .02f, .6f).Bend(new(-.24f, .17f, .52f), new(.02f, .25f, .3f), new(.3f, .15f, .5f), .035f, .03f, 6);
        // A plaster on the worst of it.
        s.At(
            .78f,
            .19f,
            .2f,
            0,
            32,
            0,
            1,
            () =>
            {
                s.Lump(Cream, .02f, .03f, .4f).Box(0, 0, 0, .24f, .025f, .085f, .02f).Box(0, 0, 0, .085f, .025f, .24f, .02f);
                s.Lump(Pink, .01f, .02f, .4f).Ball(0, .03f, 0, .05f, .02f, .05f);
            }
        );
    }

    private static void Face(Sculpt s, int lids)
    {
        s.Eye(-.34f, .2f, .1f, .3f, Teal, .25f, .3f, lids, .45f, -14);
        s.Eye(.36f, .12f, .12f, .22f, Teal, -.35f, .1f, lids, .3f, 16);
    }
}

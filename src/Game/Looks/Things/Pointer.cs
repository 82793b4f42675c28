using Engine.Sculpting;
using static Game.Looks.Palette;

namespace Game.Looks.Things;

/// <summary>The white glove that shows new players the way, and the coloured one that a gamepad moves. It faces +Z and points up and a little to the left.</summary>
internal static class Pointer
{
    public static void Hand(Sculpt s, int level) => Hand(s, White, Rose);

    public static void PlayersHand(Sculpt s, int level) => Hand(s, Pink, White);

    private static void Hand(Sculpt s, int glove, int cuff) => s.At(0, 0, 0, 0, 0, 18, 1, () => Glove(s, glove, cuff));

    private static void Glove(Sculpt s, int glove, int cuff)
    {
        s.Lump(glove, .05f, .035f, .7f).Ball(0, -.12f, 0, .25f, .23f, .13f);
        s.Lump(glove, .02f, .035f, .7f).Cone(-.13f, -.02f, .03f, .085f, -.13f, .42f, .03f, .075f);
        // The others are folded, each with a crease to the next.
        for (int i = 0; i < 3; i++)
            s.Lump(glove, .01f, .03f, .7f).Ball(.02f + i * .105f, .03f - i * .035f, .09f, .065f, .11f, .08f);
        s.Lump(glove, .02f, .03f, .7f).Cone(-.2f, -.2f, .06f, .075f, -.02f, -.12f, .17f, .065f);
        s.Lump(cuff, .03f, .035f, .8f).Can(.02f, -.38f, 0, .2f, .07f, .13f, .04f);
    }
}

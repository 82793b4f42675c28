using Engine.Sculpting;

namespace Game.Looks.Things;

/// <summary>What the merge board is made of. Everything lies with its top at height 0.</summary>
internal static class MergeTable
{
    public static void Tray(Sculpt s, int level)
    {
        s.Lump(0x35207A, .02f, .12f).Box(0, -.42f, .08f, 4.32f, .2f, 4.34f, .2f);
        s.Lump(0x6E4FD0, .02f, .12f, .3f).Box(0, -.3f, 0, 4.26f, .2f, 4.26f, .2f);
    }

    public static void Cell(Sculpt s, int level) => s.Lump(0x8E70E8, .02f, .08f, .25f).Box(0, -.1f, 0, .92f, .1f, .92f, .1f);

    public static void Slot(Sculpt s, int level)
    {
        s.Lump(0x35207A, .02f, .08f).Can(0, -.12f, .04f, 1.02f, .08f, 1.02f, .05f);
        s.Lump(0xA98BFF, .02f, .08f, .3f).Can(0, -.08f, 0, .95f, .08f, .95f, .05f);
    }
}

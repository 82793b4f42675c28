using Engine.Sculpting;

namespace Game.Looks.Things;

/// <summary>Two steps of stone under whoever is shown off.</summary>
internal static class Podium
{
    public static void Shape(Sculpt s, int level)
    {
        s.Lump(Palette.Violet, .02f, .045f).Can(0, -.24f, 0, 1.16f, .1f, 1.16f, .05f);
        s.Lump(Palette.Gold, .01f, .03f, .7f, 0, .6f).Ring(0, -.13f, 0, 1.01f, .035f);
        s.Lump(0xC9B4FF, .02f, .045f, .15f).Can(0, -.1f, 0, 1, .1f, 1, .05f);
    }
}

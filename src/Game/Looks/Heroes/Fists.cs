using Engine.Sculpting;
using static Game.Looks.Palette;

namespace Game.Looks.Heroes;

/// <summary>Fists too big for their arms, with smaller ones that wait to be thrown.</summary>
internal static class Fists
{
    public static void Hands(Sculpt s, int level) =>
        s.Sym(() =>
        {
            int step = Merit.Step(level);
            s.Bone("handL");
            s.At(.70f, .47f, .18f, 0, 12, 8, 1, () => Fist(s, step > 0 ? Cream : 0));
            s.Lump(Grape, .02f, .026f, .5f).Can(.60f, .58f, .10f, .13f, .05f, .125f, .03f, 20, 0, 42);
            if (step > 1)
                s.At(1.00f, .74f, .06f, 0, 20, -38, .56f, () => Fist(s, Cream));
            if (step > 2)
            {
                s.At(.68f, .93f, .02f, 0, 10, 4, .56f, () => Fist(s, Cream));
                s.At(1.03f, .36f, .06f, 0, 30, -95, .50f, () => Fist(s, Cream));
            }
            s.At(.615f, .565f, .11f, 20, 0, 42, 1, () => Merit.Crown(s, level, .16f, .075f));
        });

    /// <summary>A fist seen on its knuckles, which carry spikes unless their colour is 0.</summary>
    public static void Fist(Sculpt s, int spikes, int skin = Sky)
    {
        s.Lump(skin, .035f, .024f).Ball(0, 0, 0, .215f, .195f, .18f);
        // Fingers of their own clay keep the creases between them.
        for (int i = 0; i < 4; i++)
            s.Lump(skin, .01f, .018f).Ball(-.15f + i * .10f, .01f, .165f - MathF.Abs(i - 1.5f) * .018f, .060f, .115f, .075f);
        // The thumb lies across them, bent at its knuckle, and ends in a nail.
        s.Lump(skin, .03f, .02f)
            .Cone(-.21f, -.03f, .08f, .070f, -.14f, -.125f, .205f, .062f)
            .Cone(-.14f, -.125f, .205f, .060f, .03f, -.135f, .235f, .050f);
        s.Lump(Sun, .012f, .014f).Ball(.035f, -.128f, .268f, .034f, .030f, .016f);
        if (spikes == 0)
            return;
        for (int i = 0; i < 4; i++)
            s.Lump(spikes, .01f, .019f, .7f)
                .Cone(-.15f + i * .10f, .10f, .16f, .045f, -.19f + i * .127f, .27f - MathF.Abs(i - 1.5f) * .02f, .20f, .01f);
    }
}

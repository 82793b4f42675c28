/*
 * Draws a pair of hands that each hold a scythe. Hands works out the step once and passes it on
 * with the level: the step decides how many blades Scythe mounts, the level picks the metal of the
 * knob and the crown. Blade is modelled once from its own origin, then turned and shrunk into each
 * place.
 */
using Engine.Sculpting;
using static Game.Looks.Palette;

namespace Game.Looks.Heroes;

/// <summary>Bony fists around scythes that are made to be thrown. Each level adds a blade.</summary>
internal static class Scythes
{
    public static void Hands(Sculpt s, int level) =>
        s.Sym(() =>
        {
            int step = Merit.Step(level);
            s.Bone("foreL").Lump(Grape, .02f, .03f, .15f).Can(.60f, .55f, .11f, .15f, .075f, .10f, .03f, 25, 0, 48);
            s.Bone("handL").At(.70f, .47f, .20f, 0, 0, -14, 1, () => Scythe(s, level, step));
        });

    private static void Scythe(Sculpt s, int level, int step)
    {
        s.Lump(Chocolate, .01f, .024f, .4f).Cone(0, -.30f, 0, .042f, 0, .58f, 0, .042f);
        s.Lump(Palette.Bone, .04f, .025f).Ball(-.01f, 0, 0, .115f, .105f, .10f);
        s.Join(.015f);
        for (int i = 0; i < 3; i++)
            s.Cone(.07f, -.065f + i * .065f, .05f, .038f, -.04f, -.07f + i * .065f, .10f, .036f);
        s.At(0, .56f, 0, 0, 0, 0, 1, () => Blade(s));
        if (step > 0)
            s.At(0, .56f, 0, 0, 180, 0, .8f, () => Blade(s));
        // The two half turns together leave this blade pointing the same way as the first but
        // upside down, at the foot of the shaft.
        if (step > 1)
            s.At(0, -.28f, 0, 0, 0, 180, .7f, () => s.At(0, 0, 0, 0, 180, 0, 1, () => Blade(s)));
        if (step > 2)
            s.Lump(Ghost, .03f, .024f, .2f, .8f).Ball(0, .70f, 0, .085f).Cone(0, .72f, 0, .07f, .03f, .98f, 0, .012f);
        s.Lump(Merit.Trim(level, Gold), .01f, .02f, .8f, metal: .6f).Ball(0, .56f, 0, .088f);
        s.At(0, .17f, 0, 0, 0, 0, 1, () => Merit.Crown(s, level, .085f, .09f));
    }

    /// <summary>A crescent that leaves the local origin towards +X and droops at its tip.</summary>
    private static void Blade(Sculpt s)
    {
        // Keep trims the ball to a slab about .072 thick, the second ball hollows it from below,
        // and the last box takes away what lies left of x -.02.
        s.Lump(Ghost, .01f, .022f, .8f, .15f)
            .Ball(.16f, -.14f, 0, .40f, .32f, .2f)
            .Box(.16f, -.1f, 0, .6f, .6f, .036f, .01f, op: Op.Keep)
            .Ball(.10f, -.26f, 0, .40f, .31f, .4f, op: Op.Cut)
            .Box(-.30f, -.1f, 0, .28f, .6f, .3f, .01f, op: Op.Cut);
        s.Lump(Palette.Bone, .02f, .022f, .6f).Cone(-.03f, .04f, 0, .058f, .20f, .14f, 0, .045f);
    }
}

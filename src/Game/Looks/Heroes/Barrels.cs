/*
 * Builds a gun barrel from an iron can with a bore cut into its top, a trim ring near the mouth
 * and a dark disc inside.
 */
using Engine.Sculpting;
using static Game.Looks.Palette;

namespace Game.Looks.Heroes;

internal static class Barrels
{
    /// <summary>A gun barrel that leaves the local origin upwards, with a coloured ring around its mouth.</summary>
    public static void Tube(Sculpt s, float radius, float halfLength, int trim, bool isMetal = false)
    {
        // The can is centred on halfLength, so it runs from zero up to here.
        float muzzle = halfLength * 2;
        float cell = MathF.Min(radius / 5, .028f);
        s.Lump(Iron, .01f, cell, .7f, metal: .6f)
            .Can(0, halfLength, 0, radius * .84f, halfLength, radius, .025f)
            .Can(0, muzzle, 0, radius * .62f, .08f, radius * .62f, .01f, op: Op.Cut);
        s.Lump(trim, .01f, MathF.Min(cell, .02f), .5f, isMetal ? .7f : 0).Ring(0, muzzle - .02f, 0, radius * .93f, radius * .22f);
        // At .70 of the radius against .62 for the bore, the disc sinks its rim into the wall.
        s.Lump(Ink, 0, cell, .3f).Can(0, muzzle - .07f, 0, radius * .70f, .025f, radius * .70f, .005f);
    }
}

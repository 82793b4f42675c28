/*
 * Sculpts the foundry's props: crucible, anvil, cogwheel, furnace and spiked roller. Each method
 * stands alone, sets Thrift to 2 before its first shape and builds from the bulk to the details.
 * What is hot gets a glow as Lump's fifth argument. Teeth and spikes are placed by sine and cosine
 * around a centre. The level is not read.
 */
using Engine.Sculpting;
using static Game.Looks.Palette;

namespace Game.Looks.Rooms;

/// <summary>What burns and turns in the foundry.</summary>
internal static class FoundryThings
{
    /// <summary>A crucible full of molten gold.</summary>
    public static void Crucible(Sculpt s, int level)
    {
        s.Thrift = 2;
        s.Sym(() => s.Lump(Iron, .02f, .05f, .5f, metal: .4f).Cone(.40f, 0, .30f, .07f, .30f, .34f, .18f, .07f));
        // The third leg stands on the middle plane, so it is left out of the mirrored pair.
        s.Cone(0, 0, -.46f, .07f, 0, .34f, -.30f, .07f);
        // The bowl widens from .42 to .52 and reaches up to .89. The second can hollows it from
        // .66 upwards and so leaves a thick bottom.
        s.Lump(0x5D5173, .02f, .05f, .5f, metal: .4f)
            .Can(0, .55f, 0, .42f, .34f, .52f, .06f)
            .Can(0, .86f, 0, .42f, .2f, .42f, .03f, op: Op.Cut);
        s.Lump(Steel, .02f, .05f, .6f, metal: .5f).Ring(0, .86f, 0, .50f, .065f);
        // At .45 the gold is wider than the hollow's .42, so its edge is buried in the wall and
        // shows no gap. Its top at .81 stays below the rim.
        s.Lump(Orange, .04f, .06f, .4f, 1).Can(0, .76f, 0, .45f, .05f, .45f, .02f);
        s.Lump(Sun, .03f, .04f, .5f, 1).Ball(.14f, .82f, .08f, .13f, .08f, .13f).Ball(-.17f, .81f, -.06f, .10f, .06f, .10f);
    }

    /// <summary>An anvil on a stump, with a hammer left behind.</summary>
    public static void Anvil(Sculpt s, int level)
    {
        s.Thrift = 2;
        s.Lump(Chocolate, .02f, .05f).Can(0, .20f, 0, .40f, .20f, .36f, .04f);
        // Each block overlaps the one beneath: the foot ends at .57, the waist runs from .52 to
        // .72 and the top from .70 to .90. The cone is the horn.
        s.Lump(Steel, .05f, .045f, .7f, metal: .5f)
            .Box(0, .48f, 0, .24f, .09f, .18f, .03f)
            .Box(0, .62f, 0, .15f, .10f, .13f, .03f)
            .Box(-.04f, .80f, 0, .36f, .10f, .20f, .04f)
            .Cone(.28f, .82f, 0, .12f, .68f, .86f, 0, .03f);
        s.Lump(0xD98443, .01f, .035f).Cone(-.30f, .95f, .16f, .035f, .16f, .95f, -.04f, .035f);
        s.Lump(Gold, .02f, .035f, .7f, metal: .4f).Box(.18f, .98f, -.05f, .09f, .09f, .17f, .03f, 0, -24);
    }

    /// <summary>A cogwheel on a wall that faces +Z; its origin lies on the wall.</summary>
    public static void Cog(Sculpt s, int level)
    {
        s.Thrift = 2;
        s.Lump(0xC9784A, .02f, .05f, .6f, metal: .4f).Can(0, 1.02f, .10f, .44f, .07f, .44f, .03f, 90);
        for (int i = 0; i < 8; i++)
        {
            (float sine, float cosine) = MathF.SinCos(i * MathF.Tau / 8);
            // Sine goes to x and cosine to y, so tooth 0 points up and the next ones follow
            // towards +X. Turning each by -45 degrees a step keeps it pointing outwards. No Lump
            // is started, so the teeth belong to the wheel.
            s.Box(.48f * sine, 1.02f + .48f * cosine, .10f, .085f, .10f, .07f, .03f, 0, 0, -i * 45f);
        }
        s.Lump(Iron, .02f, .04f, .6f, metal: .4f).Can(0, 1.02f, .18f, .20f, .05f, .20f, .03f, 90);
        s.Lump(Sun, .02f, .035f, .6f, .8f).Ball(0, 1.02f, .23f, .10f, .10f, .05f);
    }

    /// <summary>The mouth of a furnace in a wall that faces +Z; its origin lies on the wall.</summary>
    public static void Furnace(Sculpt s, int level)
    {
        s.Thrift = 2;
        s.Lump(Iron, .02f, .05f, .5f, metal: .4f)
            .Box(0, .42f, .06f, .56f, .42f, .12f, .05f)
            .Can(0, .84f, .06f, .56f, .12f, .56f, .05f, 90);
        // The glowing mouth has the outline of the iron surround, only smaller, and stands .02 in
        // front of it, at z .20 against .18. Otherwise the iron would hide it.
        s.Lump(Orange, .02f, .05f, .3f, 1)
            .Box(0, .44f, .10f, .36f, .30f, .10f, .03f)
            .Can(0, .74f, .10f, .36f, .10f, .36f, .03f, 90);
        s.Lump(Sun, .04f, .045f, .3f, 1).Ball(0, .36f, .20f, .22f, .20f, .05f).Ball(.14f, .50f, .20f, .10f, .20f, .04f);
        // Three bars at x -.24, 0 and .24, far enough forward to stand before the fire.
        for (int i = 0; i < 3; i++)
            s.Lump(0x3A4368, .01f, .04f, .5f, metal: .4f).Can((i - 1) * .24f, .54f, .24f, .035f, .46f, .035f, .01f);
    }

    /// <summary>Rolls sideways on rails: a drum with spikes, its axle along Z.</summary>
    public static void SpikedRoller(Sculpt s, int level)
    {
        s.Thrift = 2;
        s.Lump(Iron, .02f, .05f, .6f, metal: .5f).Ball(0, .52f, 0, .50f, .50f, .62f);
        s.Lump(Gold, .02f, .05f, .7f, metal: .3f).Ball(0, .52f, 0, .20f, .20f, .74f);
        // Three rings of eight spikes. The outer rings are turned by half a step, 22.5 degrees
        // back and forth, which makes them line up with each other and fall between the spikes of
        // the middle ring.
        for (int ring = -1; ring <= 1; ring++)
        for (int i = 0; i < 8; i++)
        {
            (float sine, float cosine) = MathF.SinCos((i + ring * .5f) * MathF.Tau / 8);
            // The drum narrows towards its ends: at z .30 its radius is about .44. Spikes there
            // start at .40 and in the middle at .48, so each foot is sunk in the iron.
            float wide = ring == 0 ? .48f : .40f;
            s.Lump(Coral, .01f, .04f, .6f)
                .Cone(
                    sine * wide,
                    .52f + cosine * wide,
                    ring * .30f,
                    .10f,
                    sine * (wide + .26f),
                    .52f + cosine * (wide + .26f),
                    ring * .34f,
                    .015f
                );
        }
    }
}

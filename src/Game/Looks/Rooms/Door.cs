/*
 * Sculpts a gate as two objects: a frame that stands still and a leaf that swings in it. Both take
 * their outline from Half and ArchY, upright sides below and a half circle above. The leaf is
 * modelled from its hinge towards +X, so it belongs at HingeX in the frame's space.
 */
using Engine.Sculpting;
using static Game.Looks.Palette;

namespace Game.Looks.Rooms;

/// <summary>A gate as wide as one wall piece and higher than the wall: heroes with horns walk through.</summary>
internal static class Door
{
    /// <summary>Where the leaf hangs, seen from the frame's origin.</summary>
    public const float HingeX = -.76f;

    /// <summary>
    /// Half the clear width. HingeX repeats it with a minus sign, so the two must change together.
    /// </summary>
    private const float Half = .76f;
    private const float ArchY = 1.22f;

    public static void Frame(Sculpt s, int level)
    {
        // The solid arch comes first, then the opening is cut from it. The cutting box runs from
        // -.2 up to ArchY, past the floor, so no sill is left.
        s.Lump(Gold, .02f, .055f, .7f, metal: .3f)
            .Box(0, ArchY / 2, 0, .97f, ArchY / 2, .24f, .06f)
            .Can(0, ArchY, 0, .97f, .24f, .97f, .06f, 90)
            .Box(0, ArchY / 2 - .1f, 0, Half, ArchY / 2 + .1f, .6f, .01f, op: Op.Cut)
            .Can(0, ArchY, 0, Half, .6f, Half, .01f, 90, op: Op.Cut);
        s.Lump(Orange, .02f, .04f, .7f, metal: .2f).Box(0, 2.08f, .04f, .16f, .18f, .27f, .06f);
        s.Lump(Teal, 0, .05f, 1, .25f, flat: true).Ball(0, 2.09f, .30f, .075f, .095f, .05f);
        Masonry.Jamb(s);
        s.Sym(() => s.Lump(Orange, .02f, .045f, .7f, metal: .2f).Box(.865f, .12f, 0, .135f, .12f, .28f, .05f));
    }

    /// <summary>Hinged at its origin, so that turning the object opens it.</summary>
    public static void Leaf(Sculpt s, int level)
    {
        // The leaf is 1.5 wide and hung at -.76 ends at .74, which leaves .02 free before the far
        // side.
        const float half = Half - .01f;
        s.Lump(Chocolate, .01f, .05f)
            .Box(half, ArchY / 2, 0, half, ArchY / 2, .07f, .02f)
            .Can(half, ArchY, 0, half, .07f, half, .02f, 90);
        Lump wood = s.Last;
        // Planks .27 wide every .3, leaving dark wood between them.
        for (int i = 0; i < 5; i++)
            s.Decal(wood, i % 2 == 0 ? 0xB5683F : 0xA65C38, .02f, .034f).Box(half + (i - 2) * .3f, 1, 0, .135f, 1.2f, .3f, .03f);
        foreach (float y in (float[])[.42f, 1.22f])
        {
            s.Lump(Iron, .01f, .04f, .6f, metal: .6f).Box(half, y, 0, half, .055f, .115f, .03f);
            for (int i = -2; i <= 2; i++)
                s.Lump(Steel, 0, .025f, .7f, metal: .6f).Ball(half + i * .3f, y, .115f, .035f, .035f, .025f);
        }
        s.Lump(Sun, .01f, .03f, .9f, metal: .5f).Ring(half * 1.66f, .80f, .13f, .095f, .032f, 90);
        s.Lump(Gold, .01f, .03f, .9f, metal: .5f).Ball(half * 1.66f, .90f, .11f, .05f);
    }
}

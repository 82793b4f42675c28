/*
 * Sculpts a toadstool with arms, feet and tusks. Shape lays out the joints, then makes the stem
 * and the cap as separate lumps and keeps both: the table of spots is laid on the cap, the mouth
 * and cheeks on the stem. Pieces inside Sym are given for the left side only and come out on both.
 */
using Engine.Sculpting;
using static Game.Looks.Palette;

namespace Game.Looks.Creatures;

/// <summary>A grumpy toadstool. The cap leans back, or the battle camera would see nothing but cap.</summary>
internal static class Mushroom
{
    /// <summary>
    /// Centres and radii in the model's own space, not relative to the cap. If the cap is moved or
    /// tilted, these have to follow, or the spots miss its surface.
    /// </summary>
    private static readonly (float X, float Y, float Z, float Radius)[] s_spots =
    [
        (.06f, 1.32f, .16f, .15f),
        (-.33f, 1.20f, .20f, .10f),
        (.38f, 1.15f, .20f, .085f),
        (.28f, 1.27f, -.12f, .11f),
        (-.22f, 1.33f, -.08f, .10f),
        (-.52f, .98f, -.1f, .11f),
        (.55f, .96f, -.12f, .1f),
        (0, 1.2f, -.48f, .14f),
    ];

    public static void Shape(Sculpt s, int level)
    {
        // Positions are measured from the model's origin, not from the parent joint. A parent
        // comes before its children.
        s.Joint("hips", "root", 0, .16f, 0).Joint("torso", "hips", 0, .3f, 0).Joint("head", "torso", 0, .76f, -.05f);
        s.Joint("eyes", "torso", 0, .69f, .27f);
        s.Sym(() =>
            s.Joint("armL", "torso", .3f, .48f, .03f)
                .Joint("legL", "hips", .16f, .16f, 0)
                .Joint("footL", "legL", .16f, .08f, .03f)
        );

        s.Bone("torso").Lump(Cream, .08f, .04f).Ball(0, .52f, 0, .37f, .42f, .34f).Ball(0, .24f, 0, .33f, .19f, .30f);
        Lump stem = s.Last;
        s.Blush(0xE8C9A0, 0, .05f, 0, .4f, .15f, .4f, .2f);
        // The box cuts off the underside of the ball. It has the same tilt of -26, so the brim
        // leans back with the cap.
        s.Bone("head")
            .Lump(Coral, .06f, .042f, .6f)
            .Ball(0, .98f, -.17f, .56f, .42f, .52f, -26)
            .Box(0, .575f, .03f, .9f, .30f, .9f, .02f, -26, op: Op.Cut);
        Lump cap = s.Last;
        foreach ((float x, float y, float z, float radius) in s_spots)
            s.Decal(cap, Cream, .014f, .02f).Ball(x, y, z, radius);

        s.Bone("eyes");
        s.Eye(.145f, .69f, .27f, .145f, Rose, -.1f, .02f, Chocolate, .18f, 20);
        s.Eye(-.145f, .69f, .27f, .145f, Rose, .1f, .02f, Chocolate, .18f, -20);
        // The wider second ball cuts away the lower part of the first. What stays is an arch,
        // about .395 to .47 high in the middle, with its ends hanging at .40: a sulky mouth.
        s.Bone("torso")
            .Decal(stem, Ink, .007f, .015f)
            .Ball(0, .40f, .34f, .15f, .07f, .2f)
            .Ball(0, .335f, .34f, .19f, .06f, .4f, op: Op.Cut);
        s.Sym(() =>
        {
            s.Lump(White, 0, .012f, .7f).Cone(.075f, .425f, .33f, .03f, .08f, .335f, .36f, .008f);
            s.Decal(stem, Pink, .006f, .02f).Ball(.25f, .47f, .25f, .06f, .045f, .12f);
            s.Bone("footL").Lump(Chocolate, .03f, .03f).Ball(.16f, .07f, .06f, .14f, .08f, .19f);
            s.Bone("armL").Lump(Cream, .03f, .03f).Cone(.32f, .48f, .03f, .06f, .50f, .36f, .14f, .10f);
        });
    }
}

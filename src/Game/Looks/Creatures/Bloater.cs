/*
 * Builds one big belly ball that also serves as the face: the eyes hang from the torso, while the
 * head bone carries only the cap and wick on top. Joints come first, then the belly, whose lump is
 * kept for the mouth, then the blisters, the face and the limbs.
 */
using Engine.Sculpting;
using static Game.Looks.Palette;

namespace Game.Looks.Creatures;

/// <summary>Full to bursting, and looks as if it knew. The wick on its head glows.</summary>
internal static class Bloater
{
    /// <summary>
    /// Each centre lies close to the skin of the belly ball, which sits at .74 with radii .64, .62
    /// and .58, so part of each blister sticks out. Moved well inwards, one would disappear.
    /// </summary>
    private static readonly (float X, float Y, float Z, float Radius)[] s_blisters =
    [
        (.50f, .80f, .28f, .12f),
        (-.52f, .60f, .26f, .10f),
        (-.42f, 1.05f, -.1f, .13f),
        (.30f, 1.15f, -.2f, .1f),
        (.1f, .7f, -.6f, .14f),
        (.34f, .36f, .38f, .08f),
    ];

    public static void Shape(Sculpt s, int level)
    {
        s.Joint("hips", "root", 0, .18f, 0).Joint("torso", "hips", 0, .4f, 0).Joint("head", "torso", 0, 1.1f, 0);
        s.Joint("eyes", "torso", 0, .95f, .4f).Joint("jaw", "torso", 0, .7f, .4f);
        s.Sym(() =>
            s.Joint("armL", "torso", .58f, .72f, .1f).Joint("legL", "hips", .2f, .2f, 0).Joint("footL", "legL", .2f, .08f, .03f)
        );

        s.Bone("torso").Lump(Rose, .08f, .05f, .7f).Ball(0, .74f, 0, .64f, .62f, .58f);
        Lump belly = s.Last;
        s.Blush(Pink, 0, .5f, .45f, .42f, .35f, .3f, .2f);
        s.Blush(Orange, 0, 1.35f, 0, .4f, .25f, .4f, .2f);
        foreach ((float x, float y, float z, float radius) in s_blisters)
            s.Lump(Sun, .01f, .03f, .9f, .35f).Ball(x, y, z, radius);
        s.Decal(belly, Ink, .008f, .02f).Ball(0, .62f, .55f, .15f, .1f, .2f);
        s.Lump(White, 0, .016f, .7f).Box(.05f, .69f, .555f, .04f, .045f, .02f, .01f);
        s.Bone("eyes");
        s.Eye(.21f, .98f, .42f, .15f, Orange, .15f, .1f, 0xC22E62, .2f, -14);
        s.Eye(-.21f, .98f, .42f, .19f, Orange, -.15f, .1f, 0xC22E62, .14f, 14);
        // The belly ends at .74 + .62 = 1.36, which is where the cap is centred.
        s.Bone("head").Lump(0xC22E62, .03f, .03f).Can(0, 1.36f, 0, .15f, .06f, .1f);
        s.Lump(Cream, .01f, .022f).Bend(new(0, 1.38f, 0), new(.02f, 1.56f, 0), new(.14f, 1.6f, .02f), .035f, .03f, 4);
        s.Lump(Sun, 0, .022f, .6f, 1).Ball(.16f, 1.62f, .02f, .085f);
        s.Sym(() =>
        {
            s.Bone("armL").Lump(Rose, .03f, .035f).Cone(.56f, .72f, .12f, .09f, .74f, .62f, .2f, .075f);
            s.Bone("footL").Lump(0xC22E62, .04f, .035f).Ball(.2f, .08f, .06f, .16f, .09f, .2f);
        });
    }
}

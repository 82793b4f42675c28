/*
 * Sculpts a four-legged ram with curled wool and large horns. Shape lays out the joints first, the
 * legs in a loop that numbers them, then builds wool, head, horns, eyes, legs and tail on them. A
 * second loop finds the leg joints again by the same names and the same formula for z. The level
 * changes nothing.
 */
using Engine.Sculpting;
using static Game.Looks.Palette;

namespace Game.Looks.Creatures;

/// <summary>Mostly horns. It lowers them, paws the ground, and then it is too late to discuss.</summary>
internal static class Ram
{
    public static void Shape(Sculpt s, int level)
    {
        s.Joint("hips", "root", 0, .42f, -.15f).Joint("torso", "hips", 0, .55f, 0).Joint("head", "torso", 0, .78f, .36f);
        s.Joint("eyes", "head", 0, .92f, .6f);
        for (int i = 0; i < 2; i++)
        {
            // The front pair stands at z .26, the back pair at -.30. The loop that builds the legs
            // repeats this formula, so change both.
            float z = .26f - i * .56f;
            s.Sym(() => s.Joint($"leg{i}L", "hips", .24f, .36f, z).Joint($"foot{i}L", $"leg{i}L", .25f, .08f, z));
        }

        // Wool in curls, so that its outline differs from every smooth creature's.
        s.Bone("torso").Lump(Blue, .05f, .048f).Ball(0, .64f, -.12f, .44f, .38f, .52f);
        for (int i = 0; i < 6; i++)
        {
            // Two rows of three: i from 0 to 2 gives the lower row at z .24, -.08 and -.40, i from
            // 3 to 5 the upper one, nearer the middle and .04 further back. Sym makes twelve curls
            // of them.
            float z = .24f - i % 3 * .32f;
            s.Sym(() => s.Ball(i < 3 ? .34f : .15f, i < 3 ? .68f : .93f, z - (i < 3 ? 0 : .04f), .19f));
        }
        s.Blush(Sky, 0, 1.1f, -.1f, .4f, .2f, .5f, .15f);
        s.Bone("head").Lump(Grape, .05f, .04f).Ball(0, .84f, .46f, .31f, .29f, .29f).Ball(0, .70f, .68f, .21f, .17f, .18f);
        Lump face = s.Last;
        s.Blush(Pink, 0, .66f, .86f, .16f, .12f, .1f, .08f);
        s.Sym(() =>
        {
            s.Decal(face, Ink, .008f, .015f).Ball(.07f, .74f, .85f, .035f, .03f, .06f);
            // The cone starts at the point and thickness where the bend ends, .06 at (.78, .74,
            // .56), so no step shows between horn and tip.
            s.Lump(Cream, .02f, .036f, .6f)
                .Bend(new(.2f, 1.02f, .42f), new(.95f, 1.34f, .16f), new(.78f, .74f, .56f), .15f, .06f, 6)
                .Cone(.78f, .74f, .56f, .06f, .62f, .80f, .82f, .02f);
        });
        s.Bone("eyes");
        s.Eye(.14f, .93f, .65f, .125f, Coral, -.1f, 0, 0x4A2F90, .3f, 26);
        s.Eye(-.14f, .93f, .65f, .125f, Coral, .1f, 0, 0x4A2F90, .3f, -26);
        for (int i = 0; i < 2; i++)
        {
            float z = .26f - i * .56f;
            s.Sym(() =>
            {
                s.Bone($"leg{i}L").Lump(Grape, .02f, .036f).Cone(.24f, .42f, z, .1f, .25f, .14f, z, .085f);
                s.Bone($"foot{i}L").Lump(Ink, .02f, .03f, .7f).Can(.25f, .08f, z + .01f, .12f, .08f, .1f);
            });
        }
        s.Bone("hips").Lump(Sky, .03f, .04f).Ball(0, .78f, -.66f, .15f);
    }
}

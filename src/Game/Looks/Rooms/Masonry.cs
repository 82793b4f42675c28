using Engine.Sculpting;

namespace Game.Looks.Rooms;

/// <summary>
/// Floors and walls, made of pieces 2 wide that repeat. Each stands where it belongs over its own origin,
/// so that a wall and its top share one place.
/// </summary>
internal static class Masonry
{
    public const float Width = 2;
    public const float WallHeight = 1.64f;
    private const int TopStone = 0x6F58C2;
    private static readonly int[] s_slabs = [0x7A6BC4, 0x7263BB, 0x8476CE];
    private static readonly int[] s_bricks = [0xB59BF0, 0xA78CE8, 0xC2ABF7];

    /// <summary>Slabs with their top at height 0. The variants differ in how they are cut and tinted.</summary>
    public static Action<Sculpt, int> Floor(int variant) =>
        (s, _) =>
        {
            // Seen only between the slabs, which hide its rim.
            s.Lump(0x4A3D8C, .01f, .08f).Box(0, -.16f, 0, .96f, .08f, .96f, .01f);
            (float X, float Z, float HalfX, float HalfZ)[] slabs = variant switch
            {
                0 => [(-.5f, -.5f, .5f, .5f), (.5f, -.5f, .5f, .5f), (-.5f, .5f, .5f, .5f), (.5f, .5f, .5f, .5f)],
                1 => [(0, -.5f, 1, .5f), (-.5f, .5f, .5f, .5f), (.5f, .5f, .5f, .5f)],
                _ => [(-.5f, 0, .5f, 1), (.5f, -.5f, .5f, .5f), (.5f, .5f, .5f, .5f)],
            };
            for (int i = 0; i < slabs.Length; i++)
            {
                (float x, float z, float halfX, float halfZ) = slabs[i];
                float sunk = (i + variant) % 3 * .012f;
                s.Lump(s_slabs[(i * 2 + variant) % 3], .01f, .06f, .25f)
                    .Box(x, -.12f - sunk, z, halfX - .018f, .12f, halfZ - .018f, .05f);
            }
        };

    /// <summary>Every other row stands out by half a brick at one end and back at the other, so that neighbours interlock.</summary>
    public static void Wall(Sculpt s, int level)
    {
        float[][] rows =
        [
            [.62f, .50f, .46f, .42f],
            [.44f, .60f, .42f, .54f],
            [.50f, .42f, .64f, .44f],
            [.58f, .46f, .54f, .42f],
        ];
        for (int row = 0; row < rows.Length; row++)
        {
            float x = -Width / 2 + row % 2 * .24f;
            for (int i = 0; i < rows[row].Length; i++)
            {
                float length = rows[row][i];
                float depth = .16f + (i * 2 + row) % 3 * .014f;
                s.Lump(s_bricks[(i + row * 2) % 3], .01f, .07f, .2f)
                    .Box(x + length / 2, .205f + row * .41f, 0, length / 2 - .012f, .195f, depth, .06f);
                x += length;
            }
        }
    }

    /// <summary>Fills the gaps that a wall's rows leave beside a door on their right.</summary>
    public static void Jamb(Sculpt s)
    {
        for (int row = 1; row < 4; row += 2)
            s.Lump(s_bricks[row / 2], .01f, .06f, .2f).Box(1.09f, .205f + row * .41f, 0, .14f, .195f, .17f, .06f);
    }

    public static void WallTop(Sculpt s, int level)
    {
        for (int i = 0; i < 2; i++)
            s.Lump(TopStone, .01f, .07f).Box(i - .5f, WallHeight + .10f, 0, .485f, .10f, .24f, .06f);
    }

    /// <summary>Fills the place where two walls meet and hides the ends of their rows.</summary>
    public static void Corner(Sculpt s, int level)
    {
        for (int row = 0; row < 4; row++)
        {
            float half = row % 2 == 0 ? .33f : .29f;
            s.Lump(s_bricks[row % 3], .01f, .07f, .2f).Box(0, .215f + row * .43f, 0, half, .205f, half, .07f);
        }
        s.Lump(TopStone, .01f, .07f).Box(0, 1.84f, 0, .38f, .13f, .38f, .07f);
        s.Lump(0x8872DA, .01f, .06f).Ball(0, 2.02f, 0, .17f, .13f, .17f);
    }

    public static void Pillar(Sculpt s, int level)
    {
        s.Lump(TopStone, .01f, .06f).Box(0, .11f, 0, .38f, .11f, .38f, .06f);
        s.Lump(s_bricks[0], .02f, .05f, .2f).Can(0, .62f, 0, .28f, .41f, .27f, .05f);
        s.Lump(s_bricks[2], .02f, .05f, .2f).Can(0, 1.40f, 0, .265f, .38f, .25f, .05f);
        s.Lump(Palette.Gold, .01f, .035f, .7f, metal: .3f).Ring(0, 1.02f, 0, .26f, .055f);
        s.Lump(TopStone, .01f, .06f).Can(0, 1.84f, 0, .26f, .08f, .36f, .03f).Box(0, 1.98f, 0, .38f, .08f, .38f, .05f);
    }
}

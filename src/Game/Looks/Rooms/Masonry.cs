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

    /// <summary>There are hundreds of them; nobody looks at the edge of one.</summary>
    private const float Thrift = 4;

    public static IEnumerable<Sculpture> PiecesOf(Stone stone) =>
        [
            .. Enumerable.Range(0, 3).Select(i => new Sculpture($"{stone.Prefix}floor-{i + 1}", Floor(stone, i))),
            new(stone.Prefix + "wall", (s, _) => Wall(s, stone)),
            new(stone.Prefix + "wall-top", (s, _) => WallTop(s, stone)),
            new(stone.Prefix + "wall-corner", (s, _) => Corner(s, stone)),
            new(stone.Prefix + "curb", (s, _) => Curb(s, stone)),
            new(stone.Prefix + "pillar", (s, _) => Pillar(s, stone)),
            new(stone.Prefix + "emblem", Litter.Emblem(stone)),
            new(stone.Prefix + "stump", (s, _) => Stump(s, stone)),
        ];

    /// <summary>Slabs with their top at height 0. The variants differ in how they are cut and tinted.</summary>
    private static Action<Sculpt, int> Floor(Stone stone, int variant) =>
        (s, _) =>
        {
            s.Thrift = Thrift;
            // Seen only between the slabs, whose lower halves it swallows. It meets its neighbours, or the abyss shines through.
            s.Lump(stone.Joint, .01f, .3f).Box(0, -.16f, 0, 1.01f, .08f, 1.01f, .01f);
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
                s.Lump(stone.Slabs[(i * 2 + variant) % 3], .01f, .1f, .25f, flat: true)
                    .Box(x, -.12f - sunk, z, halfX - .018f, .12f, halfZ - .018f, .05f);
            }
        };

    /// <summary>Every other row stands out by half a brick at one end and back at the other, so that neighbours interlock.</summary>
    private static void Wall(Sculpt s, Stone stone)
    {
        float[][] rows =
        [
            [.62f, .50f, .46f, .42f],
            [.44f, .60f, .42f, .54f],
            [.50f, .42f, .64f, .44f],
            [.58f, .46f, .54f, .42f],
        ];
        s.Thrift = Thrift;
        for (int row = 0; row < rows.Length; row++)
        {
            float x = -Width / 2 + row % 2 * .24f;
            for (int i = 0; i < rows[row].Length; i++)
            {
                float length = rows[row][i];
                float depth = .16f + (i * 2 + row) % 3 * .014f;
                s.Lump(stone.Bricks[(i + row * 2) % 3], .01f, .12f, .2f)
                    .Box(x + length / 2, .205f + row * .41f, 0, length / 2 - .012f, .195f, depth, .06f);
                x += length;
            }
        }
    }

    /// <summary>Fills the gaps that a wall's rows leave beside a door on their right.</summary>
    public static void Jamb(Sculpt s)
    {
        for (int row = 1; row < 4; row += 2)
            s.Lump(Stone.Keep.Bricks[row / 2], .01f, .06f, .2f).Box(1.09f, .205f + row * .41f, 0, .14f, .195f, .17f, .06f);
    }

    private static void WallTop(Sculpt s, Stone stone)
    {
        s.Thrift = Thrift;
        for (int i = 0; i < 2; i++)
            s.Lump(stone.Top, .01f, .13f).Box(i - .5f, WallHeight + .10f, 0, .485f, .10f, .24f, .06f);
    }

    /// <summary>Stands where a wall would hide what happens behind it.</summary>
    private static void Curb(Sculpt s, Stone stone)
    {
        s.Thrift = Thrift;
        for (int i = 0; i < 3; i++)
            s.Lump(i % 2 == 0 ? stone.Top : stone.Knob, .01f, .13f, flat: true)
                .Box((i - 1) * .667f, .07f, 0, .32f, .13f, .2f, .06f);
    }

    /// <summary>Fills the place where two walls meet and hides the ends of their rows.</summary>
    private static void Corner(Sculpt s, Stone stone)
    {
        s.Thrift = Thrift;
        for (int row = 0; row < 4; row++)
        {
            float half = row % 2 == 0 ? .33f : .29f;
            s.Lump(stone.Bricks[row % 3], .01f, .07f, .2f).Box(0, .215f + row * .43f, 0, half, .205f, half, .07f);
        }
        s.Lump(stone.Top, .01f, .13f).Box(0, 1.84f, 0, .38f, .13f, .38f, .07f);
        s.Lump(stone.Knob, .01f, .06f).Ball(0, 2.02f, 0, .17f, .13f, .17f);
    }

    private static void Pillar(Sculpt s, Stone stone)
    {
        s.Lump(stone.Top, .01f, .06f).Box(0, .11f, 0, .38f, .11f, .38f, .06f);
        s.Lump(stone.Bricks[0], .02f, .05f, .2f).Can(0, .62f, 0, .28f, .41f, .27f, .05f);
        s.Lump(stone.Bricks[2], .02f, .05f, .2f).Can(0, 1.40f, 0, .265f, .38f, .25f, .05f);
        s.Lump(Palette.Gold, .01f, .035f, .7f, metal: .3f).Ring(0, 1.02f, 0, .26f, .055f);
        s.Lump(stone.Top, .01f, .06f).Can(0, 1.84f, 0, .26f, .08f, .36f, .03f).Box(0, 1.98f, 0, .38f, .08f, .38f, .05f);
    }

    /// <summary>A short pillar that one can look over.</summary>
    private static void Stump(Sculpt s, Stone stone)
    {
        s.Thrift = 2;
        s.Lump(stone.Top, .01f, .08f).Box(0, .10f, 0, .46f, .10f, .46f, .05f);
        s.Lump(stone.Bricks[0], .02f, .07f, .2f).Can(0, .46f, 0, .30f, .30f, .28f, .04f);
        s.Lump(Palette.Gold, .01f, .05f, .7f, metal: .3f).Ring(0, .44f, 0, .30f, .05f);
        s.Lump(stone.Top, .01f, .08f).Box(0, .84f, 0, .44f, .10f, .44f, .05f);
        s.Lump(stone.Knob, .01f, .08f).Box(0, .99f, 0, .30f, .06f, .30f, .04f);
    }
}

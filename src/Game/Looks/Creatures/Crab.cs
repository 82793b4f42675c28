/*
 * Builds a flat body on six legs, puts a chest on its back through Chest and gives it two claws
 * through Claw. Both helpers model around a local origin, and At moves, turns and scales the
 * result into place, so one claw shape serves for the large and the small hand. The arms are
 * written out for each side, since they differ; the legs go through Sym.
 */
using Engine.Sculpting;
using static Game.Looks.Palette;

namespace Game.Looks.Creatures;

/// <summary>A boss who wears a treasure chest for a shell and has one claw too large for any door.</summary>
internal static class Crab
{
    public static void Shape(Sculpt s, int level)
    {
        s.Joint("hips", "root", 0, .4f, 0).Joint("torso", "hips", 0, .55f, 0).Joint("head", "torso", 0, .7f, .4f);
        s.Joint("eyes", "head", 0, 1.0f, .6f);
        s.Joint("armR", "torso", -.62f, .6f, .3f)
            .Joint("foreR", "armR", -.95f, .75f, .5f)
            .Joint("handR", "foreR", -1.05f, .9f, .7f);
        s.Joint("armL", "torso", .62f, .55f, .3f).Joint("foreL", "armL", .85f, .6f, .5f).Joint("handL", "foreL", .85f, .6f, .7f);
        for (int i = 0; i < 3; i++)
        {
            // Gives .2, -.14 and -.48; the second loop works out the same three, then spreads the
            // feet to 1.5 times as far: .3, -.21 and -.72.
            float z = .2f - i * .34f;
            s.Sym(() => s.Joint($"leg{i}L", "hips", .56f, .42f, z).Joint($"foot{i}L", $"leg{i}L", 1.0f, .3f, z));
        }

        s.Bone("torso").Lump(Coral, .08f, .05f, .6f).Ball(0, .54f, .08f, .78f, .34f, .58f);
        // Taken before Chest runs, since that starts lumps of its own and the mouth belongs on the
        // body.
        Lump body = s.Last;
        s.Blush(Sun, 0, .4f, .6f, .5f, .15f, .2f, .12f);
        Chest(s);
        s.Bone("head").Decal(body, Ink, .01f, .024f).Ball(0, .50f, .66f, .22f, .08f, .3f);
        s.Lump(White, 0, .026f, .7f)
            .Cone(.09f, .56f, .62f, .045f, .09f, .46f, .66f, .02f)
            .Cone(-.09f, .56f, .62f, .045f, -.09f, .46f, .66f, .02f);
        s.Sym(() => s.Lump(Coral, .02f, .034f).Cone(.22f, .66f, .5f, .075f, .26f, .94f, .62f, .065f));
        s.Bone("eyes");
        s.Eye(.27f, 1.05f, .66f, .18f, Teal, -.1f, 0, Rose, .3f, 20);
        s.Eye(-.27f, 1.05f, .66f, .15f, Teal, .1f, 0, Rose, .3f, -20);

        s.Bone("armR").Lump(Coral, .03f, .042f).Cone(-.60f, .56f, .3f, .14f, -.95f, .72f, .5f, .13f);
        // Scale 1.2 against .6 for the other hand gives the palm a radius of .41 here and .20
        // there.
        s.At(-1.05f, .92f, .66f, 0, 10, 10, 1.2f, () => Claw(s, "handR"));
        s.Bone("armL").Lump(Coral, .03f, .042f).Cone(.60f, .52f, .3f, .1f, .84f, .56f, .5f, .09f);
        s.At(.86f, .60f, .66f, 0, -10, -6, .6f, () => Claw(s, "handL"));
        for (int i = 0; i < 3; i++)
        {
            float z = .2f - i * .34f;
            s.Sym(() =>
                s.Bone($"leg{i}L")
                    .Lump(Rose, .02f, .042f, .5f)
                    .Cone(.54f, .42f, z, .1f, .98f, .58f, z * 1.3f, .085f)
                    .Bone($"foot{i}L")
                    .Cone(.98f, .58f, z * 1.3f, .085f, 1.18f, .04f, z * 1.5f, .035f)
            );
        }
    }

    private static void Claw(Sculpt s, string bone)
    {
        s.Bone(bone).Lump(Coral, .05f, .045f, .6f).Ball(0, 0, 0, .34f, .32f, .24f);
        s.Bend(new(-.14f, .18f, .04f), new(-.36f, .62f, .1f), new(.02f, .74f, .16f), .19f, .03f, 5);
        s.Bend(new(.18f, .14f, .04f), new(.36f, .40f, .1f), new(.16f, .56f, .16f), .14f, .03f, 4);
        s.Blush(Sun, 0, .7f, .1f, .3f, .2f, .3f, .14f);
    }

    private static void Chest(Sculpt s)
    {
        s.Bone("torso");
        s.At(
            0,
            .98f,
            -.22f,
            -10,
            0,
            0,
            1,
            () =>
            {
                s.Lump(Chocolate, .02f, .045f).Box(0, 0, 0, .52f, .22f, .38f, .04f);
                // A cylinder lying on its side, cut off below -.14 + .34 = .20, makes the round
                // lid; it dips .02 into the box, whose top is .22, so no gap shows.
                s.Lump(0xA65C3E, .02f, .045f)
                    .Can(0, .22f, 0, .38f, .52f, .38f, .03f, 0, 0, 90)
                    .Box(0, -.14f, 0, 1, .34f, 1, .01f, op: Op.Cut);
                s.Lump(Gold, .01f, .034f, .9f, .1f, .7f)
                    .Box(.34f, .02f, 0, .05f, .25f, .41f, .02f)
                    .Box(-.34f, .02f, 0, .05f, .25f, .41f, .02f);
                s.Box(0, .2f, .38f, .1f, .12f, .05f, .03f);
            }
        );
    }
}

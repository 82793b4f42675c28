/*
 * Builds a head and a lower jaw as two bodies on their own bones, so that they can move apart.
 * Each is a ball with a box cut from the side facing the other, and the teeth are then set along
 * both edges in one loop. Joints are made before the shapes that hang on them.
 */
using Engine.Sculpting;
using static Game.Looks.Palette;

namespace Game.Looks.Creatures;

/// <summary>A mouth on two legs. There is little room for anything else.</summary>
internal static class Biter
{
    private const int Teeth = 5;

    public static void Shape(Sculpt s, int level)
    {
        s.Joint("hips", "root", 0, .3f, 0).Joint("torso", "hips", 0, .4f, 0).Joint("head", "torso", 0, .62f, -.2f);
        s.Joint("jaw", "torso", 0, .6f, -.25f).Joint("eyes", "head", 0, 1.1f, .05f);
        s.Sym(() => s.Joint("legL", "hips", .2f, .32f, 0).Joint("footL", "legL", .22f, .1f, .02f));

        s.Bone("head").Lump(Orange, .05f, .042f).Ball(0, .78f, -.02f, .52f, .42f, .48f);
        s.Sym(() => s.Ball(.21f, 1.08f, .04f, .19f, .2f, .18f));
        s.Box(0, .42f, .12f, .8f, .32f, .8f, .02f, -14, op: Op.Cut);
        // Held for the patch on the back of the head, which is drawn after many other lumps.
        Lump skull = s.Last;
        s.Blush(Coral, 0, 1.15f, -.35f, .5f, .3f, .25f, .2f);
        s.Bone("jaw").Lump(Rose, .03f, .045f).Ball(0, .60f, -.02f, .43f, .28f, .38f);
        s.Lump(Orange, .05f, .042f).Ball(0, .47f, .03f, .5f, .27f, .47f).Box(0, .86f, .1f, .8f, .32f, .8f, .02f, 4, op: Op.Cut);
        s.Blush(Cream, 0, .3f, .3f, .35f, .2f, .3f, .15f);
        s.Lump(Coral, .03f, .035f, .7f).Ball(0, .56f, .2f, .2f, .07f, .26f);
        for (int i = 0; i < Teeth; i++)
        {
            // Spreads the teeth evenly about the middle: -1, -.5, 0, .5 and 1 radians for five.
            // The 2f keeps an even count centred too.
            float angle = (i - (Teeth - 1) / 2f) * .5f;
            (float sin, float cos) = MathF.SinCos(angle);
            float size = i % 2 == 0 ? .075f : .055f;
            s.Bone("head")
                .Lump(White, 0, .022f, .7f)
                .Cone(sin * .46f, .80f, cos * .42f, size, sin * .47f, .60f - size, cos * .45f, .012f);
            // Lower teeth stand half a step back, at -.75, -.25, .25 and .75, so there is one
            // fewer and each fits between two upper ones. Without the shift they would run into
            // each other, as upper tips reach down to about .53 and lower ones up to .70.
            if (i > 0)
                s.Bone("jaw")
                    .Lump(White, 0, .022f, .7f)
                    .Cone(
                        MathF.Sin(angle - .25f) * .43f,
                        .53f,
                        MathF.Cos(angle - .25f) * .42f,
                        .06f,
                        MathF.Sin(angle - .25f) * .44f,
                        .70f,
                        MathF.Cos(angle - .25f) * .44f,
                        .012f
                    );
        }
        s.Bone("eyes");
        s.Eye(.21f, 1.12f, .13f, .165f, Sun, -.1f, .05f, Coral, .26f, 24);
        s.Eye(-.21f, 1.12f, .13f, .15f, Sun, .1f, .05f, Coral, .26f, -24);
        s.Bone("head").Decal(skull, Coral, .01f, .03f).Ball(0, 1.02f, -.38f, .12f, .2f, .2f);
        s.Sym(() =>
        {
            s.Bone("legL").Lump(Orange, .03f, .035f).Cone(.2f, .34f, 0, .09f, .23f, .12f, .02f, .07f);
            s.Bone("footL").Lump(Coral, .04f, .035f).Ball(.24f, .07f, .09f, .14f, .08f, .2f);
        });
    }
}

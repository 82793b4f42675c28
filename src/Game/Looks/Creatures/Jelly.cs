/*
 * Sculpts a jelly of three mounds with an eye on each. Shape lays out the joints, grows one lump
 * across the hips, torso and head bones, and keeps it so that the mouths can be laid on it later.
 * The level changes nothing.
 */
using Engine.Sculpting;
using static Game.Looks.Palette;

namespace Game.Looks.Creatures;

/// <summary>A pudding of several minds: each lump of it has an eye, and sooner or later its own way.</summary>
internal static class Jelly
{
    public static void Shape(Sculpt s, int level)
    {
        s.Joint("hips", "root", 0, .1f, 0).Joint("torso", "hips", 0, .3f, 0).Joint("head", "torso", 0, .7f, 0);
        s.Joint("eyes", "head", 0, .9f, .3f);
        s.Bone("hips").Lump(Mint, .16f, .05f, .95f).Ball(0, .13f, 0, .66f, .15f, .58f);
        // No new Lump is begun here or for the head, so these balls melt into the one from the
        // hips, though each follows its own bone.
        s.Bone("torso").Ball(.26f, .42f, .04f, .42f, .38f, .4f).Ball(-.28f, .40f, .02f, .38f, .34f, .38f);
        s.Bone("head").Ball(0, .86f, -.02f, .36f, .34f, .34f);
        Lump body = s.Last;
        s.Blush(Sky, 0, .05f, 0, .7f, .2f, .6f, .2f);
        s.Blush(White, -.1f, 1.1f, .14f, .16f, .1f, .14f, .08f);
        s.Bone("eyes");
        s.Eye(0, .94f, .28f, .19f, Blue, 0, .05f, Teal, .2f, 0);
        // The side eyes hang on the torso, as their mounds do. On the eyes bone they would move
        // with the head and slide off.
        s.Bone("torso");
        s.Eye(.32f, .52f, .34f, .15f, Rose, -.1f, .1f, Teal, .3f, 20);
        s.Eye(-.33f, .48f, .31f, .13f, Rose, .1f, .1f, Teal, .3f, -20);
        s.Decal(body, Ink, .008f, .02f).Ball(0, .66f, .36f, .12f, .045f, .2f);
        s.Decal(body, Ink, .008f, .02f).Ball(.32f, .31f, .44f, .09f, .04f, .2f).Ball(-.32f, .29f, .4f, .08f, .035f, .2f);
        s.Bone("head").Lump(Rose, .01f, .03f, .9f).Ball(.03f, 1.24f, -.03f, .11f);
        s.Lump(Leaf, .01f, .02f).Bend(new(.03f, 1.32f, -.03f), new(.04f, 1.46f, -.04f), new(.14f, 1.5f, -.04f), .022f, .016f, 3);
    }
}

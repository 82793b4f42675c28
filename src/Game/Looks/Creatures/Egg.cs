/*
 * Sculpts an egg that lies in a golden ring. Shape lays out the joints, then builds one cream
 * shell and keeps it in a local, so that spots and a dark crack can be laid on it as decals. Two
 * eyes fill the crack. The level changes nothing.
 */
using Engine.Sculpting;
using static Game.Looks.Palette;

namespace Game.Looks.Creatures;

/// <summary>Somebody looks out of the crack already.</summary>
internal static class Egg
{
    public static void Shape(Sculpt s, int level)
    {
        s.Joint("hips", "root", 0, .1f, 0).Joint("torso", "hips", 0, .4f, 0).Joint("head", "torso", 0, .9f, 0);
        s.Joint("eyes", "head", 0, .9f, .4f);
        s.Bone("torso").Lump(Cream, .05f, .05f, .9f).Ball(0, .72f, 0, .64f, .82f, .64f);
        Lump shell = s.Last;
        s.Decal(shell, Rose, .02f, .03f, .8f).Ball(.45f, .4f, .4f, .16f).Ball(-.4f, 1.1f, .35f, .18f).Ball(.3f, 1.3f, .2f, .12f);
        s.Decal(shell, Rose, .02f, .03f, .8f).Ball(-.5f, .5f, -.3f, .2f).Ball(.4f, .9f, -.45f, .16f).Ball(-.35f, .3f, .5f, .1f);
        // The eyes stand at .12 to either side, well inside this patch, which reaches .34 each way
        // around nearly the same height. Move them together.
        s.Decal(shell, Ink, .02f, .03f).Ball(.02f, .86f, .6f, .34f, .15f, .3f);
        s.Bone("eyes");
        s.Eye(.12f, .87f, .56f, .11f, Sun, 0, 0, Grape, .2f, 0);
        s.Eye(-.12f, .87f, .56f, .11f, Sun, 0, 0, Grape, .2f, 0);
        s.Bone("hips").Lump(Gold, .06f, .05f, .7f).Ring(0, .1f, 0, .62f, .13f);
    }
}

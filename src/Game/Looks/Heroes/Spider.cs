/*
 * Builds a spider's lower body: a striped belly, jointed legs in pairs, launchers on the back and
 * a crown. Merit.Step turns the level into a step, which sets the number of legs, their knee
 * height and the number of launchers. Legs drives the work and its helpers share the builder's
 * current bone, so a leg must hand "hips" back before the launchers are placed.
 */
using System.Numerics;
using Engine.Sculpting;
using static Game.Looks.Palette;

namespace Game.Looks.Heroes;

/// <summary>Striped spider legs under a round belly; the belly carries ever more launchers.</summary>
internal static class Spider
{
    public static void Legs(Sculpt s, int level)
    {
        int step = Merit.Step(level);
        s.Bone("hips").Lump(Grape, .08f, .034f).Ball(0, .38f, -.02f, .30f, .19f, .29f).Ball(0, .42f, -.30f, .26f, .24f, .25f);
        s.Decal(s.Last, Orange, .008f, .022f)
            .Box(0, .50f, -.34f, .05f, .4f, .4f, .02f)
            .Box(0, .50f, -.34f, .4f, .4f, .045f, .02f);
        int legs = step > 0 ? 4 : 3;
        s.Sym(() =>
        {
            for (int i = 0; i < legs; i++)
                Leg(s, i, legs, step);
            for (int i = 0; i < step; i++)
                Launcher(s, i);
        });
        s.Bone("hips").At(0, .47f, 0, 0, 0, 0, 1, () => Merit.Crown(s, level, .33f, .12f));
    }

    private static void Leg(Sculpt s, int number, int count, int step)
    {
        // Spreads the legs evenly from 1 at the front to -1 at the back: three give 1, 0, -1 and
        // four give 1, .33, -.33, -1. The count must be above one, or this divides by zero.
        float forward = 1 - 2f * number / (count - 1);
        var root = new Vector3(.20f, .36f, forward * .17f);
        var knee = new Vector3(.55f - MathF.Abs(forward) * .05f, .52f + step * .03f, forward * .34f);
        var foot = new Vector3(.74f - MathF.Abs(forward) * .10f, .04f, forward * .58f);
        string bone = $"leg{number}L";
        string shin = $"foot{number}L";
        // Thigh before shin, since the shin's joint names the thigh as its parent.
        s.Joint(bone, "hips", root.X, root.Y, root.Z).Joint(shin, bone, knee.X, knee.Y, knee.Z).Bone(bone);
        s.Lump(Grape, .02f, .026f)
            .Cone(root, .075f, knee, .058f)
            .Bone(shin)
            .Cone(knee, .07f, Vector3.Lerp(knee, foot, .5f), .055f);
        // This band runs from .42 to .58 of the shin and hides the end of the dark part at .5.
        s.Lump(Orange, .01f, .024f).Cone(Vector3.Lerp(knee, foot, .42f), .064f, Vector3.Lerp(knee, foot, .58f), .058f);
        s.Lump(Cream, .01f, .022f, .6f).Cone(Vector3.Lerp(knee, foot, .6f), .054f, foot, .02f);
        if (step > 1)
            s.Lump(Orange, .01f, .02f, .6f).Cone(knee, .05f, knee + new Vector3(.07f, .19f, forward * .05f), .012f);
        s.Bone("hips");
    }

    /// <summary>
    /// Further launchers sit lower, further out and more tilted: place 0 leans -22 degrees, place 1
    /// leans -48.
    /// </summary>
    private static void Launcher(Sculpt s, int place) =>
        s.At(
            .20f + place * .09f,
            .62f - place * .09f,
            -.36f + place * .06f,
            -16,
            0,
            -22 - place * 26,
            1,
            () =>
            {
                s.Lump(Iron, .01f, .024f, .6f, metal: .4f).Can(0, .05f, 0, .085f, .10f, .095f, .02f);
                s.Lump(Coral, .02f, .022f, .7f).Cone(0, .13f, 0, .07f, 0, .27f, 0, .018f);
            }
        );
}

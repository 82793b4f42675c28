using System.Numerics;
using Engine.Sculpting;

namespace Game.Looks;

/// <summary>The joints that parts and motions agree on, by name.</summary>
public static class Skeletons
{
    /// <summary>All hero parts hang on this one, so any head fits any body.</summary>
    public static Skeleton Hero { get; } = MakeHero();

    private static Skeleton MakeHero()
    {
        var bones = new Skeleton();
        bones.Place("hips", "root", new Vector3(0, .42f, 0));
        bones.Place("torso", "hips", new Vector3(0, .56f, 0));
        bones.Place("head", "torso", new Vector3(0, .92f, .02f));
        bones.Place("eyes", "head", new Vector3(0, 1.36f, .3f));
        bones.Place("jaw", "head", new Vector3(0, 1.1f, 0));
        bones.Place("back", "torso", new Vector3(0, .74f, -.2f));
        bones.PlacePair("armL", "torso", new Vector3(.25f, .78f, 0));
        bones.PlacePair("foreL", "armL", new Vector3(.46f, .66f, .04f));
        bones.PlacePair("handL", "foreL", new Vector3(.62f, .54f, .12f));
        bones.PlacePair("legL", "hips", new Vector3(.17f, .38f, 0));
        bones.PlacePair("footL", "legL", new Vector3(.19f, .16f, 0));
        return bones;
    }
}

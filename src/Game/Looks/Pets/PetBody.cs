using Engine.Sculpting;

namespace Game.Looks.Pets;

/// <summary>What all pets share: one blob on short legs, about 1.2 high, with a pair of eyes that is too large for it.</summary>
internal static class PetBody
{
    /// <summary>The joints by which it hops and looks about.</summary>
    public static Sculpt Frame(this Sculpt s, float eyes, float legs = .17f)
    {
        s.Joint("hips", "root", 0, .22f, 0).Joint("torso", "hips", 0, .4f, 0).Joint("head", "torso", 0, .7f, 0);
        s.Joint("eyes", "head", 0, eyes, .2f);
        return s.Sym(() => s.Joint("legL", "hips", legs, .25f, 0).Joint("footL", "legL", legs, .08f, .02f));
    }

    public static void Legs(Sculpt s, int skin, int shoe, float apart = .17f, float size = 1) =>
        s.Sym(() =>
        {
            s.Bone("legL").Lump(skin, .02f, .03f).Cone(apart, .32f, 0, .055f * size, apart, .1f, .01f, .05f * size);
            s.Bone("footL").Lump(shoe, .03f, .03f, .5f).Ball(apart, .075f * size, .06f, .115f * size, .08f * size, .16f * size);
        });

    /// <summary>Two eyes of unequal size, the way this game likes them.</summary>
    public static void Eyes(
        Sculpt s,
        float y,
        float z,
        int iris,
        float apart = .16f,
        float size = .15f,
        int lid = 0,
        float lidDown = .2f,
        float tilt = 0
    )
    {
        s.Bone("eyes");
        s.Eye(apart, y, z, size, iris, -.1f, .08f, lid, lidDown, tilt);
        s.Eye(-apart, y, z, size * .86f, iris, .12f, .08f, lid, lidDown, -tilt);
    }

    /// <summary>Bent up at the ends, on the skin of a piece.</summary>
    public static void Smile(Sculpt s, Lump on, float y, float z, float width = .12f) =>
        s.Decal(on, Palette.Ink, .01f, .016f)
            .Ball(0, y, z, width, width * .62f, .12f)
            .Ball(0, y + width * .42f, z, width * 1.25f, width * .62f, .2f, op: Op.Cut);

    public static void Cheeks(Sculpt s, Lump on, int colour, float x, float y, float z, float size = .07f) =>
        s.Sym(() => s.Decal(on, colour, .007f, .02f).Ball(x, y, z, size, size * .65f, .1f));
}

using Engine.Sculpting;

namespace Game.Looks;

/// <summary>Pieces that many faces share.</summary>
public static class Faces
{
    private const float LidLean = -42;

    /// <summary>
    /// A whole eye: ball, iris, pupil and highlight. The look is in eye radii. A lid of colour 0 means none;
    /// a lid tilted down to the nose makes a face angry.
    /// </summary>
    public static void Eye(
        this Sculpt s,
        float x,
        float y,
        float z,
        float radius,
        int iris,
        float lookX = 0,
        float lookY = 0,
        int lid = 0,
        float lidDown = .35f,
        float tilt = 0,
        int white = Palette.Cream
    )
    {
        s.Lump(white, gloss: .9f, cell: MathF.Max(radius / 6.5f, .018f)).Ball(x, y, z, radius, radius, radius * .8f);
        Lump eyeball = s.Last;
        float cell = MathF.Max(radius / 8, .015f);
        float pupilX = x + lookX * radius;
        float pupilY = y + lookY * radius;
        float front = z + radius * .62f;
        s.Decal(eyeball, iris, .006f, cell, .9f).Ball(pupilX, pupilY, front, radius * .60f, radius * .62f, radius * .55f);
        s.Decal(eyeball, Palette.Ink, .011f, cell, .9f).Ball(pupilX, pupilY, front, radius * .40f, radius * .44f, radius * .5f);
        s.Decal(eyeball, Palette.White, .016f, MathF.Max(radius / 14, .010f), 0, .55f)
            .Ball(pupilX - radius * .18f, pupilY + radius * .24f, front, radius * .16f, radius * .16f, radius * .5f);
        if (lid == 0)
            return;
        // It leans back from its edge: the battle looks down on heroes, and must not find all of them asleep.
        float edge = 1 - lidDown * 2;
        float edgeZ = z + radius * .8f * MathF.Sqrt(1 - edge * edge);
        s.At(
            x,
            y + radius * edge,
            edgeZ,
            LidLean,
            0,
            tilt,
            1,
            () =>
                s.Decal(eyeball, lid, radius * .13f, MathF.Max(radius / 12, .014f))
                    .Box(0, radius * 1.05f, 0, radius * 2, radius * 1.05f, radius * 2, .01f)
        );
    }
}

using Engine.Sculpting;

namespace Game.Looks;

/// <summary>Pieces that many faces share.</summary>
public static class Faces
{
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
        s.Lump(Palette.White, glow: .55f, cell: MathF.Max(radius / 16, .009f))
            .Ball(pupilX - radius * .18f, pupilY + radius * .24f, z + radius * .78f, radius * .15f, radius * .15f, radius * .08f);
        if (lid != 0)
        {
            s.Decal(eyeball, lid, radius * .13f, MathF.Max(radius / 12, .014f))
                .Box(x, y + radius * (2.05f - lidDown * 2), z, radius * 2, radius * 1.05f, radius * 2, .01f, 12, 0, tilt);
        }
    }
}

/*
 * Returns a sculpting action that keeps the two given colours and ignores its level: a rim ring, a
 * glowing disc, three bars across it and six gold studs.
 */
using Engine.Sculpting;

namespace Game.Looks.Rooms;

/// <summary>Holes in the floor that something comes out of.</summary>
internal static class Vents
{
    public static Action<Sculpt, int> Shape(int rim, int glow) =>
        (s, _) =>
        {
            s.Thrift = 2;
            s.Lump(rim, .02f, .06f, .5f, metal: .3f).Ring(0, .02f, 0, .66f, .10f);
            s.Lump(glow, .01f, .1f, .3f, .9f).Can(0, 0, 0, .60f, .03f, .60f, .01f);
            // Bars shorten away from the middle to follow the round rim: sqrt(.42) = .65 at x = 0,
            // sqrt(.42 - .09) = .57 at x = ±.30.
            for (int i = -1; i <= 1; i++)
                s.Lump(rim, .01f, .06f, .5f, metal: .3f)
                    .Box(i * .30f, .06f, 0, .055f, .05f, MathF.Sqrt(.42f - i * i * .09f), .02f);
            for (int i = 0; i < 6; i++)
            {
                (float sine, float cosine) = MathF.SinCos(i * MathF.Tau / 6);
                s.Lump(Palette.Gold, .01f, .05f, .7f, metal: .3f).Ball(.66f * sine, .10f, .66f * cosine, .07f, .05f, .07f);
            }
        };
}

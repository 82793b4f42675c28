using System.Numerics;
using Engine.Drawing;

namespace Game.Modes.Survivor.Growth;

/// <summary>Where a crystal's words stand: in full sight, and neither over the hero nor over what hangs at the upper rim.</summary>
public static class CrystalWords
{
    /// <summary>They come down with each step that the hero is nearer to the viewer than their crystal.</summary>
    private const float Lowering = 1.1f;

    /// <summary>
    /// In a wide window they just fit between the wave's clock and the hero's health. The clock is narrow: so far beside it they
    /// needn't.
    /// </summary>
    private const float AboveHealth = 4;
    private const float BesideClock = 18;

    /// <summary>A tall window has room above the hero's head. At its height they would hide his health.</summary>
    private const float AboveHead = 11;
    private const float StandingBefore = 6;

    /// <summary>But not for two beside each other: between them those at his right stand higher.</summary>
    private const float AboveOthers = 7;
    private const float WayBetween = 10;

    /// <summary>Under the crystal they hide nobody who comes from behind it. He needn't be far behind.</summary>
    private const float Under = 25;
    private const float Behind = 1;
    private const float WayUnder = 3;

    /// <summary>Of the longest words, with some air beside them. At the side of a tall window they were cut.</summary>
    private const float HalfWidth = 14;

    /// <param name="way">From the crystal to the hero.</param>
    /// <returns>How far they move from their place over the crystal.</returns>
    public static Vector3 Move(Visuals visuals, Vector3 crystal, Vector3 way, bool isInRing)
    {
        float aside = WayIntoSight(visuals, crystal);
        float down = MathF.Max(way.Z * Lowering, 0);
        if (visuals.ScreenSize.Y > visuals.ScreenSize.X)
            down -=
                AboveHead * Math.Clamp(1 + way.Z / StandingBefore, 0, 1) + AboveOthers * Math.Clamp(-way.X / WayBetween, 0, 1);
        else if (!isInRing)
            down = (down - AboveHealth) * MathF.Max(1 - MathF.Abs(way.X - aside) / BesideClock, 0);
        down = float.Lerp(down, Under, Math.Clamp((-way.Z - Behind) / WayUnder, 0, 1));
        return new Vector3(aside, -down, 0);
    }

    private static float WayIntoSight(Visuals visuals, Vector3 crystal)
    {
        if (visuals.MainCamera is not { } camera)
            return 0;
        // Up there they are nearer, and so larger.
        Vector3 place = crystal + Vector3.UnitY * AboveHead;
        float middle = camera.ToScreen(place).X;
        float unit = camera.ToScreen(place + Vector3.UnitX).X - middle;
        float room = HalfWidth * unit;
        return unit > 0 && visuals.ScreenSize.X > 2 * room
            ? (Math.Clamp(middle, room, visuals.ScreenSize.X - room) - middle) / unit
            : 0;
    }
}

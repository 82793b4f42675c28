using System.Numerics;
using Engine.Interface;
using Game.Menu.Station;

namespace Game.Menu;

/// <summary>
/// The measures of the menu in a wide window, in one place: windows, table and cameras must agree on them.
/// From left to right: the tabs, the hero with all that is his, the styles, the board with all that belongs to it.
/// </summary>
internal static class WideMenu
{
    public const float Margin = 36;
    public const float RailWidth = 150;

    /// <summary>Of the buttons below hero and board.</summary>
    public const float RowHeight = 150;

    /// <summary>The hero's middle, from that of the stage: halfway between tabs and styles, however wide the window.</summary>
    public const float HeroX = -405;
    public const float SlotsY = -258;
    public const float SlotStep = 192;
    public const float SlotSize = 0.87f;

    public const float BoardWidth = 800;

    /// <summary>The board's middle, from the right edge of the stage and from its middle.</summary>
    public const float BoardX = -Margin - BoardWidth / 2;
    public const float BoardY = 62;

    /// <summary>About 91 units of the stage for one of the table's.</summary>
    public static readonly Shot Table = new(new Vector3(0, -1000 + 58.5f, 26), new Vector3(0, -1000, 0), 10.6f)
    {
        Side = new(0.5f, 0),
        Place = new(BoardX, BoardY),
    };

    /// <summary>What a tap on the hero must hit: all of him, but not the slots at his feet.</summary>
    public static readonly (Vector2 Least, Vector2 Most) TapArea = (new(HeroX - 240, -150), new(HeroX + 240, 480));

    /// <summary>Alone below the hero's slots.</summary>
    public static void PlaceFight(Rect wide) => PlaceBelowHero(wide, 0, 520);

    /// <summary>The same with a door to its left, which <see cref="PlaceDoor"/> puts there.</summary>
    public static void PlaceFightBesideDoor(Rect wide) => PlaceBelowHero(wide, 142, 510);

    public static void PlaceDoor(Rect wide) => PlaceBelowHero(wide, -258, 260);

    /// <summary>The upper left corner of the hero's side, for one thing of 132 x 140.</summary>
    public static void PlaceInHeroCorner(Rect wide) => wide.PinTo(0, 1).At(RailWidth + 10, -Margin).Sized(132, 140);

    /// <summary>A wide button in the upper right corner of the hero's side.</summary>
    public static void PlaceUpgrade(Rect wide) => wide.PinTo(0.5f, 1).At(HeroX + 292, -Margin).Sized(216, 96);

    /// <summary>One of two round buttons below it.</summary>
    public static void PlaceBonus(Rect wide, int index) =>
        wide.PinTo(0.5f, 1).At(HeroX + 322, -Margin - 112 - index * 112).Sized(100, 100);

    private static void PlaceBelowHero(Rect wide, float x, float width) =>
        wide.PinTo(0.5f, 0).At(HeroX + x, Margin).Sized(width, RowHeight);

    public static readonly Shot Hero = new(new Vector3(0, 1.9f, 11), new Vector3(0, 1.1f, 0), 23.5f) { Place = new(HeroX, 130) };
}

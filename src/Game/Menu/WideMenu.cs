using System.Numerics;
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

    public static readonly Shot Hero = new(new Vector3(0, 1.9f, 11), new Vector3(0, 1.1f, 0), 23.5f) { Place = new(HeroX, 130) };
}

using System.Numerics;
using Engine.Interface;
using Engine.Scenes;
using Game.Menu.Station;
using Game.Merge.Board;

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

    /// <summary>The board's outer edges, from the right edge of the stage and from its middle.</summary>
    public const float BoardWidth = 800;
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

/// <summary>In a wide window the slots and the hero's place on the table leave the board's upper edge and stand where the hero is.</summary>
internal sealed class WidePlaces : Component
{
    private readonly List<(Transform Thing, Vector3 Tall, Vector2 Wide, float Size)> _places = [];

    public MergeBoard Board { get; set; } = null!;
    public Engine.Drawing.Camera Camera { get; set; } = null!;

    protected override void WhenStarted()
    {
        Add(Board.Hero.Transform, new Vector2(WideMenu.HeroX, 130), 1.2f);
        for (int i = 0; i < Board.Slots.ItemCells.Count; i++)
        {
            float x = WideMenu.HeroX + (i - 1.5f) * WideMenu.SlotStep;
            Add(Board.Slots.ItemCells[i].Transform, new Vector2(x, WideMenu.SlotsY), WideMenu.SlotSize);
        }
    }

    protected override void EveryFrameLate()
    {
        Stage stage = Stage.Of(Loop);
        foreach ((Transform thing, Vector3 tall, Vector2 wide, float size) in _places)
        {
            thing.LocalScale = new Vector3(stage.IsWide ? size : 1);
            if (!stage.IsWide)
                thing.LocalPosition = tall;
            else if (Camera.RayThrough(stage.StageToWindow(wide)).MeetFloor(Board.Root.Transform.Position.Y) is { } place)
                thing.Position = place;
        }
    }

    private void Add(Transform thing, Vector2 wide, float size) => _places.Add((thing, thing.LocalPosition, wide, size));
}

/// <summary>A wide window has the height for a podium below the hero.</summary>
internal sealed class WidePodium : Component
{
    private const float Size = 1.28f;
    private const float Height = 0.34f;

    public SceneObject Podium { get; set; } = null!;
    public Transform Floor { get; set; } = null!;

    protected override void WhenCreated() => Follow();

    protected override void EveryFrame() => Follow();

    private void Follow()
    {
        bool isWide = Stage.Of(Loop).IsWide;
        Podium.ActiveSelf = isWide;
        Podium.Transform.LocalScale = new Vector3(Size, 1, Size);
        Floor.LocalPosition = new Vector3(0, isWide ? -Height : 0, 0);
    }
}

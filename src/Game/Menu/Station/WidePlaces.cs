using System.Numerics;
using Engine.Drawing;
using Engine.Interface;
using Engine.Scenes;
using Game.Looks;
using Game.Merge.Board;

namespace Game.Menu.Station;

/// <summary>
/// In a wide window the slots and the hero's place on the table leave the board's upper edge and stand where the hero is.
/// In a tall one the board leaves the arena's door room below it.
/// </summary>
internal sealed class WidePlaces : ShapeFollower
{
    private readonly List<(Transform Thing, Vector3 Tall, Vector2 Wide, float Size)> _places = [];

    public MergeBoard Board { get; set; } = null!;
    public Camera Camera { get; set; } = null!;

    protected override void WhenCreated()
    {
        Add(Board.Hero.Transform, new Vector2(WideMenu.HeroX, 130), 1.2f);
        for (int i = 0; i < Board.Slots.ItemCells.Count; i++)
        {
            float x = WideMenu.HeroX + (i - 1.5f) * WideMenu.SlotStep;
            Add(Board.Slots.ItemCells[i].Transform, new Vector2(x, WideMenu.SlotsY), WideMenu.SlotSize);
        }
    }

    protected override void Fit(Stage stage)
    {
        Camera.Object.Require<StageLens>().Aim();
        (Board.Grid.Transform.LocalPosition, Board.Grid.Transform.LocalScale) = stage.IsWide
            ? (Vector3.Zero, Vector3.One)
            : (new Vector3(0, 0, -0.24f), new Vector3(0.94f));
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

using System.Numerics;
using Engine.Drawing;
using Engine.Scenes;

namespace Game.Merge.Board;

/// <summary>
/// Everything on the merge table, where it stands and what can be touched: the grid, the slots round the hero, the hero itself
/// and the place where items are sold. How it all looks is added to these objects.
/// </summary>
public sealed class MergeBoard
{
    public const int Side = 4;
    public const float CellSize = 2;

    public MergeBoard(SceneObject root, Camera camera)
    {
        Root = root;
        AddTouchBox(root, new Vector3(0, -0.2f, 0), new Vector3(40, 0.1f, 60));

        Grid = root.AddChild("Grid").Add<MergeGrid>();
        Grid.Cells = [.. Enumerable.Range(0, Side * Side).Select(AddCell)];

        SceneObject hero = root.AddChild("Hero");
        hero.Transform.LocalPosition = new Vector3(0, 0, -7.9f);
        hero.Add<PlayerRotater>();
        AddTouchBox(hero, Vector3.Zero, new Vector3(4.4f, 0.1f, 4.6f));
        Hero = hero;

        Slots = root.AddChild("Slots").Add<PlayerItemsManager>();
        // Around the hero as the parts are worn: left and right, above and below.
        Slots.ItemCells = [AddSlot(-3.6f, -9.2f), AddSlot(3.6f, -9.2f), AddSlot(-3.6f, -7.0f), AddSlot(3.6f, -7.0f)];

        SceneObject sales = root.AddChild("Sales");
        sales.Transform.LocalPosition = new Vector3(-3.25f, 0, 5.45f);
        AddTouchBox(sales, Vector3.Zero, new Vector3(2.9f, 0.2f, 1.5f));
        Sales = sales.Add<SalesArea>();

        ItemsPool items = root.AddChild("Items").Add<ItemsPool>();
        MergeLobbyManager hand = root.AddChild("Hand").Add<MergeLobbyManager>(h => h.Camera = camera);
        Sales.Takes = hand.IsForSale;
        Controller = root.AddChild("Controller")
            .Add<MergeController>(controller =>
            {
                controller.ItemsPool = items;
                controller.PlayerItemsManager = Slots;
                controller.DragAndDropController = hand;
            });
        Reveal = root.AddChild("New parts").Add<NewPartsReveal>(reveal => reveal.Board = Controller);
    }

    public SceneObject Root { get; }
    public MergeGrid Grid { get; }
    public PlayerItemsManager Slots { get; }
    public SalesArea Sales { get; }
    public MergeController Controller { get; }
    public NewPartsReveal Reveal { get; }

    /// <summary>Where the hero on show belongs.</summary>
    public SceneObject Hero { get; }

    private static void AddTouchBox(SceneObject to, Vector3 centre, Vector3 size) =>
        to.Add<TouchBox>(box => (box.Centre, box.Size) = (centre, size));

    /// <summary>The first is at the top left, as one reads.</summary>
    private Cell AddCell(int index)
    {
        SceneObject cell = Grid.Object.AddChild($"Cell {index}");
        (int row, int column) = Math.DivRem(index, Side);
        const float middle = (Side - 1) / 2f;
        cell.Transform.LocalPosition = new Vector3(column - middle, 0, row - middle) * CellSize;
        AddTouchBox(cell, Vector3.Zero, new Vector3(CellSize, 0.1f, CellSize));
        return cell.Add<Cell>();
    }

    private PlayerItemCell AddSlot(float x, float z)
    {
        SceneObject slot = Slots.Object.AddChild($"Slot {Slots.Object.Children.Count}");
        slot.Transform.LocalPosition = new Vector3(x, 0, z);
        AddTouchBox(slot, Vector3.Zero, new Vector3(CellSize, 0.1f, CellSize));
        return slot.Add<PlayerItemCell>();
    }
}

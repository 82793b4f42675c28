/*
 * Builds a portrait menu over a posed hero. Build sets the stage first, then lays a canvas over it
 * with balances and title at the top, a board of part cards below and two buttons at the foot. It
 * returns the canvas for callers that want to go on working with it, while Show drops it. SetStage
 * can also be used alone, for the hero without the menu.
 */
using System.Numerics;
using Engine.Drawing;
using Engine.Interface;
using Engine.Scenes;
using Engine.Sculpting;
using Game.Looks;

namespace Gallery.Exhibits;

/// <summary>A whole portrait screen: what the kit has to carry.</summary>
internal static class MenuExhibit
{
    /// <summary>
    /// Twelve cards fill three rows of four. Levels count from zero here and from one on the
    /// badges, so robot-hands at level 2 carries a 3.
    /// </summary>
    private static readonly (string Model, int Level, PanelLook Look)[] s_cards =
    [
        ("monster-head", 0, Style.MonsterCard),
        ("robot-hands", 0, Style.MachineCard),
        ("robot-hands", 1, Style.MachineCard),
        ("robot-hands", 2, Style.MachineCard),
        ("skull-head", 0, Style.SpiritCard),
        ("sweet-legs", 0, Style.SweetCard),
        ("robot-back", 0, Style.MachineCard),
        ("monster-hands", 0, Style.MonsterCard),
        ("sweet-head", 0, Style.SweetCard),
        ("skull-back", 0, Style.SpiritCard),
        ("robot-legs", 0, Style.MachineCard),
        ("robot-head", 0, Style.MachineCard),
    ];

    public static void Show(Room room) => Build(room);

    /// <returns>The canvas that everything lies on.</returns>
    public static SceneObject Build(Room room)
    {
        SetStage(room);
        SceneObject canvas = room.Scene.AddCanvas("Menu");
        AddTop(canvas);
        // The board starts 250 above the lower edge, which leaves room for the buttons below: Part
        // reaches up to 56 + 160 = 216 and FIGHT! to 46 + 184 = 230.
        AddBoard(canvas);
        Button part = canvas.AddButton("Part", Style.Action, 330, 160);
        part.Object.Require<Rect>().PinTo(0, 0).At(40, 56);
        // Both labels stretch over the button and are kept apart by their margins: the caption
        // leaves 74 free below it, and the price starts 76 from the top.
        part.Object.AddLabel("Part", Style.Caption).Object.Require<Rect>().Stretch(20, 20, 12, 74);
        part.Object.AddLabel("250", Style.Price).Object.Require<Rect>().Stretch(20, 20, 76, 24);
        canvas.AddTextButton("FIGHT!", Style.Main, Style.Shout, 640, 184).Object.Require<Rect>().PinTo(1, 0).At(-40, 46);
        return canvas;
    }

    public static void SetStage(Room room)
    {
        room.AddFloor();
        // Body and parts come from different families, to show that they fit together; they are
        // shown as one figure with a single turn.
        ModelMesh[] hero =
        [
            InterfaceExhibits.Model("monster-body"),
            InterfaceExhibits.Model("monster-head"),
            InterfaceExhibits.Model("robot-hands", 1),
            InterfaceExhibits.Model("sweet-legs"),
            InterfaceExhibits.Model("skull-back"),
        ];
        room.Show(hero, turn: 8);
        // The hero stands in the upper half, whatever the window's shape.
        room.Look(new Vector3(0, 1.35f, 12), new Vector3(0, -0.55f, 0), 33);
    }

    private static void AddTop(SceneObject canvas)
    {
        // AddBalance hands back something inside the balance, so its parent is what must be
        // pinned. Moving the returned object itself would leave the rest behind.
        canvas
            .AddBalance("Coins", InterfaceExhibits.Picture("coin"), "12.5K")
            .Object.Parent!.Require<Rect>()
            .PinTo(0, 1)
            .At(50, -44);
        canvas
            .AddBalance("Gems", InterfaceExhibits.Picture("gem"), "340")
            .Object.Parent!.Require<Rect>()
            .PinTo(0, 1)
            .At(370, -44);
        canvas.AddIconButton("Menu", Icons.Menu, Style.Tool).Object.Require<Rect>().PinTo(1, 1).At(-42, -32);
        canvas.AddLabel("Little Monster", Style.Title, 900, 90).Object.Require<Rect>().PinTo(0.5f, 1).At(0, -146);
        canvas.AddLabel("Floor 12", Style.Price, 900, 60).Object.Require<Rect>().PinTo(0.5f, 1).At(0, -224);

        SceneObject chest = canvas.AddButton("Chest", Style.Side, 150, 160).Object;
        chest.Require<Rect>().PinTo(0, 1).At(36, -330);
        // The picture is raised by 18 and the label keeps to the lowest part of the button, which
        // leaves the two side by side in its height of 160.
        chest.AddImage(InterfaceExhibits.Picture("chest"), 124).Object.Require<Rect>().At(0, 18);
        chest.AddLabel("Chest", Style.Small).Object.Require<Rect>().Stretch(8, 8, 108, 12);
    }

    private static void AddBoard(SceneObject canvas)
    {
        SceneObject board = canvas.AddPanel("Board", Style.Board, 1024, 790).PinTo(0.5f, 0).At(0, 250).Object;
        // Four cells of 227 and three gaps of 16 make 956 of the board's 1024 in width; three rows
        // make 3 * 228 + 2 * 18 = 720 of its 790 in height. A fourth row would need 966 and no
        // longer fit.
        GridLayout grid = board.Add<GridLayout>();
        (grid.CellSize, grid.Spacing, grid.Columns) = (new Vector2(227, 228), new Vector2(16, 18), 4);
        grid.Padding = new Vector4(0, 12, 0, 0);
        foreach ((string model, int level, PanelLook look) in s_cards)
        {
            // The size is zero because the grid's cell size decides it.
            SceneObject card = board.AddButton(model, look, 0, 0).Object;
            Surface picture = PartPictures.Of(InterfaceExhibits.Model(model, level));
            card.AddImage(picture, 194).Object.Require<Rect>().At(0, 10);
            // Pinned to the card's lower right corner and added after the picture, so that it lies
            // over it.
            SceneObject badge = card.AddPanel("Level", Style.Badge, 62, 58).PinTo(1, 0).At(-3, 9).Object;
            // The copy with a smaller size leaves the shared number style as it is.
            badge.AddLabel($"{level + 1}", Style.Number with { Size = 42 }).Object.Require<Rect>().Stretch(0, 0, 0, 5);
        }
    }
}

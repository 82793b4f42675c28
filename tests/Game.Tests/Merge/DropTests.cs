/*
 * Lays parts on a BoardGame, drags them with simulated pointer input and checks where they end up.
 * The tests name places and parts in a short notation: Lay and Place turn it into items and scene
 * objects, and Describe turns the board back into it, so a whole outcome is compared as one
 * string. xUnit builds the class anew for each test case, so the constructor gives each one
 * emptied slots and Dispose ends its game.
 */
using Engine.Diagnostics;
using Engine.Drawing;
using Engine.Input;
using Engine.Scenes;
using Game.Kinds;
using Game.Looks;
using Game.Merge.Board;

namespace Game.Tests.Merge;

/// <summary>Head, hands, legs and back of the first style: A, B, C and D. Slots are named S0 to S3.</summary>
public sealed class DropTests : IDisposable
{
    private const PartType A = PartType.Head_Wazowski;
    private const PartType B = PartType.Hands_Hander;
    /// <summary>
    /// Lay reads a letter as an index into this array and Describe does the reverse, so the order
    /// fixes what the rows mean: 'C' is index 2, Legs_Spider.
    /// </summary>
    private static readonly PartType[] s_parts = [A, B, PartType.Legs_Spider, PartType.Back_Tentacle];

    private readonly List<LogLine> _log = [];
    private readonly IDisposable _capture;
    private readonly BoardGame _game;

    public DropTests()
    {
        // The capture starts before the game is built and ends after the game is disposed, so what
        // is logged at either end is caught as well.
        _capture = Log.Capture(_log);
        _game = new BoardGame();
        // Describe lists the slots too, so a part left in one would turn up in the result of the
        // rows.
        _game.Board.Slots.DestroyPlayerItems();
    }

    public void Dispose()
    {
        _game.Dispose();
        _capture.Dispose();
    }

    // Cells and slots before, the drag, and both after. "0:A1" is part A of level index 1 on cell 0, "S0:A1" the same on slot 0.
    [Theory]
    [InlineData("0:A1", "0>5", "5:A1")]
    [InlineData("0:A1", "0>0", "0:A1")]
    [InlineData("0:A1 1:A1", "0>1", "1:A2")]
    [InlineData("0:A9 1:A9", "0>1", "0:A9 1:A9")]
    [InlineData("0:A1 1:A2", "0>1", "0:A2 1:A1")]
    [InlineData("0:A1 1:B1", "0>1", "0:B1 1:A1")]
    [InlineData("0:A1", "0>S0", "S0:A1")]
    [InlineData("0:A1", "0>hero", "S0:A1")]
    [InlineData("0:B1", "0>S0", "0:B1")]
    [InlineData("0:A1 S0:A1", "0>hero", "S0:A2")]
    [InlineData("0:A1 S0:A3", "0>hero", "0:A3 S0:A1")]
    [InlineData("S0:A1", "S0>3", "3:A1")]
    [InlineData("S0:A1", "S0>hero", "S0:A1")]
    [InlineData("3:A1 S0:A1", "S0>3", "3:A2")]
    [InlineData("3:B1 S0:A1", "S0>3", "3:B1 S0:A1")]
    [InlineData("3:A2 S0:A1", "S0>3", "3:A1 S0:A2")]
    [InlineData("0:A1", "0>nowhere", "0:A1")]
    [InlineData("0:A1", "0>sales", "0:A1")]
    [InlineData("0:A1 1:A1", "0>sales", "1:A1")]
    [InlineData("0:A1 S0:A1", "0>sales", "S0:A1")]
    [InlineData("0:A0 1:A1", "0>sales", "1:A1")]
    [InlineData("0:A2 1:A3", "0>sales", "1:A3")]
    [InlineData("0:A2 S0:A3", "0>sales", "S0:A3")]
    [InlineData("0:A2 1:A3", "1>sales", "0:A2 1:A3")]
    public void A_drop_does_what_the_table_says(string before, string drag, string after)
    {
        foreach (string item in before.Split(' '))
            Lay(item);
        // This comes after the laying, so each drag starts with the same highest levels on record,
        // whatever Lay has put down.
        foreach (PartType part in s_parts)
            _game.Record.MetaData.ItemMaxLevel[part] = 1;
        double money = _game.Currencies.GetBalance(CurrencyType.GameSoft);

        string[] way = drag.Split('>');
        _game.Drag(Place(way[0]), Place(way[1]));
        _game.Frame();

        Assert.Equal(after, Describe());
        Assert.Null(_game.Board.Controller.DragAndDropController.CurrentBodyItem);
        // A shorter text means one item fewer, but a merge shortens it too, so the target has to
        // be the sales point as well: "0:A1 1:A1" has 9 characters, "1:A1" has 4.
        bool isSold = after.Length < before.Length && way[1] == "sales";
        double price = _game.Shop.GetNextPartCost().amount;
        // A sale pays half of what the next part costs, and any other drop must leave the balance
        // as it was.
        Assert.Equal(isSold ? price / 2 : 0, _game.Currencies.GetBalance(CurrencyType.GameSoft) - money, 6);
    }

    [Fact]
    public void What_the_hero_gets_in_exchange_has_its_own_colours()
    {
        Lay("S0:A1");
        Lay("3:A2");
        // The statuette and its look are fetched before the drag, because the exchange takes the
        // item out of cell 3 and into slot 0.
        Statuette shown = _game.Cells[3].Item!.Object.GetInChildren<Statuette>()!;
        ModelLook own = shown.Look;
        _game.Drag(Place("S0"), Place("3"));
        Assert.Equal(("3:A1 S0:A2", own), (Describe(), shown.Look));
    }

    [Fact]
    public void The_only_one_of_its_kind_can_be_sold_once_something_stronger_is_worn()
    {
        Lay("0:A0");
        _game.Drag(Place("0"), Place("sales"));
        Assert.Equal("0:A0", Describe());
        // Lay knows only the parts in s_parts, so this head is created directly. Both heads have
        // level 0, so it is not the level that makes the first one sellable.
        _game.Controller.ItemsPool.CreateItem(PartType.Head_Speaker, 0, Cell("S0"), playFX: false, showDelay: 0);
        _game.Drag(Place("0"), Place("sales"));
        // The cell itself is checked, since Describe would write Head_Speaker as '@': IndexOf
        // gives -1 for it.
        Assert.Null(Cell("0").Item);
    }

    [Theory]
    [InlineData("window")]
    [InlineData("pause")]
    [InlineData("style")]
    [InlineData("leave")]
    public void A_drag_that_is_broken_off_brings_the_item_home(string by)
    {
        Lay("0:A1");
        _game.Press(_game.Cells[0].Object);
        _game.Move(_game.Cells[5].Object);
        // Without this the test could pass with an item that had never left its cell.
        Assert.True(_game.Cells[0].Item!.Transform.LocalPosition.Length() > 1);
        switch (by)
        {
            case "window":
                _game.Frame(new InputEvent(InputKind.FocusLost));
                break;
            case "pause":
                _game.Controller.DragAndDropController.SetPause(true);
                _game.Controller.DragAndDropController.SetPause(false);
                break;
            case "style":
                _game.Controller.OnSelectStyle(ItemComplectType.Mechanical);
                // The pointer is let go while another style is selected; going back to Monster
                // then shows whether the part is still on its old cell.
                _game.Release(_game.Cells[5].Object);
                _game.Controller.OnSelectStyle(ItemComplectType.Monster);
                break;
            default:
                _game.Controller.OnDeactivate();
                _game.Controller.OnActivate();
                break;
        }
        // This release over cell 5 comes after the drag was broken off, so it must not drop the
        // item there.
        _game.Release(_game.Cells[5].Object);
        _game.Run(0.3f);
        Assert.Equal("0:A1", Describe());
        Assert.Equal(0, _game.Cells[0].Item!.Transform.LocalPosition.Length(), 3);
    }

    [Fact]
    public void What_could_merge_glows_while_an_item_is_carried()
    {
        foreach (string item in "0:A1 1:B1 2:A1 3:A2".Split(' '))
            Lay(item);
        _game.Press(_game.Cells[0].Object);
        // Cell 1 differs in kind and cell 3 in level, so only cell 2 can take the carried A1.
        Assert.Equal([2], _game.Cells.Where(cell => cell.IsMergeTarget).Select(cell => cell.Index));
        Assert.True(_game.Board.Slots.ItemCells[0].IsOutlined);
        _game.Release(_game.Cells[0].Object);
        Assert.DoesNotContain(_game.Cells, cell => cell.IsMergeTarget || cell.IsSelected);
    }

    /// <summary>
    /// For "0:A1" the place is the text before the colon, 'A' is index 0 of s_parts and the last
    /// character is the level, so a level has one digit only. Assert.Same stops a test whose item
    /// came to lie somewhere else.
    /// </summary>
    private void Lay(string item)
    {
        (ACell place, PartType part, int level) = (Cell(item.Split(':')[0]), s_parts[item[^2] - 'A'], item[^1] - '0');
        Assert.Same(place, _game.Controller.ItemsPool.CreateItem(part, level, place, playFX: false, showDelay: 0));
    }

    private ACell Cell(string name) => name[0] == 'S' ? _game.Board.Slots.ItemCells[name[1] - '0'] : _game.Cells[int.Parse(name)];

    private SceneObject Place(string name) =>
        name switch
        {
            "hero" => _game.Board.Hero,
            "sales" => _game.Board.Sales.Object,
            "nowhere" => _game.Board.Root.Find("Nowhere") ?? MakeNowhere(),
            _ => Cell(name).Object,
        };

    private SceneObject MakeNowhere()
    {
        SceneObject nowhere = _game.Board.Root.AddChild("Nowhere");
        nowhere.Transform.LocalPosition = new(-6, 0, 0);
        return nowhere;
    }

    private string Describe()
    {
        // Cells come first in index order, then slots, and empty places are left out. Expected
        // texts must keep that order, or an equal board would fail the comparison.
        IEnumerable<string> cells = _game.Cells.Select((cell, i) => Name($"{i}", cell));
        IEnumerable<string> slots = _game.Board.Slots.ItemCells.Select((cell, i) => Name($"S{i}", cell));
        return string.Join(' ', cells.Concat(slots).Where(name => name.Length > 0));

        static string Name(string place, ACell cell) =>
            cell.Item is { } item ? $"{place}:{(char)('A' + Array.IndexOf(s_parts, item.Type))}{item.Level}" : "";
    }
}

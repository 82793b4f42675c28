/*
 * Registers named queries and places with the handbook, so that a playthrough can read the money,
 * the cells and the slots, or find them on the screen. Each answer is worked out when it is asked
 * for, through the local functions of AddTo. Numbers arrive as text and count from 0.
 */
using System.Globalization;
using System.Numerics;
using Engine.Composition;
using Engine.Drawing;
using Engine.Driving;
using Engine.Scenes;
using Game.Kinds;
using Game.Merge.Board;
using Toolkit.Utils;

namespace Game.Merge;

/// <summary>What a playthrough can ask about the merge board, and what it can take hold of there.</summary>
internal static class MergeQueries
{
    public static void AddTo(Handbook handbook, GameLoop loop)
    {
        // Rounded down to whole coins: a balance of 12.9 is told as 12.
        handbook.AddQuery(
            "balance",
            "the player's money",
            _ =>
                Math.Floor(Game().Resolve<CurrenciesService>().GetBalance(CurrencyType.GameSoft))
                    .ToString(CultureInfo.InvariantCulture)
        );
        handbook.AddQuery("cell", "NUMBER: what lies there on the merge board", number => Describe(Cell(number)));
        handbook.AddQuery("slot", "NUMBER: what the hero wears there", number => Describe(Slot(number)));
        handbook.AddPlace("cell", "NUMBER: a cell of the merge board, the first is 0", number => ScreenOf(Cell(number)));
        handbook.AddPlace("slot", "NUMBER: a slot beside the hero", number => ScreenOf(Slot(number)));

        // Fetched anew for each question rather than kept, so the answer comes from the container
        // that the loop holds at that moment.
        Container Game() => loop.Get<Container>();
        ACell? Cell(string number) => Game().Resolve<MergeGridProvider>().GetCurrentGrid()?.GetCellByIndex(Read(number));
        // A number outside the range gives null, which Describe tells as "empty", just like a slot
        // with nothing in it.
        ACell? Slot(string number) => Game().Resolve<MergeGridProvider>().GetCells().ElementAtOrDefault(Read(number));
        Vector2? ScreenOf(ACell? cell)
        {
            // There is no place to point at without an active cell and a camera.
            if (cell is not { IsActiveAndEnabled: true } || Game().Resolve<DataProvider<Camera>>().Value is not { } camera)
                return null;
            Vector3 place = camera.ToScreen(cell.Transform.Position);
            return new Vector2(place.X, place.Y);
        }
    }

    /// <summary>
    /// Text that isn't a whole number throws here.
    /// </summary>
    private static int Read(string number) => int.Parse(number, CultureInfo.InvariantCulture);

    /// <summary>Levels count from 1, as players see them.</summary>
    private static string Describe(ACell? cell) => cell?.Item is { } item ? $"{item.Type} {item.Level + 1}" : "empty";
}

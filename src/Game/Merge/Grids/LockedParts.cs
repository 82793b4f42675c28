using Engine.Diagnostics;
using Engine.Scenes;
using Game.Hero;
using Game.Hero.Roster;
using Game.Hero.Styles;
using Game.Merge.Board;
using Game.Shell.Records;

namespace Game.Merge.Grids;

/// <summary>
/// The parts of a style that open as the player gets on. Each has its cell near the end of the board, where something
/// stands for it until then. A part that opens is the player's in the same moment: what is shown of it comes after.
/// </summary>
public sealed class LockedParts(MergeGridsService grids, MergeGrid grid, HeroesService heroes)
{
    private static readonly Template s_plain = new("Locked part", root => root.Add<LockedItem>());

    /// <summary>Raised for a part that the last floor has opened, and that is the player's already. Older news stay unsaid.</summary>
    public event Action<PartType>? Opened;

    /// <summary>What stands for a locked part of a style; its looks are not this class's business.</summary>
    public Func<ItemComplectType, Template> LookOf { get; set; } = static _ => s_plain;

    /// <summary>Hands out what has been reached, and puts placeholders up for the rest. The board must be empty.</summary>
    internal void LayOut(in ItemComplect style, GridSave save)
    {
        int progress = heroes.ProgressOf(style.type);
        for (int part = style.parts.Length - 1; part > 0; part--)
        {
            PartData data = style.parts[part];
            if (save.openLockedItems.Contains(data.type))
                continue;
            int cell = CellOf(style, part);
            if (data.unlockCondition <= progress)
            {
                // Whoever sits on the cell keeps it; the board finds the new part another.
                save.GridItems.Add(new(data.type, 0, cell));
                save.openLockedItems.Add(data.type);
                if (data.unlockCondition == progress)
                    Faults.CallEach(Opened, data.type);
            }
            else if (grid.GetCellByIndex(cell) is { } free)
                PutUp(style.type, data, free);
        }
    }

    /// <summary>Puts the style's first part on the board as something for the player to open with a tap.</summary>
    public bool TryCreateLockedItem(out PartType part)
    {
        part = default;
        if (!grids.TryGetCurrent(out ItemComplect style))
            return false;
        if (grid.GetEmptyCell() is not { } cell)
        {
            Log.Error($"Empty cell in grid {style.type} not found!");
            return false;
        }
        part = style.parts[0].type;
        PartType opened = part;
        PutUp(style.type, style.parts[0] with { unlockCondition = 0 }, cell).OnClick = () =>
            Gloomhold.Services.CallOnCreateLockedItem(opened, cell);
        return true;
    }

    /// <summary>Counted from the end, where the very last cell always stays free.</summary>
    private int CellOf(in ItemComplect style, int part) => grid.Cells.Count - 1 - (style.parts.Length - part);

    private LockedItem PutUp(ItemComplectType style, in PartData part, Cell cell)
    {
        LockedItem locked = Orix.Pool.ItemsPool.GetItem(
            LookOf(style).Prototype.Require<LockedItem>(),
            cell.Transform.Position,
            cell.Transform.Rotation,
            cell.Object
        )!;
        locked.IsUnique = heroes.HeroesCollection.CheckUniqueComplect(style);
        locked.Init(part.unlockCondition, part.type, cell);
        return locked;
    }
}

/*
 * Lists the parts of each style as buttons that make a part of the entered level. The buttons are
 * built once from the styles asset, while the target and the level are read at the press. Create
 * then either equips the active hero or puts the part on the merge board.
 */
using System.Numerics;
using Engine.Diagnostics;
using Game.Hero;
using Game.Hero.Roster;
using Game.Hero.Styles;
using Game.Kinds;
using Game.Merge.Board;
using Toolkit.Debugging;
using Toolkit.Utils;

namespace Game.Tools;

/// <summary>Every part there is: on the merge board, or straight onto the hero.</summary>
internal sealed class HeroPartsDebugService(ItemComplectsDataAsset styles, HeroesService heroes, MergeGridProvider grid)
    : DebugServiceBase
{
    private const int TAB_ORDER = 100;

    private static readonly Vector4 CATEGORY_BG_COLOR = new(0.2196111f, 0.1675f, 0.268f, 1);

    private readonly FieldRef<bool> _spawnAtPlayer = new(false);
    private readonly FieldRef<int> _createPartLevel = new(1);

    protected override void OnInitialize()
    {
        OptionsBuilder
            .SetCathegory("Parts - Debug options", CATEGORY_BG_COLOR)
            .SetOrder(TAB_ORDER)
            .AddField("Spawn at player", _spawnAtPlayer)
            .AddField("Part level", _createPartLevel);
        foreach (ItemComplectType type in styles.GetAllTypes())
        {
            // A type without a style gets neither a heading nor buttons.
            if (!styles.TryGetComplect(type, out ItemComplect style))
                continue;
            // Added ahead of the part buttons, so that it stands above them as their heading.
            OptionsBuilder.Add(new DebugOption(EnumUtils<ItemComplectType>.GetInspectorName(type) ?? ""));
            foreach (PartData part in style.parts)
                OptionsBuilder.AddButton($"{part.type}", () => Create(part.type));
        }
    }

    private void Create(PartType part)
    {
        // Entered from 1 but handed on from 0: 3 becomes 2, while 1, 0 and negative entries all
        // become 0.
        int level = Math.Max(_createPartLevel - 1, 0);
        // The board is checked only when the part is not meant for the hero, so equipping works
        // without a valid grid.
        if (_spawnAtPlayer)
            Equip(part, level);
        else if (!grid.IsValid)
            Log.Error("Merge grid provider is null");
        else if (!grid.AddPartToGrid(new PartItem(part, level), playFX: true))
            Log.Info($"There is no room for {part} on the open board of {heroes.ActiveHeroType}.");
    }

    private static void Equip(PartType part, int level)
    {
        if (Played.Find<HeroBuilderService>()?.ActiveHero is { IsValid: true } hero)
            hero.Equip(part, level);
        else
            Log.Error("Active hero is null");
    }
}

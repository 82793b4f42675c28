using System.Runtime.InteropServices;
using Engine.Scenes;
using Game.Hero.Catalogue;
using Game.Hero.Roster;
using Game.Hero.Styles;
using Game.Kinds;
using Game.Profile.Records;

namespace Game.Modes.PvP;

/// <summary>Chooses what an opponent wears: any parts, on the levels that the player's own have in the same places.</summary>
internal sealed class OpponentEquipment(HeroesService heroes, IBodyPartsDB parts, Chance chance)
{
    /// <summary>A pass may draw nothing but zeros, so there have to be several, but not for ever.</summary>
    private const int MostPasses = 100;

    /// <param name="levelDifference">By how much all levels together differ from the player's, as far as there is room.</param>
    public void Fill(List<(PartType Type, int Level)> equipment, HeroesType hero, int levelDifference)
    {
        equipment.Clear();
        if (!heroes.TryGetCurrentHeroData(out _, out HeroData? player, out _))
            return;
        foreach ((PositionType position, PartType part) in DrawParts(hero))
        {
            int worn = player.EquipedItems.FindIndex(item => item.type.ToSlotPosIndex() == (int)position);
            // Where the player has nothing, the opponent has something half of the time. One part he needs.
            if (worn < 0 && equipment.Count > 0 && chance.NextSingle() < 0.5f)
                continue;
            equipment.Add((part, worn < 0 ? 0 : player.EquipedItems[worn].level));
        }
        chance.Shuffle(CollectionsMarshal.AsSpan(equipment));
        Spread(equipment, levelDifference);
    }

    private void Spread(List<(PartType Type, int Level)> equipment, int difference)
    {
        int way = Math.Sign(difference);
        for (int pass = 0; pass < MostPasses && difference != 0; pass++)
        {
            int room = 0;
            for (int i = 0; i < equipment.Count; i++)
            {
                (PartType part, int level) = equipment[i];
                int free = way > 0 ? Math.Max(LevelsOf(part) - level - 1, 0) : Math.Max(level, 0);
                int step = chance.Next(Math.Min(Math.Abs(difference), free) + 1);
                equipment[i] = (part, level + way * step);
                difference -= way * step;
                room += free - step;
            }
            if (room == 0)
                return;
        }
    }

    /// <summary>Any parts, at any level.</summary>
    public void FillAtRandom(List<(PartType Type, int Level)> equipment, HeroesType hero)
    {
        equipment.Clear();
        equipment.AddRange(DrawParts(hero).Select(drawn => (drawn.Part, chance.Next(LevelsOf(drawn.Part)))));
    }

    /// <summary>One for each place of the hero that has any.</summary>
    private IEnumerable<(PositionType Position, PartType Part)> DrawParts(HeroesType hero)
    {
        if (!heroes.TryGetHeroAsset(hero, out HeroAsset? asset))
            yield break;
        foreach (PositionType position in Enum.GetValues<PositionType>())
            if (asset.TryGetRandomPartTypeBySlot(position, chance, out PartType part) && LevelsOf(part) > 0)
                yield return (position, part);
    }

    private int LevelsOf(PartType part) =>
        parts.TryGetItemTypeData(part, out PlayerItemData? data) ? data.itemsData.data.Count : 0;
}

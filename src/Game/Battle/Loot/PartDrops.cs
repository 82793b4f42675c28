/*
 * Turns a number of parts or a list of skins into drops and has the filler throw them out around a
 * point. Both ways fill the same list, so each clears it first, and neither may run inside the
 * other.
 */
using Engine.Scenes;
using Engine.Worlds;
using Game.Battle.Spawning;
using Game.Hero.Catalogue;
using Game.Hero.Roster;
using Game.Kinds;
using Game.Profile.Saves;

namespace Game.Battle.Loot;

/// <summary>Throws out the parts that the roster has next, as good as the player ever made them.</summary>
public sealed class PartDrops(
    EventBus events,
    CollectableData data,
    Chance chance,
    RunRecord record,
    IBodyPartsDB? parts = null,
    IPartsRoster? roster = null
)
{
    private readonly PointsGenerator _pointsGenerator = new(chance);
    private readonly BodyItemSpawnDataFiller _filler = new(data, parts);
    private readonly List<BodyItemDrop> _parts = new(16);

    public void Spawn(int count, in PointsGenerator.SpawnArgs args)
    {
        _parts.Clear();
        // Each call moves the roster on, so parts thrown out here are used up there. When it has
        // none to give, or there is no roster, fewer than count come out, down to none.
        for (int i = 0; i < count; i++)
            if (roster?.GetNext(increment: true) is { } part)
                _parts.Add(
                    new BodyItemDrop
                    {
                        type = part,
                        level = record.Player.MetaData.GetMaxPartLvl(part),
                        collectType = BodyItemDrop.CollectType.AddOnMetaGrid,
                    }
                );
        _filler.Spawn(_parts, events, _pointsGenerator, args, useDropAnimation: true);
    }

    public void SpawnSkins(BodySkinType[] skins, in PointsGenerator.SpawnArgs args)
    {
        _parts.Clear();
        // Empty entries are passed over. Skins travel as part types, marked VisualOnly and without
        // a level.
        foreach (BodySkinType skin in skins)
            if (skin != BodySkinType.None)
                _parts.Add(new BodyItemDrop { type = (PartType)skin, collectType = BodyItemDrop.CollectType.VisualOnly });
        _filler.Spawn(_parts, events, _pointsGenerator, args, useDropAnimation: true);
    }
}

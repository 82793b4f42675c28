using Engine.Scenes;
using Game.Battle.Templates;

namespace Game.Battle.Waves;

/// <summary>Makes the units of an act ahead, so that none has to be built in the middle of a fight.</summary>
public sealed class PreparePoolsService(EntityTemplates templates, ObjectPools pools)
{
    private const float MAX_UNITS_IN_POOL_MULT = 1.1f;

    public void PrepareAct(ActData act) => PrepareWaves(act.Waves);

    public void PrepareWaves(IEnumerable<Wave> waves)
    {
        IEnumerable<WaveEnemyData> enemies = waves.SelectMany(wave => wave.SubWaves).SelectMany(part => part.enemies);
        foreach (IGrouping<string, WaveEnemyData> sort in enemies.GroupBy(enemy => enemy.prefab))
            pools
                .Of(templates.Get(sort.Key).Object.Template!)
                .Prewarm((int)(sort.Max(enemy => enemy.maxOnScene) * MAX_UNITS_IN_POOL_MULT));
    }
}

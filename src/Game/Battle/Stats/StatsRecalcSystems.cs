/*
 * Works out the current stats of entities with a StatsRecalcRequest in two halves: the first
 * system sets their multipliers to one, the second multiplies base by multiplier into StatsCurr
 * and MaxHealth. Effects have to add their share between the two runs, or the reset wipes it out.
 * The request stays until the second half is done, because both filters select by it.
 */
using Engine.Worlds;
using Game.Battle.Lifecycle;
using Toolkit.Utils;

namespace Game.Battle.Stats;

// Stats are base x (1 + the sum of all effects). They are worked out early in a step, for those who asked.

public sealed class Start_StatsRecalcSystem(World world) : ISystem
{
    private readonly Pool<StatsBaseMult> _mults = world.Pool<StatsBaseMult>();
    private readonly Filter _asked = world
        .Filter<StatsRecalcRequest>()
        .With<StatsBaseMult>()
        .Without<DestroyTag>()
        .Without<DestroyRequest>()
        .Build();

    public void Run()
    {
        foreach (int entity in _asked)
            _mults.Get(entity).SetOne();
    }
}

public sealed class End_StatsRecalcSystem(World world, StatsAspect stats) : ISystem
{
    private readonly Filter _asked = world
        .Filter<StatsRecalcRequest>()
        .With<StatsBase>()
        .With<StatsCurr>()
        .With<StatsBaseMult>()
        .With<MaxHealth>()
        .Without<DestroyTag>()
        .Build();

    public void Run()
    {
        foreach (int entity in _asked)
        {
            StatsCurr found = UnsafeUtils.Mult<StatsBase, StatsBaseMult, StatsCurr>(
                stats.Base.Get(entity),
                stats.BaseMult.Get(entity)
            );
            ref float max = ref stats.MaxHealth.Get(entity).value;
            ref StatsCurr current = ref stats.Curr.Get(entity);
            // Taken before the old maximum is overwritten. With 60 of 100 health and a new maximum
            // of 120, the gain is 20 and health becomes 80; with a new maximum of 90 it stays 60.
            float gain = found.hp - max;
            max = found.hp;
            // A lower maximum takes no health away.
            if (!stats.RecalcReq.Get(entity).reInitHp)
            {
                if (gain > 0)
                    stats.HealthChangedTag.GetOrAdd(entity);
                found.hp = current.hp + (gain > 0 ? gain : 0);
            }
            // With reInitHp set, found.hp is still the full new maximum here.
            current = found;
            stats.RecalcReq.Remove(entity);
        }
    }
}

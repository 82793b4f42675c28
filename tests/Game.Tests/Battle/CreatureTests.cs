/*
 * Plays whole battles with creatures loaded by name from their templates and checks how they
 * attack and what they leave behind. A test builds a TestField, in most cases gives the hero so
 * much health that he outlives it, lets UnitFactory make the creature, and then advances the
 * battle step by step. Results are read between steps from component pools and from filters over
 * the living entities. Health or other templates must be in place before the steps that are
 * judged, because a test compares against the state it noted earlier. Waiting loops are bounded,
 * so a creature that does nothing makes a test fail instead of hanging it.
 */
using System.Numerics;
using Engine.Diagnostics;
using Engine.Worlds;
using Game.Battle.Animations;
using Game.Battle.Fighting;
using Game.Battle.Lifecycle;
using Game.Battle.Shots;
using Game.Battle.Space;
using Game.Battle.Spawning;
using Game.Battle.Stats;
using Game.Battle.Templates;
using Game.Battle.Units;
using Game.Battle.Views;
using Xunit;

namespace Game.Tests.Battle;

public class CreatureTests
{
    /// <summary>
    /// Put before a creature's name to make its template key, as in "creatures/bat".
    /// </summary>
    private const string Folder = "creatures/";
    /// <summary>
    /// High enough that a hero who has it survives the whole test, so any value below it means that
    /// he was hurt.
    /// </summary>
    private const float Health = 1e6f;
    /// <summary>
    /// Counted in battle steps: 3000 steps of 0.02 s are 60 s.
    /// </summary>
    private const int OneMinute = 3000;
    /// <summary>
    /// Seconds in one battle step. It is not handed to the battle but used to turn steps into time
    /// here, so it has to agree with the step that TestBattle takes.
    /// </summary>
    private const float Step = 0.02f;

    /// <summary>Whoever has a file here can fight: it comes, hurts a hero who stands still, falls and leaves nothing behind.</summary>
    [Theory]
    [InlineData("bat")]
    [InlineData("beetle")]
    [InlineData("biter")]
    [InlineData("biter-champion")]
    [InlineData("bloater")]
    [InlineData("crab")]
    [InlineData("crab-veteran")]
    [InlineData("egg")]
    [InlineData("impostor")]
    [InlineData("jelly")]
    [InlineData("keeper")]
    [InlineData("mushroom")]
    [InlineData("ram")]
    [InlineData("spitter")]
    [InlineData("toad-king")]
    [InlineData("toad-king-veteran")]
    public void A_creature_hurts_the_hero_and_dies_without_a_trace(string name)
    {
        var field = new TestField();
        TestBattle battle = field.Battle;
        var tough = new StatsBase { hp = Health, bodyRadius = 2 };
        battle.Get<StatsAspect>().ApplyTo(field.Hero, ref tough);
        // The raised health is checked after one step and before any creature exists, so the wait
        // below starts from a hero at exactly Health.
        battle.Step();
        Assert.Equal(Health, battle.Pool<StatsCurr>().Get(field.Hero).hp);
        // Taken while the creature is not there yet. The same number at the end shows that shots,
        // rings and effects are gone as well as the creature itself.
        int before = battle.World.AliveCount;
        EntityView template = battle.Get<EntityTemplates>().Get(Folder + name);
        Assert.True(battle.Get<UnitFactory>().TryCreate(template, new Vector3(30, 0, 5), Quaternion.Identity, default));
        Filter units = battle.World.Filter<UnitMarker>().Build();

        int steps = 0;
        // The health is tested first, so the counter stops with the step that hurt him. Without a
        // hit it ends at 3001, and a hit in the 3000th step leaves 3000; both fail the check that
        // follows.
        while (battle.Pool<StatsCurr>().Get(field.Hero).hp >= Health && steps++ < OneMinute)
            battle.Step();
        Assert.True(steps < OneMinute, "It never hurt anybody.");

        // Every round strikes whatever units exist by then, so units that appear after an earlier
        // round are struck too. The blow has a direction, and 250 steps (5 s) give the fall and
        // the leftovers time to end.
        for (int i = 0; i < 3; i++)
        {
            foreach (int unit in units)
                battle.Events.New<AttackSingleTargetEvent>() = new AttackSingleTargetEvent
                {
                    target = battle.World.Pack(unit),
                    atkData = new AttackData
                    {
                        from = battle.World.Pack(field.Hero),
                        damage = 1e5f,
                        deadAnimType = UnitDeadAnimPreset.Type.Directional,
                    },
                };
            battle.Step(250);
        }
        // The hero must not be in this filter, or the count could not reach zero while he lives.
        Assert.Equal(0, units.Count);
        Assert.Equal(before, battle.World.AliveCount);
    }

    /// <summary>Who steps out of a ring in time must not be hit, and who stays must know when.</summary>
    [Theory]
    [InlineData("beetle")]
    [InlineData("biter-champion")]
    [InlineData("bloater")]
    [InlineData("crab")]
    [InlineData("crab-veteran")]
    [InlineData("keeper")]
    [InlineData("mushroom")]
    [InlineData("toad-king")]
    [InlineData("toad-king-veteran")]
    public void A_blow_comes_when_its_ring_is_full(string name)
    {
        var field = new TestField();
        TestBattle battle = field.Battle;
        var tough = new StatsBase { hp = Health, bodyRadius = 2 };
        battle.Get<StatsAspect>().ApplyTo(field.Hero, ref tough);
        EntityView template = battle.Get<EntityTemplates>().Get(Folder + name);
        battle.Get<UnitFactory>().TryCreate(template, new Vector3(22, 0, 5), Quaternion.Identity, default);
        // A ring is recognised by what it is made of: an entity that is animated in scale and has
        // a limited lifetime.
        Filter rings = battle.World.Filter<AnimScale>().With<Lifetime>().Build();
        var seen = new HashSet<Entity>();
        List<float> ends = [];
        List<float> blows = [];
        float health = Health;
        // Both lists take their times from the same variable, so it does not matter whether it
        // marks the start or the end of a step.
        for (float now = 0; now < 25; now += Step)
        {
            battle.Step();
            // A ring is met again in every step it lives; the set lets it count once, when it is
            // new. One first seen at 3.00 with a duration of 1.5 is due at 4.50.
            foreach (int ring in rings)
                if (seen.Add(battle.World.Pack(ring)))
                    ends.Add(now + battle.Pool<AnimScale>().Get(ring).duration);
            float left = battle.Pool<StatsCurr>().Get(field.Hero).hp;
            if (left < health)
                blows.Add(now);
            // Following the current value makes every further loss a blow of its own, not just the
            // first drop below Health.
            health = left;
        }
        Assert.NotEmpty(ends);
        // The run stops at 25 s, so rings that fill at 24 s or later are left out: their blow
        // might come after the end. For a ring due at 4.50 a blow from 4.40 to 4.60 is accepted,
        // five steps to either side. A blow without a ring does not fail the test.
        foreach (float end in ends.Where(end => end < 24))
            Assert.Contains(blows, blow => MathF.Abs(blow - end) <= 0.1f);
    }

    /// <summary>A boss who only walks behind the hero would never be dangerous.</summary>
    [Theory]
    [InlineData("crab")]
    [InlineData("crab-veteran")]
    [InlineData("toad-king")]
    [InlineData("toad-king-veteran")]
    public void A_boss_strikes_also_who_keeps_his_distance(string name)
    {
        const float distance = 20;
        var field = new TestField();
        TestBattle battle = field.Battle;
        EntityView template = battle.Get<EntityTemplates>().Get(Folder + name);
        battle.Get<UnitFactory>().TryCreate(template, new Vector3(distance, 0, 5), Quaternion.Identity, default);
        Filter units = battle.World.Filter<UnitMarker>().Build();
        Filter warnings = battle.World.Filter<AnimScale>().With<Lifetime>().Build();
        int steps = 0;
        // After each step the hero is put 20 units from the boss again, so walking never brings it
        // closer. The wait ends as soon as a timed, growing warning exists, whether or not the
        // strike then lands.
        for (; warnings.Count == 0 && steps < OneMinute; steps++)
        {
            battle.Step();
            foreach (int boss in units)
                field.PlaceOf(field.Hero) = field.PlaceOf(boss) - Vector3.UnitX * distance;
        }
        Assert.True(steps < OneMinute, "It never struck.");
    }

    /// <summary>Nobody could step out of eight shots at one spot in one moment. The same battle is always the same.</summary>
    [Theory]
    [InlineData("mushroom")]
    [InlineData("spitter")]
    public void Those_who_come_together_do_not_shoot_together(string name)
    {
        const int pack = 8;
        int[] shots = FirstShots(name, pack);
        // FirstShots returns fewer entries when the minute runs out, so this fails if too few
        // shots were fired.
        Assert.Equal(pack, shots.Length);
        // The steps come in ascending order, so last minus first is the whole spread. It has to be
        // more than 0.5 / 0.02 = 25 steps.
        Assert.True(shots[^1] - shots[0] > 0.5f / Step, "They shoot as one.");
        Assert.True(shots.GroupBy(step => step).Max(together => together.Count()) <= 3, "Too many shoot at once.");
        // A second, fresh battle must give the very same step numbers. Chance that is not
        // repeatable, or state carried over from the first battle, would break this.
        Assert.Equal(shots, FirstShots(name, pack));
    }

    /// <summary>It touches him before it bursts.</summary>
    [Fact]
    public void A_spore_costs_a_shield_one_hit()
    {
        var field = new TestField();
        TestBattle battle = field.Battle;
        Pool<ShieldExplosive> shields = battle.Pool<ShieldExplosive>();
        shields.Add(field.Hero).hitsAbsorbCount = 8;
        EntityView template = battle.Get<EntityTemplates>().Get(Folder + "mushroom");
        battle.Get<UnitFactory>().TryCreate(template, new Vector3(22, 0, 5), Quaternion.Identity, default);
        // Ends with the first hit that the shield absorbs. If none comes within the minute the
        // count is still 8 and the last check fails.
        for (int step = 0; shields.Get(field.Hero).hitsAbsorbCount == 8 && step < OneMinute; step++)
            battle.Step();
        // One more second, so that a burst counted as a second hit would show as 6 instead of 7.
        battle.Step(50);
        Assert.Equal(7, shields.Get(field.Hero).hitsAbsorbCount);
    }

    /// <summary>It comes from afar. Its line tells whom it hurts: nobody beside it, and once is enough.</summary>
    [Theory]
    [InlineData("ram", 0, 1)]
    [InlineData("ram", 3, 1)]
    [InlineData("ram", 5.5f, 0)]
    [InlineData("ram", 0, 1, 2)]
    [InlineData("crab", 0, 1)]
    [InlineData("crab", 8.5f, 1)]
    [InlineData("crab", 10.5f, 0)]
    [InlineData("crab", 0, 1, 2)]
    [InlineData("crab-veteran", 0, 1, 2)]
    public void A_charge_hurts_whom_it_runs_through(string name, float besideLine, int blows, float beforeWall = 100)
    {
        var field = new TestField();
        // By default the arena's first vector has x = 0; a beforeWall of 2 makes it 98. That
        // shifts the arena along X and brings its edge close behind the hero as seen from the
        // creature, which comes from x = 20. The new settings count once the bounds are refreshed,
        // so this precedes the creature.
        field.Bounds.SetReferenceSettings(new ArenaSpawnSettings { bounds = new(new(100 - beforeWall, 0, 0), new(100)) });
        field.Bounds.RefreshBounds();
        TestBattle battle = field.Battle;
        var tough = new StatsBase { hp = Health, bodyRadius = 2 };
        battle.Get<StatsAspect>().ApplyTo(field.Hero, ref tough);
        battle
            .Get<UnitFactory>()
            .TryCreate(battle.Get<EntityTemplates>().Get(Folder + name), new(20, 0, 0), Quaternion.Identity, default);
        Filter aiming = battle.World.Filter<DashToPointPrepair>().Build();
        for (int step = 0; aiming.Count == 0 && step < OneMinute; step++)
            battle.Step();
        // He is moved only when the dash is already being prepared, so the creature has to keep to
        // the line it took along X. Expected for the ram: 3 beside the line is still hit and 5.5
        // is not; for the crab the limit lies between 8.5 and 10.5.
        field.PlaceOf(field.Hero) = new Vector3(0, 0, besideLine);
        int hits = 0;
        for (int step = 0; step < 100; step++)
        {
            float before = battle.Pool<StatsCurr>().Get(field.Hero).hp;
            battle.Step();
            // Counts the steps in which health fell, not the amount. In these 100 steps (2 s) a
            // charge that hurt him again in a later step would give 2.
            hits += battle.Pool<StatsCurr>().Get(field.Hero).hp < before ? 1 : 0;
        }
        Assert.Equal(blows, hits);
    }

    /// <summary>
    /// Sets count creatures in a row, 5 apart (z from -20 to 15 for eight), and returns the step
    /// numbers at which the first count projectiles appeared, in ascending order. It counts shots,
    /// not shooters, so a creature that fires twice takes two entries. The list is shorter if the
    /// minute ends first.
    /// </summary>
    private static int[] FirstShots(string name, int count)
    {
        var field = new TestField();
        TestBattle battle = field.Battle;
        var tough = new StatsBase { hp = Health, bodyRadius = 2 };
        battle.Get<StatsAspect>().ApplyTo(field.Hero, ref tough);
        EntityView template = battle.Get<EntityTemplates>().Get(Folder + name);
        for (int i = 0; i < count; i++)
            battle.Get<UnitFactory>().TryCreate(template, new Vector3(22, 0, i * 5 - 20), Quaternion.Identity, default);
        Filter shots = battle.World.Filter<ProjectileMarker>().Build();
        var seen = new HashSet<Entity>();
        List<int> steps = [];
        for (int step = 0; steps.Count < count && step < OneMinute; step++)
        {
            battle.Step();
            foreach (int shot in shots)
                if (seen.Add(battle.World.Pack(shot)) && steps.Count < count)
                    steps.Add(step);
        }
        return [.. steps];
    }
}

/*
 * Checks the frame around the battle's systems: which of them each mode runs, how long marks and
 * events live, what a new battle does to the one before it, and how the provider catalogue sorts
 * components. There is no shared field here; tests that need a battle make their own. The clean
 * start is tested with two battles on one GameLoop, because only then does the second have a first
 * to replace.
 */
using Engine.Diagnostics;
using Engine.Scenes;
using Engine.Worlds;
using Game.Battle.Lifecycle;
using Game.Battle.Providers;
using Game.Battle.Running;
using Game.Battle.Signals;
using Game.Battle.Space;
using Game.Battle.Stats;
using Game.Kinds;
using Xunit;

namespace Game.Tests.Battle;

public class ScheduleTests
{
    /// <summary>
    /// The numbers count the entries missing from a mode, so adding a system that is limited to
    /// certain modes means changing them here.
    /// </summary>
    [Theory]
    [InlineData(Gamemode.Survivor, 2)]
    [InlineData(Gamemode.Floors, 3)]
    [InlineData(Gamemode.PvP, 5)]
    public void Every_mode_leaves_out_what_only_others_need(Gamemode mode, int leftOut)
    {
        ScheduleEntry[] entries = [.. BattleSchedule.In(mode)];
        Assert.Equal(leftOut, BattleSchedule.All.Count - entries.Length);
        Assert.Equal(nameof(SyncTransformsSystem), Assert.Single(entries, entry => entry.IsOnceAFrame).Name);
    }

    [Fact]
    public void A_step_long_mark_lives_until_its_place_comes_again()
    {
        var battle = new TestBattle();
        int entity = battle.Create(new HealthChangedTag());
        battle.Pool<Lifetime>().Add(entity).value = 5;
        battle.Step();
        Assert.False(battle.Pool<HealthChangedTag>().Has(entity));
    }

    [Fact]
    public void A_paused_battle_keeps_its_events()
    {
        var battle = new TestBattle();
        var service = battle.Get<EcsStartupService>();
        // While the service is inactive three steps must leave the event raised. Once it is active
        // again, a single step uses it up.
        service.IsActive = false;
        battle.Events.Single<SubWaveStartEvent>().Raise();
        battle.Step(3);
        Assert.True(battle.Events.Single<SubWaveStartEvent>().IsRaised);
        service.IsActive = true;
        battle.Step();
        Assert.False(battle.Events.Single<SubWaveStartEvent>().IsRaised);
    }

    [Fact]
    public void The_next_battle_of_a_process_starts_clean()
    {
        var loop = new GameLoop();
        var first = new TestBattle(loop: loop);
        World old = first.World;
        // The handle is packed while the first world lives, and asked about after that world is
        // destroyed: it must answer false.
        Entity kept = old.Pack(first.Create(new StatsBase { hp = 3 }));
        first.Events.CallWEvent("left over", default);
        EventBus oldEvents = first.Events;

        var second = new TestBattle(loop: loop);
        Assert.True(old.IsDestroyed);
        Assert.False(old.IsAlive(kept));
        Assert.False(oldEvents.Has<WEvent>());
        Assert.Equal(0, second.World.AliveCount);
        Assert.False(second.Events.Has<WEvent>());
        // EcsEvents.Game is static and outlives a battle, so it has to be turned to the new
        // battle's bus.
        Assert.Same(second.Events, EcsEvents.Game);
    }

    [Fact]
    public void The_catalogue_treats_each_component_as_it_says()
    {
        // A lower bound on the count is needed because Assert.All would pass on an empty
        // catalogue.
        Assert.InRange(ProviderCatalogue.All.Count, 111, int.MaxValue);
        Assert.All(ProviderCatalogue.All, entry => Assert.Equal(entry.Kind, KindOf(entry)));
    }

    /// <summary>
    /// Works out the kind from the interfaces of the component, with event before override before
    /// container. Request and passive have no interface to show them, so the entry's own word is
    /// taken once the three checks have failed. An entry that claims Event without IEventReplicant
    /// comes out as Plain, and the test fails.
    /// </summary>
    private static ProviderKind KindOf(CatalogueEntry entry)
    {
        Type component = entry.ComponentType!;
        if (component.IsAssignableTo(typeof(IEventReplicant)))
            return ProviderKind.Event;
        if (component.IsAssignableTo(typeof(IOtherComponentModify)))
            return ProviderKind.Override;
        if (component.IsAssignableTo(typeof(IContainsComponentProvider)))
            return ProviderKind.Container;
        return entry.Kind is ProviderKind.Request or ProviderKind.Passive ? entry.Kind : ProviderKind.Plain;
    }
}

/*
 * Checks in which step an entity leaves the world, for the different ways it can be made to go.
 * One test starts a way out through DestroyAspect or by adding components, then steps the battle
 * and looks just before and just after the expected step; the other stops the clock to part ageing
 * from plain requests.
 */
using Game.Battle.Lifecycle;
using Game.Battle.Loot;
using Game.Battle.Places;
using Game.Battle.Running;
using Game.Battle.Units;
using Game.Battle.Views;

namespace Game.Tests.Battle;

public class LifecycleTests
{
    /// <summary>
    /// The ways out, of which the switch in the test below sets up one per case.
    /// </summary>
    public enum Death
    {
        AtOnce,
        Shown,
        OfAge,
        WithOwner,
        Forced,
    }

    [Theory]
    [InlineData(Death.AtOnce, 1)]
    [InlineData(Death.Shown, 4)] // three steps of waiting, counted from the step after the request
    [InlineData(Death.OfAge, 4)] // two steps of life, one to notice, one to go
    [InlineData(Death.WithOwner, 2)]
    [InlineData(Death.Forced, 1)]
    public void Each_way_out_takes_its_steps(Death death, int steps)
    {
        var battle = new TestBattle();
        int entity = battle.Create(new DropCollectableOnDeadTag());
        var ends = battle.Get<DestroyAspect>();
        switch (death)
        {
            case Death.AtOnce:
                ends.SoftKill(entity);
                break;
            case Death.Shown:
                ends.SoftKill(entity);
                // 2.5 steps of time are used up in the third step of waiting; the half keeps
                // rounding from deciding the count.
                battle.Pool<HasDestroyAnimationTimer>().Add(entity).timeLeft = TestBattle.Delta * 2.5f;
                break;
            case Death.OfAge:
                // 1.5 steps of life run out in the second step.
                battle.Pool<Lifetime>().Add(entity).value = TestBattle.Delta * 1.5f;
                break;
            case Death.WithOwner:
                // Only the owner is asked to go; the entity follows one step behind, through its
                // link and its tag.
                int owner = battle.Create(new UnitMarker());
                battle.Pool<Owner>().Add(entity).value = battle.World.Pack(owner);
                battle.Pool<DestroyIfOwnerDeadTag>().Add(entity);
                ends.SoftKill(owner);
                break;
            case Death.Forced:
                ends.ForceKill(entity);
                // A forced end acts on the components at once, before any step: loot is called off
                // and the death effect simplified.
                Assert.False(battle.Pool<DropCollectableOnDeadTag>().Has(entity));
                Assert.True(battle.Pool<SimplifyDeadEffect>().Has(entity));
                break;
        }
        // Looking on both sides of the last step pins the count exactly, so leaving too early
        // fails as well as too late.
        battle.Step(steps - 1);
        Assert.True(battle.World.IsAlive(entity));
        battle.Step();
        Assert.False(battle.World.IsAlive(entity));
    }

    [Fact]
    public void While_the_clock_stands_still_nobody_ages_but_requests_are_met()
    {
        var battle = new TestBattle();
        battle.Get<TimeService>().timeScale = 0;
        // This life would be used up within a step or so if the clock ran, so surviving five steps
        // shows that no time was taken off it.
        int young = battle.Create(new Lifetime { value = TestBattle.Delta });
        int asked = battle.Create(new DestroyRequest());
        battle.Step(5);
        Assert.True(battle.World.IsAlive(young));
        Assert.False(battle.World.IsAlive(asked));
    }
}

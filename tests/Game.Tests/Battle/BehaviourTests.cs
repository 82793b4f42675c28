/*
 * Checks how doors, guards, state machines and delayed component lists behave over several steps.
 * The tests put their components on entities of a test field, step the battle, and look at which
 * tags and components are there afterwards. Most enemies stand at x = 40 or beyond, out of the
 * hero's reach at first, and MoveHero brings him nearer or takes him away. The order of steps
 * matters: what a test adds or changes shows its effect after the next step.
 */
using System.Numerics;
using Engine.Worlds;
using Game.Battle.Fighting;
using Game.Battle.Passives;
using Game.Battle.Places;
using Game.Battle.Providers;
using Game.Battle.Rooms;
using Game.Battle.Signals;
using Game.Battle.Space;
using Game.Battle.Stats;
using Game.Battle.Units;
using Xunit;

namespace Game.Tests.Battle;

public class BehaviourTests
{
    private readonly TestField _field = new();

    private TestBattle Battle => _field.Battle;

    /// <summary>
    /// A wrong key sends the lock back to its start. In "A C B" the B then comes first and is
    /// wrong; in "C A B" nothing was lost yet. In "A A B" the second A is wrong and does not count
    /// as a new beginning either, so the door stays shut.
    /// </summary>
    [Theory]
    [InlineData("A B", true)]
    [InlineData("A C B", false)]
    [InlineData("C A B", true)]
    [InlineData("A A B", false)]
    public void A_door_opens_to_its_keys_in_order(string heard, bool opens)
    {
        int door = Battle.Create(new DoorMarker());
        Battle.Pool<DoorLock>().Add(door) = new DoorLock { resetIfWrongKey = true, keys = [new("A"), new("B")] };
        // C opens nothing, but the door must listen for it, or the wrong key would never reach the
        // lock. The step below makes the listener before the keys are called.
        Battle.Pool<CreateWEventsListenerRequest>().Add(door).events = [new("A"), new("B"), new("C")];
        Battle.Step();
        foreach (string key in heard.Split(' '))
            Battle.Events.CallWEvent(key, default);
        Battle.Step();
        Assert.Equal(!opens, Battle.Pool<DoorLock>().Has(door));
    }

    /// <summary>
    /// By distance, 15 is within the 20 allowed and 25 is not, so one step is enough to give up. By
    /// time, the hero at 15 is beyond the trigger distance of 10, and the guard keeps awake for ten
    /// steps but not for sixty, when its one second is over.
    /// </summary>
    [Theory]
    [InlineData(GuardLostTargetType.Distance, 15, 10, true)]
    [InlineData(GuardLostTargetType.Distance, 25, 1, false)]
    [InlineData(GuardLostTargetType.Time, 15, 10, true)]
    [InlineData(GuardLostTargetType.Time, 15, 60, false)]
    public void A_guard_wakes_up_and_gives_up(GuardLostTargetType rule, float distance, int steps, bool isStillAwake)
    {
        int guard = _field.AddEnemy(new Vector3(40, 0, 0), 10);
        Battle.Pool<GuardBehavior>().Add(guard) = new GuardBehavior
        {
            triggerDistance = 10,
            maxHeightDiff = 1,
            guardLostTargetType = rule,
            lostTargetDistance = 20,
            lostTargetTime = 1,
            originPosition = new Vector3(40, 0, 0),
            targetEntity = Battle.World.Pack(_field.Hero),
        };
        Battle.Step();
        Assert.False(IsAwake(guard));
        // Five units from the guard, within its trigger distance.
        MoveHero(35);
        Battle.Step();
        Assert.True(IsAwake(guard));
        MoveHero(40 - distance);
        Battle.Step(steps);
        Assert.Equal(isStillAwake, IsAwake(guard));
    }

    /// <summary>They stand in a row, too far away to see the hero. The last is out of the others' earshot.</summary>
    [Theory]
    [InlineData(false, "")]
    [InlineData(true, "0 1 2")]
    public void A_guard_who_is_hurt_wakes_his_pack_one_by_one(bool isHurt, string awake)
    {
        // An alarm carries 6 units: the gaps of 5 pass it on, the gap of 10 before the last does
        // not. The hero may be up to 70 away, so that those who wake do not give up again for his
        // distance.
        int[] guards = [.. new[] { 40, 45, 50, 60 }.Select(x => _field.AddEnemy(new Vector3(x, 0, 0), 10))];
        foreach (int guard in guards)
            Battle.Pool<GuardBehavior>().Add(guard) = new GuardBehavior
            {
                triggerDistance = 10,
                maxHeightDiff = 1,
                lostTargetDistance = 70,
                alarmDistance = 6,
                alarmDelay = 0.2f,
                originPosition = _field.PlaceOf(guard),
                targetEntity = Battle.World.Pack(_field.Hero),
            };
        Battle.Step();
        // What weakens them all is no wound.
        Battle.Pool<SetupPassiveAbility<EnemiesHealthDecrease>>().Add(_field.Hero).value = new() { percentOfMaxHp = 0.25f };
        // Lets the weakening take effect before the wound, so that the guards know their lowered
        // health and the single point lost next stands out as a hit.
        Battle.Step(2);
        if (isHurt)
            Battle.Pool<StatsCurr>().Get(guards[0]).hp--;
        Battle.Step();
        Assert.Equal(isHurt, IsAwake(guards[0]));
        // The neighbour has heard the alarm but waits out its delay of 0.2 seconds first.
        Assert.False(IsAwake(guards[1]));
        // Long enough for two delays one after the other, from the first guard to the second and
        // on to the third.
        Battle.Step(20);
        Assert.Equal(awake, string.Join(' ', Enumerable.Range(0, guards.Length).Where(i => IsAwake(guards[i]))));
    }

    /// <summary>They would give up at once, and wake each other for ever.</summary>
    [Fact]
    public void Guards_whom_the_hero_has_left_far_behind_are_woken_by_nobody()
    {
        int[] guards = [.. new[] { 40, 45 }.Select(x => _field.AddEnemy(new Vector3(x, 0, 0), 10))];
        foreach (int guard in guards)
            Battle.Pool<GuardBehavior>().Add(guard) = new GuardBehavior
            {
                triggerDistance = 10,
                maxHeightDiff = 1,
                lostTargetDistance = 20,
                alarmDistance = 6,
                alarmDelay = 0.2f,
                originPosition = _field.PlaceOf(guard),
                targetEntity = Battle.World.Pack(_field.Hero),
            };
        Battle.Step();
        // He was called while the hero was still near.
        Battle.Pool<GuardBehavior>().Get(guards[0]).alarmTimeLeft = 0;
        // Looked at after each step, because a guard who woke and gave up again at once would be
        // missed at the end.
        for (int step = 0; step < 50; step++)
        {
            Battle.Step();
            Assert.False(IsAwake(guards[1]));
        }
    }

    /// <summary>
    /// The calm state has two steps that follow each other in a ring, and a component that lasts as
    /// long as the state. The health condition leads to the angry state, but is acted on when a
    /// step ends, not in the middle of one. Tags on the unit tell which state and step it is in.
    /// </summary>
    [Fact]
    public void A_behaviour_goes_through_its_steps_and_changes_its_state_between_two()
    {
        var data = new SMB_EntityData
        {
            states =
            [
                new State
                {
                    stateID = new("calm"),
                    onEnterAddComponents = Gives(new NoSelfDamage()),
                    steps = [StepOf(new ImmortalTag()), StepOf(new DisableMovementTag())],
                    transitions =
                    [
                        new StateTransition
                        {
                            type = StateChangeConditions.HpBelowPercent,
                            arg1 = 0.5f,
                            nextStateID = new("angry"),
                        },
                    ],
                },
                new State { stateID = new("angry"), steps = [StepOf(new DisableAttackTag())] },
            ],
        };
        int unit = _field.AddEnemy(new Vector3(40, 0, 0), 10);
        Battle.Pool<SMB_CreateRequest>().Add(unit).data = data;
        Assert.Equal("immortal calm", StateAfterStep());
        EndStep();
        Assert.Equal("rooted calm", StateAfterStep());
        EndStep();
        // After the last step the first comes round again, and the state has not been left.
        Assert.Equal("immortal calm", StateAfterStep());
        Battle.Pool<StatsCurr>().Get(unit).hp = 5;
        // The condition is already met at 5 health, yet the step under way is not cut short.
        Assert.Equal("immortal calm", StateAfterStep());
        EndStep();
        // No other word may be left: the old step and the old state must take their components
        // with them.
        Assert.Equal("angry", StateAfterStep());

        // Just marks the step as done; the change comes with the battle step inside
        // StateAfterStep.
        void EndStep() => Battle.Pool<SMB_SetNextStepTag>().Add(unit);

        // Steps the battle before it looks, so two calls in a row are two steps. The words come in
        // a fixed order, and the nulls of missing tags are dropped.
        string StateAfterStep()
        {
            Battle.Step();
            return string.Join(
                ' ',
                new[]
                {
                    Battle.Pool<ImmortalTag>().Has(unit) ? "immortal" : null,
                    Battle.Pool<DisableMovementTag>().Has(unit) ? "rooted" : null,
                    Battle.Pool<DisableAttackTag>().Has(unit) ? "angry" : null,
                    Battle.Pool<NoSelfDamage>().Has(unit) ? "calm" : null,
                }.OfType<string>()
            );
        }
    }

    [Fact]
    public void Lists_are_applied_once_when_their_moment_comes()
    {
        int unit = _field.AddEnemy(new Vector3(40, 0, 0), 10);
        Battle.Pool<TargetEntity>().Add(unit).value = Battle.World.Pack(_field.Hero);
        // No time is set, so the timer has already run out and the list is due in the first step.
        Battle.Pool<AddCompsOnTimerEnd>().Add(unit).addComponents = Gives(new ImmortalTag());
        Battle.Pool<AddCompsOnTargetInRange>().Add(unit) = new() { radius = 10, addComponents = Gives(new NoSelfDamage()) };
        Battle.Step();
        // Remove tells whether the component was there and clears it as well, so that a second
        // giving would show up below.
        Assert.Equal((true, false), (Battle.Pool<ImmortalTag>().Remove(unit), Battle.Pool<NoSelfDamage>().Has(unit)));
        // Now 8 units from the unit, within the radius of 10.
        MoveHero(32);
        Battle.Step();
        Assert.Equal((false, true), (Battle.Pool<ImmortalTag>().Has(unit), Battle.Pool<NoSelfDamage>().Remove(unit)));
        // The hero is still in range, but the list was used up and must not give its component
        // again.
        Battle.Step();
        Assert.False(Battle.Pool<NoSelfDamage>().Has(unit));
    }

    private static EntityComponentsProvider Gives<T>(T component)
        where T : struct => new(new ComponentProvider<T>(component));

    private static Step StepOf<T>(T component)
        where T : struct => new() { componentsProvider = Gives(component) };

    /// <summary>
    /// A sleeping guard is rooted and has no target, and being awake takes the opposite of both. A
    /// guard half way between counts as asleep.
    /// </summary>
    private bool IsAwake(int guard) => !Battle.Pool<DisableMovementTag>().Has(guard) && Battle.Pool<TargetEntity>().Has(guard);

    private void MoveHero(float x) =>
        Battle.Get<Game.Battle.Views.WorldObjectAspect>().ForceSetPosition(_field.Hero, new Vector3(x, 0, 0));
}

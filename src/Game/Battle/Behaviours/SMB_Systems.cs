/*
 * Runs behaviours made of states and steps, whose components are put on an entity and cleaned up
 * when it moves on. A create request is handed to the SMBAspect, a timer marks a step as done, and
 * SMB_EntitySystem answers that mark, a health condition or a direct order. It makes its changes
 * through SetActiveState, which tidies up the old state or step before it applies the new one.
 */
using Engine.Scenes;
using Engine.Worlds;
using Game.Battle.Lifecycle;
using Game.Battle.Providers;
using Game.Battle.Running;
using Game.Battle.Stats;
using Game.Battle.Units;

namespace Game.Battle.Behaviours;

// Behaviours that a file tells as states and steps, in the order of the schedule.

public sealed class SMB_CreateRequestSystem(World world, SMBAspect machines) : ISystem
{
    private readonly Pool<SMB_CreateRequest> _requests = world.Pool<SMB_CreateRequest>();
    private readonly Filter _asking = world.Filter<SMB_CreateRequest>().Without<DestroyTag>().Build();

    public void Run()
    {
        foreach (int entity in _asking)
        {
            SMB_EntityData? data = _requests.Get(entity).data;
            _requests.Remove(entity);
            machines.ApplyTo(entity, data);
        }
    }
}

public sealed class SMB_NextStepByTimeSystem(World world, SMBAspect machines, TimeService time, Chance chance) : ISystem
{
    private readonly Filter _timed = world.Filter<SMB_Entity>().With<SMB_NextStepByTime>().Without<DestroyTag>().Build();

    public void Run()
    {
        foreach (int entity in _timed)
        {
            ref SMB_NextStepByTime step = ref machines.NextStepByTime.Get(entity);
            // The spread is rolled once and then set to 0, or it would be added in each run. With
            // timeLeft 2, spread 1 and a roll of 0.25 the step lasts 2.25.
            if (step.spread > 0)
                (step.timeLeft, step.spread) = (step.timeLeft + step.spread * chance.NextSingle(), 0);
            if ((step.timeLeft -= time.deltaTime) > 0)
                continue;
            machines.NextStepByTime.Remove(entity);
            machines.NextStepTag.GetOrAdd(entity);
        }
    }
}

/// <summary>Moves behaviours on: a new state waits until the step that runs is over.</summary>
public sealed class SMB_EntitySystem(World world, EventBus events, SMBAspect machines, StatsAspect stats) : ISystem
{
    private readonly Filter _machines = world.Filter<SMB_Entity>().Without<DestroyTag>().Build();
    private readonly Filter _stepsDone = world.Filter<SMB_Entity>().With<SMB_SetNextStepTag>().Without<DestroyTag>().Build();
    private readonly Filter _told = world.Filter<SMB_Entity>().With<SMB_SetState>().Without<DestroyTag>().Build();

    public void Run()
    {
        // Only marks a transition as waiting. It comes first, so that a step which is already done
        // can carry it out in this same run.
        foreach (int entity in _machines)
            CheckTransitions(entity, ref machines.SMB.Get(entity));
        foreach (int entity in _stepsDone)
        {
            machines.NextStepTag.Remove(entity);
            ref SMB_Entity machine = ref machines.SMB.Get(entity);
            if (machine.waitForTransition)
            {
                machine.waitForTransition = false;
                SetActiveState(ref machine, entity, machine.transitionStateID, 0);
            }
            else
            {
                // May point past the last step, which SetActiveState wraps round. From -1, where a
                // state waits for its steps to begin, it leads to step 0.
                SetActiveState(ref machine, entity, machine.stateID, machine.stepIndex + 1);
            }
        }
        // Orders don't wait for the running step, and as they come last they win over a step taken
        // in this run.
        foreach (int entity in _told)
        {
            SMB_SetState told = machines.SetState.Get(entity);
            machines.SetState.Remove(entity);
            SetActiveState(ref machines.SMB.Get(entity), entity, told.stateID, told.stepIndex);
        }
    }

    private void CheckTransitions(int entity, ref SMB_Entity machine)
    {
        if (machine.waitForTransition || !machine.smb.idToState.TryGetValue(machine.stateID, out State? state))
            return;
        // The order of the list matters: the first transition that holds is taken and the rest
        // aren't looked at.
        foreach (StateTransition transition in state.transitions)
        {
            if (!CheckTransition(entity, transition))
                continue;
            (machine.waitForTransition, machine.transitionStateID) = (true, transition.nextStateID.value);
            return;
        }
    }

    private bool CheckTransition(int entity, in StateTransition transition)
    {
        if (transition.type != StateChangeConditions.HpBelowPercent || !stats.Curr.Has(entity) || !stats.Base.Has(entity))
            return false;
        float max = stats.MaxHealth.Has(entity) ? stats.MaxHealth.Get(entity).value : stats.Base.Get(entity).hp;
        // arg1 is a share of the maximum: 0.5 with a max of 200 holds from 100 hp downwards.
        return stats.Curr.Get(entity).hp <= transition.arg1 * max;
    }

    private void SetActiveState(ref SMB_Entity machine, int entity, ulong stateID, int stepIndex)
    {
        (ulong oldID, int oldStep) = (machine.stateID, machine.stepIndex);
        bool isNewState = stateID != oldID;
        (machine.stateID, machine.stepIndex) = (stateID, stepIndex);
        // The old step is cleaned up even if the same one follows, as in a state with a single
        // step. What was added on entering stays until the state changes.
        if (machine.smb.idToState.TryGetValue(oldID, out State? old))
        {
            if (oldStep >= 0 && oldStep < old.steps.Length)
                old.steps[oldStep].componentsProvider.CleanupEntity(world, entity);
            if (isNewState)
                old.onEnterAddComponents.CleanupEntity(world, entity);
        }
        // An unknown state is still stored, but nothing is applied for it.
        if (!machine.smb.idToState.TryGetValue(stateID, out State? state))
            return;
        if (isNewState)
        {
            Apply(state.onEnterAddComponents, entity);
            if (state.waitRunStepsEvent)
            {
                // No step runs yet. The next mark for a finished step raises this to 0 and so
                // starts the first one.
                machine.stepIndex = -1;
                return;
            }
        }
        if (stepIndex < 0 || state.steps.Length == 0)
            return;
        // With 3 steps, index 3 becomes 0, so the steps go round until something changes the
        // state.
        machine.stepIndex = stepIndex % state.steps.Length;
        Apply(state.steps[machine.stepIndex].componentsProvider, entity);
    }

    private void Apply(EntityComponentsProvider components, int entity) => components.AddCompsAndEvents(world, events, entity);
}

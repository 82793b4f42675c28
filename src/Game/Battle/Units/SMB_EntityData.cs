using System.Text.Json.Serialization;
using Game.Battle.Providers;
using Game.Battle.Signals;

namespace Game.Battle.Units;

/// <summary>A behaviour told as states, each a cycle of steps that put components on the unit.</summary>
public sealed class SMB_EntityData
{
    public State[] states = [];

    [JsonIgnore]
    public bool isInitialized;

    [JsonIgnore]
    public Dictionary<ulong, State> idToState = [];

    public void Initialize()
    {
        if (isInitialized)
            return;
        isInitialized = true;
        foreach (State state in states)
        {
            state.onEnterAddComponents.Init();
            foreach (Step step in state.steps)
                step.componentsProvider.Init();
            idToState[state.stateID.value] = state;
        }
    }
}

public sealed class State
{
    public TextIDProperty stateID;

    /// <summary>Nothing happens before a first signal.</summary>
    public bool waitRunStepsEvent;
    public StateTransition[] transitions = [];
    public EntityComponentsProvider onEnterAddComponents = new();
    public Step[] steps = [];
}

public sealed class Step
{
    public EntityComponentsProvider componentsProvider = new();
}

public enum StateChangeConditions
{
    None = 0,

    /// <summary>Health is at or below the share in <see cref="StateTransition.arg1"/>.</summary>
    HpBelowPercent = 1,
}

public struct StateTransition
{
    public StateChangeConditions type;
    public float arg1;
    public TextIDProperty nextStateID;
}

/*
 * Starts a state behaviour on an entity by storing its data and requesting the first state at step
 * 0.
 */
using Engine.Worlds;

namespace Game.Battle.Units;

public sealed class SMBAspect(World world)
{
    public Pool<SMB_NextStepByTime> NextStepByTime { get; } = world.Pool<SMB_NextStepByTime>();
    public Pool<SMB_SetNextStepTag> NextStepTag { get; } = world.Pool<SMB_SetNextStepTag>();
    public Pool<SMB_SetState> SetState { get; } = world.Pool<SMB_SetState>();
    public Pool<SMB_Entity> SMB { get; } = world.Pool<SMB_Entity>();

    /// <summary>Begins with the first state. One without states does nothing.</summary>
    public void ApplyTo(int entity, SMB_EntityData? data)
    {
        if (data is not { states.Length: > 0 })
            return;
        // It must come before the data is used, as it fills idToState; repeated calls return at
        // once, so entities may share one data object.
        data.Initialize();
        SMB.Set(entity, new SMB_Entity { smb = data });
        SetState.GetOrAdd(entity).Set(data.states[0].stateID.value, 0);
    }
}

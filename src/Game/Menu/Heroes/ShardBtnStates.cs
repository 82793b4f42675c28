/*
 * Decides how the shard button looks and whether it is in sight. Entering a state puts its own
 * handler in onUpdate_shards in place of the last one, so only the current state answers when
 * SetShardsData passes the counts on. The handler compares them and calls OnActivation or
 * OnDeactivation, which may go to another state.
 */
using Engine.Interface;
using Engine.Scenes;
using Toolkit.States;

namespace Game.Menu.Heroes.ShardBtnStates;

internal abstract class ABaseState : StateBase<UIShardsLockerButton, BtnContext>
{
    public override void Enter() =>
        Context.onUpdate_shards = (available, required) =>
        {
            // Exactly enough is enough: 5 of 5 activates, 4 of 5 does not.
            if (available >= required)
                OnActivation();
            else
                OnDeactivation();
        };

    /// <summary>
    /// Empty here, so Active stays as it is when told again that there is enough.
    /// </summary>
    protected virtual void OnActivation() { }

    protected virtual void OnDeactivation() { }
}

internal sealed class Hiden : ABaseState
{
    public override void Enter()
    {
        base.Enter();
        Owner.Object.ActiveSelf = false;
    }

    public override void Exit() => Owner.Object.ActiveSelf = true;

    protected override void OnActivation() => GotoState<Active>();

    protected override void OnDeactivation() => GotoState<Deactive>();
}

/// <summary>Enough: it glows, and breathes.</summary>
internal sealed class Active : ABaseState
{
    public override void Enter()
    {
        base.Enter();
        Owner.Object.Require<Panel>().Look = Owner.BtnActiveLook;
        Owner.Breath.Play();
    }

    public override void Exit() => Owner.Breath.ResetAnim();

    protected override void OnDeactivation() => GotoState<Deactive>();
}

internal sealed class Deactive : ABaseState
{
    public override void Enter()
    {
        base.Enter();
        Owner.Object.Require<Panel>().Look = Owner.BtnDeactiveLook;
    }

    protected override void OnActivation() => GotoState<Active>();
}

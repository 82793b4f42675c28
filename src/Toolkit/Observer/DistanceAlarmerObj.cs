/*
 * Watches the distance to one target through three states that form a ring. Sleep accepts a target
 * and hands it to Targeting, which measures on every frame; within range it moves to
 * OnTargetTouch, which reports the end and returns to Sleep. SetTarget and EveryFrame only forward
 * to the current state, so that state decides whether a call has an effect.
 */
using System.Numerics;
using Engine.Scenes;
using Toolkit.States;

namespace Toolkit.Observer;

public interface IDistanceAlarmer : IBaseState
{
    void OnSetTarget(Transform target, float minDistance);

    void OnFrameUpdate();
}

/// <summary>
/// Tells its listeners when a thing comes near, and once more when it is there. Then it waits for another. For single things
/// of the shell: a battle's many watch out by <c>DoEventsOnTargetInRange</c>.
/// </summary>
public sealed class DistanceAlarmerObj : EBehaviour, IStateObject<IDistanceAlarmer>
{
    public IDistanceAlarmer? CurrentState { get; set; }
    public IDistanceAlarmer? PreviousState { get; set; }

    /// <summary>Only heard while it waits.</summary>
    public void SetTarget(Transform target, float minDistance) => CurrentState?.OnSetTarget(target, minDistance);

    protected override void WhenCreated()
    {
        base.WhenCreated();
        // The states are all made before they are linked, because each one's AvailableStates names
        // the next.
        var sleep = new Sleep(this);
        var targeting = new Targeting(this);
        var touch = new OnTargetTouch(this);
        (sleep.AvailableStates, targeting.AvailableStates, touch.AvailableStates) = ([targeting], [touch], [sleep]);
        sleep.GotoState(sleep);
    }

    protected override void EveryFrame() => CurrentState?.OnFrameUpdate();

    public abstract class Abase_dAlarmer(DistanceAlarmerObj owner)
        : ABaseStateTypal<DistanceAlarmerObj, Abase_dAlarmer, IDistanceAlarmer>(owner),
            IDistanceAlarmer
    {
        public virtual void OnSetTarget(Transform target, float minDistance) { }

        public virtual void OnFrameUpdate() { }
    }

    private sealed class Sleep(DistanceAlarmerObj owner) : Abase_dAlarmer(owner)
    {
        public override void OnSetTarget(Transform target, float minDistance) =>
            GotoState<Targeting>(new Pack(target, minDistance));
    }

    private sealed class Targeting(DistanceAlarmerObj owner) : Abase_dAlarmer(owner)
    {
        private const float Near = 1.35f;

        private Transform _targetTransform = null!;
        private float _minDistance;

        public override void OnFrameUpdate()
        {
            float distance = Vector3.Distance(StateOwner.Transform.Position, _targetTransform.Position);
            // Both tests use one measurement. With a minimum of 1, a distance of 1.2 raises
            // Process_End_Start on each frame spent there, and a jump to 0.8 raises it and moves
            // on in the same frame. With a minimum of 2, a distance of 1.9 moves on without it.
            if (distance <= Near)
                StateOwner.DispatchEvent(new ERespond(DispatchedType.Process_End_Start));
            if (distance <= _minDistance)
                GotoState<OnTargetTouch>();
        }

        /// <summary>
        /// Reads the values in the order Sleep packed them; the distance must be boxed as a float,
        /// since unboxing converts nothing.
        /// </summary>
        protected override void Enabled(Pack pack) =>
            (_targetTransform, _minDistance) = ((Transform)pack.Parameters[0]!, (float)pack.Parameters[1]!);
    }

    private sealed class OnTargetTouch(DistanceAlarmerObj owner) : Abase_dAlarmer(owner)
    {
        protected override void Enabled()
        {
            StateOwner.DispatchEvent(new ERespond(DispatchedType.Process_End_Finish));
            GotoState<Sleep>();
        }
    }
}

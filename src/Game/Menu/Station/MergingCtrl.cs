using System.Numerics;
using BasicConstructionStates;
using Detector;
using Engine.Drawing;
using Engine.Scenes;
using Game.Merge.Board;
using Toolkit.States;

namespace Roguelike.MergingConsrtuction;

/// <summary>A platform in a run that takes up whoever walks into it.</summary>
public sealed class MergingCtrl : Component, IDetectable, IBasicConstruction
{
    public SceneObject PlayerContainer { get; set; } = null!;
    public VirtualCamera Camera { get; set; } = null!;

    public ItemsPool? PoolItems { get; set; }

    /// <summary>None: it only notices its visitors.</summary>
    public IbasicBehaviour? Construction { get; set; }

    public IBaseDetector? CurrentState { get; set; }
    public IBaseDetector? PreviousState { get; set; }
    IbasicBehaviour? IStateObject<IbasicBehaviour>.CurrentState
    {
        get => Construction;
        set => Construction = value;
    }
    IbasicBehaviour? IStateObject<IbasicBehaviour>.PreviousState { get; set; }

    public void ActivateConstructionVC(Transform? target)
    {
        if (target is not null)
            (Camera.Target, Camera.LookTarget) = (target, target);
        Camera.Object.ActiveSelf = target is not null;
    }

    public void PlacePlayerIntoPlatform(Transform target)
    {
        target.Object.SetParent(PlayerContainer);
        (target.LocalPosition, target.LocalRotation) = (Vector3.Zero, Quaternion.Identity);
    }

    protected override void WhenCreated() =>
        (Object.Get<TriggerBall>() ?? Object.Add<TriggerBall>()).Entered += visitor => CurrentState?.OnEnterTrigger(visitor);

    protected override void WhenStarted() => ABaseDetector.Begin(this, TakeUp);

    protected override void EveryFrame() => Construction?.OnFrameUpdate();

    private void TakeUp(ITarget target)
    {
        CurrentState?.StopWork();
        Construction?.BuildConstruction(target.Transform);
    }
}

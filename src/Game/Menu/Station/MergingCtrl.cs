using System.Numerics;
using BasicConstructionStates;
using Detector;
using Engine.Drawing;
using Engine.Scenes;
using Game.Merge.Board;
using Toolkit.States;

namespace Roguelike.MergingConsrtuction;

/// <summary>
/// A platform in a run that takes up whoever walks into it. Its first state comes from whoever sets it up; without one it
/// only notices its visitors.
/// </summary>
public sealed class MergingCtrl : DetectingPlace, IBasicConstruction
{
    private AbaseState? _construction;

    public SceneObject PlayerContainer { get; set; } = null!;
    public VirtualCamera Camera { get; set; } = null!;
    public ItemsPool? PoolItems { get; set; }

    AbaseState? IStateObject<AbaseState>.CurrentState
    {
        get => _construction;
        set => _construction = value;
    }
    AbaseState? IStateObject<AbaseState>.PreviousState { get; set; }

    public void ActivateConstructionVC(Transform? target) =>
        (Camera.Target, Camera.LookTarget, Camera.Object.ActiveSelf) = (target, target, target is not null);

    public void PlacePlayerIntoPlatform(Transform target)
    {
        target.Object.SetParent(PlayerContainer);
        (target.LocalPosition, target.LocalRotation) = (Vector3.Zero, Quaternion.Identity);
    }

    protected override void WhenStarted() => Begin();

    protected override void EveryFrame() => _construction?.OnFrameUpdate();

    protected override void Meet(ITarget target) => _construction?.BuildConstruction(target.Transform);
}

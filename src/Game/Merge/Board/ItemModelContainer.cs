using System.Numerics;
using Engine.Motion;
using Engine.Scenes;

namespace Game.Merge.Board;

/// <summary>How an item's model stands on a cell. Angles are in degrees.</summary>
public readonly record struct ItemTransform(Vector3 Position, Vector3 Rotation, float Scale, float TransitionDuration);

/// <summary>Holds an item's model, and turns and sizes it for the place where the item lies.</summary>
public sealed class ItemModelContainer : Component
{
    public ItemTransform GridLocalTransform { get; set; } = new(Vector3.Zero, Vector3.Zero, 1, 0.15f);
    public ItemTransform PlayerCellLocalTransform { get; set; } = new(Vector3.Zero, Vector3.Zero, 0.85f, 0.2f);

    /// <summary>On the grid it is in its place at once, and only turns and grows into it.</summary>
    public void ChangeTransformOnGrid()
    {
        Loop.Get<Tweens>().KillAll(Object);
        Transform.LocalPosition = GridLocalTransform.Position;
        Ease(GridLocalTransform);
    }

    public void ChangeTransformOnPlayerCell()
    {
        Loop.Get<Tweens>().KillAll(Object);
        Transform.MoveLocalTo(PlayerCellLocalTransform.Position, PlayerCellLocalTransform.TransitionDuration);
        Ease(PlayerCellLocalTransform);
    }

    private void Ease(in ItemTransform pose)
    {
        Transform.RotateTo(Angles.ToRotation(pose.Rotation), pose.TransitionDuration);
        Transform.ScaleTo(pose.Scale, pose.TransitionDuration);
    }
}

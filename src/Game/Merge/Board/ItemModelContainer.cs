using System.Numerics;
using Engine.Drawing;
using Engine.Motion;
using Engine.Scenes;
using Game.Looks;
using Game.Screens.World;

namespace Game.Merge.Board;

/// <summary>How an item's model stands on a cell. Angles are in degrees.</summary>
public readonly record struct ItemTransform(Vector3 Position, Vector3 Rotation, float Scale, float TransitionDuration);

/// <summary>Holds an item's model, and turns and sizes it for the place where the item lies.</summary>
public sealed class ItemModelContainer : Component
{
    // The model itself moves below this object, so that none of it disturbs the pose for the place.
    private const float DegreesPerSpeed = 1.6f;
    private const float MostDegrees = 28;
    private const float LeanFollowSpeed = 12;
    private const float SquashDuration = 0.45f;
    private const float SquashDepth = 0.3f;
    private const float VanishDelay = 0.25f;
    private const float VanishDuration = 0.5f;

    private Vector2 _lean;
    private Vector2 _wantedLean;
    private Tween _squash;
    private ModelLook? _startMaterial;

    // Parts lean back, so that one looks them in the face and not on the head.
    public ItemTransform GridLocalTransform { get; set; } = new(new(0, 0.25f, 0.55f), new(-48, 0, 0), 1.35f, 0.15f);
    public ItemTransform PlayerCellLocalTransform { get; set; } = new(new(0, 0.25f, 0.55f), new(-48, 0, 0), 1.25f, 0.2f);

    /// <summary>How it stands in the windows that introduce it, where it grows from nothing.</summary>
    public PrefabInfo UnlockScreenTransform { get; set; } = new(new(0, 0.35f, 0), new(0, -18, 0), Vector3.Zero);

    private Statuette Model => Object.GetInChildren<Statuette>(includeInactive: true)!;

    /// <summary>Makes the model look different until <see cref="ResetMaterial"/>.</summary>
    public void SetMaterial(ModelLook material)
    {
        _startMaterial ??= Model.Look;
        Model.Look = material;
    }

    public void ResetMaterial()
    {
        if (_startMaterial is { } material)
            Model.Look = material;
        _startMaterial = null;
    }

    /// <summary>Shrinks away on its way to a place in the world, and is hidden when it is there.</summary>
    public void MoveToPoint(Vector3 position, Action? callback = null)
    {
        Loop.Get<Tweens>().KillAll(Object);
        Transform.ScaleTo(0, VanishDuration).After(VanishDelay);
        Transform
            .MoveTo(position, VanishDelay + VanishDuration)
            .WhenDone(() =>
            {
                callback?.Invoke();
                Object.ActiveSelf = false;
            });
    }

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

    /// <summary>Hangs back behind the way it is carried.</summary>
    public void Lean(Vector3 moved)
    {
        if (Clock.Delta <= 0)
            return;
        var tilt = new Vector2(-moved.Z, moved.X) * (DegreesPerSpeed / Clock.Delta);
        _wantedLean = tilt.Length() > MostDegrees ? Vector2.Normalize(tilt) * MostDegrees : tilt;
    }

    /// <summary>Gives way like clay, and wobbles back into shape.</summary>
    public void Squash(float after)
    {
        _squash.Kill();
        _squash = Tween.Value(0, 1, SquashDuration, Wobble).With(Engine.Motion.Ease.Linear).After(after).For(this);
    }

    protected override void EveryFrame()
    {
        if (_lean == Vector2.Zero && _wantedLean == Vector2.Zero)
            return;
        _lean = Vector2.Lerp(_lean, _wantedLean, 1 - MathF.Exp(-LeanFollowSpeed * Clock.Delta));
        if (_lean.LengthSquared() < 0.01f)
            _lean = Vector2.Zero;
        // Whoever carries it says so anew in each frame.
        _wantedLean = Vector2.Zero;
        Clay.LocalRotation = Angles.ToRotation(new Vector3(_lean.X, 0, _lean.Y));
    }

    private Transform Clay => Object.Children[0].Transform;

    private void Wobble(float time)
    {
        float depth = SquashDepth * MathF.Cos(time * MathF.Tau * 1.75f) * (1 - time) * (1 - time);
        Clay.LocalScale = new Vector3(1 + depth / 2, 1 - depth, 1 + depth / 2);
    }

    private void Ease(in ItemTransform pose)
    {
        Transform.RotateTo(Angles.ToRotation(pose.Rotation), pose.TransitionDuration);
        Transform.ScaleTo(pose.Scale, pose.TransitionDuration);
    }
}

public static class ItemModelContainerEx
{
    public static PrefabInfo GetPrefabInfo(this ItemModelContainer container) => container.UnlockScreenTransform;
}

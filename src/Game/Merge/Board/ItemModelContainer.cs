using System.Numerics;
using Engine.Drawing;
using Engine.Motion;
using Engine.Scenes;
using Game.Looks;
using Game.Screens.World;

namespace Game.Merge.Board;

/// <summary>Holds an item's model, and turns and sizes it for the place where the item lies.</summary>
public sealed class ItemModelContainer : Component
{
    // The model itself moves below this object, so that none of it disturbs the pose for the place.
    private const float DegreesPerSpeed = 1.6f;
    private const float MostDegrees = 28;
    private const float LeanFollowSpeed = 12;
    internal const float SquashDuration = 0.45f;
    private const float SquashDepth = 0.3f;
    private const float VanishDelay = 0.25f;
    private const float VanishDuration = 0.5f;

    private Vector2 _lean;
    private Vector2 _wantedLean;
    private Tween _squash;
    private ModelLook? _startMaterial;

    /// <summary>It stands in its own way in the windows that introduce it, where it grows from nothing.</summary>
    public bool UseCustomLocalTransformUnlockScreen { get; set; } = true;
    public Vector3 CustomLocalPositionUnlockScreen { get; set; } = new(0, 0.35f, 0);

    /// <summary>In degrees.</summary>
    public Vector3 CustomLocalRotationUnlockScreen { get; set; } = new(0, -18, 0);
    public Vector3 CustomLocalScaleUnlockScreen { get; set; }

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
    public void ChangeTransformOnGrid(in ItemTransformOnGrid pose)
    {
        Loop.Get<Tweens>().KillAll(Object);
        Transform.LocalPosition = pose.Position;
        TurnAndGrow(pose.Rotation, pose.Scale, pose.TransitionDuration, pose.Curve);
    }

    public void ChangeTransformOnPlayerCell(in ItemTransformOnPlayerCell pose)
    {
        Loop.Get<Tweens>().KillAll(Object);
        Follow(Transform.MoveLocalTo(pose.Position, pose.TransitionDuration), pose.Curve);
        TurnAndGrow(pose.Rotation, pose.Scale, pose.TransitionDuration, pose.Curve);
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
        _squash = Tween.Value(0, 1, SquashDuration, Wobble).With(Ease.Linear).After(after).For(this);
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

    private void TurnAndGrow(Vector3 rotation, Vector3 scale, float duration, Curve? curve)
    {
        Follow(Transform.RotateTo(Angles.ToRotation(rotation), duration), curve);
        Follow(Transform.ScaleTo(scale, duration), curve);
    }

    private static void Follow(Tween tween, Curve? curve)
    {
        if (curve is not null)
            tween.With(curve);
    }
}

public static class ItemModelContainerEx
{
    /// <summary>How the item stands in a window that introduces it.</summary>
    public static PrefabInfo GetPrefabInfo(this ItemModelContainer container, bool isPrefab, int? customAnchorIndex = null)
    {
        var info = new PrefabInfo(isPrefab) { customAnchorIndex = customAnchorIndex };
        if (!container.UseCustomLocalTransformUnlockScreen)
            return info;
        return info with
        {
            localPosition = container.CustomLocalPositionUnlockScreen,
            localRotation = container.CustomLocalRotationUnlockScreen,
            localScale = container.CustomLocalScaleUnlockScreen,
        };
    }
}

using System.Numerics;
using Engine.Drawing;
using Engine.Motion;
using Engine.Scenes;
using Game.Looks;
using Game.Shell.WorldWindows;
using Toolkit.Utils;

namespace Game.Merge.Board;

/// <summary>Holds an item's model, and turns and sizes it for the place where the item lies.</summary>
public sealed class ItemModelContainer : Component
{
    // The model itself moves below this object, so that none of it disturbs the pose for the place.
    private const float DegreesPerSpeed = 1.6f;
    private const float MostDegrees = 28;
    private const float HandFollowSpeed = 12;

    /// <summary>A carried part comes so much nearer and larger, or it would sink into those it is held over.</summary>
    private const float LiftGrowth = 0.25f;
    private static readonly Vector3 s_lift = new(0, 0.3f, 0.9f);

    internal const float SquashDuration = 0.45f;
    private const float SquashDepth = 0.3f;
    private const float VanishDelay = 0.25f;
    private const float VanishDuration = 0.5f;

    private Vector2 _lean;
    private Vector2 _wantedLean;
    private float _lift;
    private bool _isCarried;
    private Vector3 _squashed = Vector3.One;
    private Tween _squash;
    private ModelLook? _startMaterial;

    /// <summary>Whose model it holds.</summary>
    public BodyItem? Item { get; private set; }

    /// <summary>It hangs in its own way below the item, until the first cell poses it.</summary>
    public bool UseCustomLocalTransorm { get; set; }
    public Vector3 CustomLocalPosition { get; set; }

    /// <summary>In degrees.</summary>
    public Vector3 CustomLocalRotation { get; set; }
    public Vector3 CustomLocalScale { get; set; } = Vector3.One;

    /// <summary>It stands in its own way in the windows that introduce it, where it grows from nothing.</summary>
    public bool UseCustomLocalTransformUnlockScreen { get; set; } = true;
    public Vector3 CustomLocalPositionUnlockScreen { get; set; } = new(0, 0.35f, 0);

    /// <summary>In degrees.</summary>
    public Vector3 CustomLocalRotationUnlockScreen { get; set; } = new(0, -18, 0);
    public Vector3 CustomLocalScaleUnlockScreen { get; set; }

    private Statuette Model => Object.GetInChildren<Statuette>(includeInactive: true)!;

    public void Init(BodyItem item)
    {
        Item = item;
        if (UseCustomLocalTransorm)
            Transform.SetLocal(CustomLocalPosition, Angles.ToRotation(CustomLocalRotation), CustomLocalScale);
    }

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

    /// <summary>Rises to the hand that carries it, and hangs back behind its way.</summary>
    public void Lean(Vector3 moved)
    {
        _isCarried = true;
        if (Clock.Delta <= 0)
            return;
        Vector2 tilt = MathfEx.TurnLeft(moved.ToVector2XZ()) * (DegreesPerSpeed / Clock.Delta);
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
        if (!_isCarried && _lift == 0 && _lean == Vector2.Zero && _wantedLean == Vector2.Zero)
            return;
        float share = 1 - MathF.Exp(-HandFollowSpeed * Clock.Delta);
        _lift = float.Lerp(_lift, _isCarried ? 1 : 0, share);
        if (_lift < 0.005f)
            _lift = 0;
        _lean = Vector2.Lerp(_lean, _wantedLean, share);
        if (_lean.LengthSquared() < 0.01f)
            _lean = Vector2.Zero;
        // Whoever carries it says so anew in each frame.
        (_wantedLean, _isCarried) = (Vector2.Zero, false);
        Shape();
    }

    /// <summary>What comes back from its pool has forgotten the hand that held it.</summary>
    protected override void WhenDisabled()
    {
        _squash.Kill();
        (_lean, _wantedLean, _lift, _isCarried, _squashed) = (Vector2.Zero, Vector2.Zero, 0, false, Vector3.One);
    }

    protected override void WhenEnabled()
    {
        if (Object.Children.Count > 0)
            Shape();
    }

    private void Shape() =>
        Clay.SetLocal(s_lift * _lift, Angles.ToRotation(_lean.ToVector3XZ()), _squashed * (1 + LiftGrowth * _lift));

    private Transform Clay => Object.Children[0].Transform;

    private void Wobble(float time)
    {
        float depth = SquashDepth * MathF.Cos(time * MathF.Tau * 1.75f) * (1 - time) * (1 - time);
        _squashed = new Vector3(1 + depth / 2, 1 - depth, 1 + depth / 2);
        Shape();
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

/*
 * Plays the fall of a killed unit in two steps that share the DeadAnimation component.
 * SetupAnimDeadSystem takes units with both a destroy request and a fatal blow, draws the random
 * parts of the fall, records the starting pose and lengthens the destroy timer by the fall's
 * duration. AnimDeadEffectSystem then advances t and works out the pose from those stored values,
 * so no error adds up from frame to frame. Once t is no longer below 1 it removes the component
 * and raises the OnDead feedback.
 */
using System.Numerics;
using Engine.Diagnostics;
using Engine.Scenes;
using Engine.Worlds;
using Game.Battle.Animations;
using Game.Battle.Lifecycle;
using Game.Battle.Places;
using Game.Battle.Running;
using Game.Battle.Stats;
using Game.Battle.Views;

namespace Game.Battle.Effects;

/// <summary>A body on its last way.</summary>
public struct DeadAnimation
{
    /// <summary>Counts from 1: it is the kind of blow that chooses the fall.</summary>
    public int animIndex;
    public float duration;
    /// <summary>
    /// Progress through the fall, starting at 0; the fall is over once it reaches 1.
    /// </summary>
    public float t;
    public Quaternion startRotation;
    public Vector3 startPos;
    /// <summary>
    /// Unit length and level with the floor, or zero when the blow had no usable sideways part;
    /// zero means neither shift nor turn.
    /// </summary>
    public Vector3 direction;
    /// <summary>
    /// Distance added evenly on top of the preset's dirCurve, reached in full at t = 1.
    /// </summary>
    public float addDistMax;
    /// <summary>
    /// In whole turns, so 0.25 leaves the body tipped by 90 degrees at the end.
    /// </summary>
    public float totalDirRotations;
}

/// <summary>Throws the body of whoever a blow has killed, and holds its end back that long.</summary>
public sealed class SetupAnimDeadSystem(World world, Chance chance, WorldObjectAspect objects) : ISystem
{
    private readonly Pool<DeadAnimPresets> _presets = world.Pool<DeadAnimPresets>();
    private readonly Pool<DeadAnimation> _falls = world.Pool<DeadAnimation>();
    private readonly Pool<FatalDamaged> _blows = world.Pool<FatalDamaged>();
    private readonly Pool<HasDestroyAnimationTimer> _timers = world.Pool<HasDestroyAnimationTimer>();
    private readonly Filter _dying = world
        .Filter<DeadAnimPresets>()
        .With<DestroyRequest>()
        .With<Ref<IEntityView>>()
        .With<TRS>()
        .With<FatalDamaged>()
        .Without<DestroyTag>()
        .Build();

    public void Run()
    {
        foreach (int unit in _dying)
        {
            FatalDamaged blow = _blows.Get(unit);
            int index = (int)blow.deadType;
            // Both bounds of the duration must be above zero. Otherwise no fall begins and the
            // destroy timer gets no extra time.
            if (_presets.Get(unit).Find(index) is { minMaxDuration: { X: > 0, Y: > 0 } } preset)
                Begin(unit, index, preset, blow.fromDirMagnitude);
        }
    }

    private void Begin(int unit, int index, UnitDeadAnimPreset.Data preset, Vector3 blow)
    {
        ref DeadAnimation fall = ref _falls.GetOrAdd(unit);
        fall.animIndex = index;
        if (index == (int)UnitDeadAnimPreset.Type.Directional)
        {
            // Height is dropped before normalizing, so a blow of (3, 7, 4) gives (0.6, 0, 0.8).
            // IsNormal refuses a squared length that is zero, infinite or NaN, which would
            // otherwise put NaN into the position.
            blow.Y = 0;
            fall.direction = float.IsNormal(blow.LengthSquared()) ? Vector3.Normalize(blow) : default;
            fall.addDistMax = Pick(preset.minMaxDistRnd);
            fall.totalDirRotations = Pick(preset.minMaxDirRotationsRnd);
        }
        fall.duration = Pick(preset.minMaxDuration);
        // Added to what the timer already holds: 0.5 left and a fall of 0.9 make 1.4.
        _timers.GetOrAdd(unit).timeLeft += fall.duration;

        TRS place = objects.TRS.Get(unit);
        Transform? model = objects.PoolableView.Get(unit).value?.ModelTransform;
        // Rotation and height come from the model when there is one, because Move writes just
        // these two to the model and leaves the entity's own height and rotation alone.
        fall.startRotation = model?.Rotation ?? place.rot;
        fall.startPos = model is null ? place.pos : place.pos with { Y = model.Position.Y };
    }

    /// <summary>
    /// Linear between the two bounds: (6, 12) with a draw of 0.5 gives 9, and equal bounds give
    /// that very value.
    /// </summary>
    private float Pick(Vector2 range) => range.X + (range.Y - range.X) * chance.NextSingle();
}

public sealed class AnimDeadEffectSystem(World world, TimeService time, LESFeedbacksAspect feedbacks) : ISystem
{
    private readonly Pool<TRS> _places = world.Pool<TRS>();
    private readonly Pool<DeadAnimation> _falls = world.Pool<DeadAnimation>();
    private readonly Pool<DeadAnimPresets> _presets = world.Pool<DeadAnimPresets>();
    private readonly Pool<Ref<IEntityView>> _views = world.Pool<Ref<IEntityView>>();
    private readonly Filter _falling = world
        .Filter<DeadAnimation>()
        .With<TRS>()
        .With<Ref<IEntityView>>()
        .With<DeadAnimPresets>()
        .Build();

    public void Run()
    {
        foreach (int unit in _falling)
        {
            ref DeadAnimation fall = ref _falls.Get(unit);
            DeadAnimPresets presets = _presets.Get(unit);
            // A fall whose index the presets lack is dropped after one message, so the error does
            // not repeat in each frame. OnDead is not raised for it.
            if (!presets.Has(fall.animIndex))
            {
                Log.Error("animIndex out of range");
                _falls.Remove(unit);
                continue;
            }
            if (presets.Find(fall.animIndex) is not { } preset)
                continue;
            fall.t = Progress.Advance(fall.t, time.deltaTime, fall.duration);
            // Moved before the check for the end, so the last pose is also applied.
            Move(unit, fall, preset);
            if (fall.t < 1)
                continue;
            // At once: its time is over in this step, and there may be no next one to tell it.
            _falls.Remove(unit);
            feedbacks.InvokeEvent(unit, SurvUnitFeedback.OnDead);
        }
    }

    private void Move(int unit, in DeadAnimation fall, UnitDeadAnimPreset.Data preset)
    {
        Vector3 pos = fall.startPos + Vector3.UnitY * preset.yCurve.At(fall.t);
        Quaternion rotation = fall.startRotation;
        if (preset.type == UnitDeadAnimPreset.Type.Directional)
        {
            // With direction (1, 0, 0), addDistMax 10, t 0.5 and a dirCurve value of 0, the body
            // is 5 units along X from its start.
            pos += fall.direction * (preset.dirCurve.At(fall.t) + fall.addDistMax * fall.t);
            if (fall.direction != default)
            {
                // The direction turned by a right angle on the floor, so it keeps unit length, and
                // a positive angle tips the top of the body the way it flies. A zero direction
                // would give no valid axis, hence the check around it.
                var axis = new Vector3(fall.direction.Z, 0, -fall.direction.X);
                float angle = MathF.Tau * fall.totalDirRotations * fall.t;
                // The turn stands on the left, so it is applied after the starting rotation and
                // about the world's axes, whichever way the body faced.
                rotation = Quaternion.CreateFromAxisAngle(axis, angle) * rotation;
            }
        }
        ref TRS place = ref _places.Get(unit);
        if (_views.Get(unit).value?.ModelTransform is { } model)
        {
            // The entity stays on the ground, where its loot will fall.
            model.Position = model.Position with
            {
                Y = pos.Y,
            };
            model.Rotation = rotation;
            (place.pos.X, place.pos.Z) = (pos.X, pos.Z);
        }
        else
        {
            (place.pos, place.rot) = (pos, rotation);
        }
    }
}

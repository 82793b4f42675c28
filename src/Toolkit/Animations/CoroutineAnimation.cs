/*
 * Drives one object's position, rotation and scale from curves, and its extensions with them. Play
 * or Resume hands it to CoroutineAnimationsUpdater, which calls OnStarted, then Tick in each pass
 * while IsPlaying holds, and OnStopped once it doesn't. Pause and Stop only clear a flag; the
 * updater drops the animation in its next pass, and _isInUpdatesSystem keeps it from being listed
 * twice until then. TryInit has to run before a pose is written, since it records the pose that
 * ResetAnim puts back.
 */
using System.Numerics;
using Engine.Diagnostics;
using Engine.Motion;
using Engine.Scenes;
using Toolkit.Lists;

namespace Toolkit.Animations;

/// <summary>
/// Moves, turns and scales its object by curves over a time from 0 to 1, and everything in <see cref="ExtentionsList"/> along
/// with it. Plays may be reversed, stretched, paused and repeated.
/// </summary>
public sealed class CoroutineAnimation : Component, ICoroutineAnimation
{
    /// <summary>
    /// Filled once by TryInit from the object's components; before that, a search by type finds
    /// only what is in ExtentionsList.
    /// </summary>
    private readonly List<ICoAnimationExtention> _sceneExtentions = [];
    private bool _isInited;
    private bool _isPlaying;
    private bool _isPaused;
    /// <summary>
    /// True from joining the updater until OnStopped, so it stays true for a while after Pause or
    /// Stop.
    /// </summary>
    private bool _isInUpdatesSystem;
    private float _playbackSpeed = 1;
    private double _lastRealtimeUpdate;
    /// <summary>
    /// The pose at the first TryInit, measured in the SpaceType of that moment. If SpaceType
    /// changes later, these numbers are put back in the other space.
    /// </summary>
    private (Vector3 Position, Vector3 Rotation, Vector3 Scale) _origin;
    /// <summary>
    /// The pose a relative play adds to, taken when it starts; resuming after a pause keeps it.
    /// </summary>
    private (Vector3 Position, Vector3 Rotation, Vector3 Scale) _start;

    public bool IsLoop { get; set; }
    public bool PlayOnEnable { get; set; }
    public bool ResetOnPlay { get; set; } = true;

    /// <summary>Deactivates the object after the end.</summary>
    public bool DisableOnEnd { get; set; }

    /// <summary>An inactive object's play goes on once it is active again; otherwise it is over.</summary>
    public bool PauseOnObjDisabled { get; set; }

    /// <summary>In seconds; a play may bring its own.</summary>
    public float DefaultDuration { get; set; } = 1;
    public UpdateMethod UpdateMethod { get; set; }
    public AnimateSpaceType SpaceType { get; set; }
    public AnimateType AnimateType { get; set; }
    public ScaleOpMode RelativeScaleOpMode { get; set; }

    /// <summary>Off, or without curves: this animation leaves the position alone. So with the others.</summary>
    public bool AnimatePosition { get; set; } = true;
    public AnimateCurves? PositionCurves { get; set; }
    public bool AnimateRotation { get; set; } = true;
    public AnimateCurves? RotationCurves { get; set; }
    public bool AnimateScale { get; set; } = true;
    public AnimateCurves? ScaleCurves { get; set; }

    /// <summary>
    /// Raised when the updater drops an animation whose time has reached its end. A loop goes back
    /// to its start before that, so it runs on without this event.
    /// </summary>
    public event Action<CoroutineAnimation>? OnAnimationEnd;

    /// <summary>Comes with the time, which passes 1 a little in the last tick.</summary>
    public event Action<CoroutineAnimation, float>? OnProgressEvent;

    /// <summary>Move first; then come the extensions that are components of this object.</summary>
    public List<ICoAnimationExtention> ExtentionsList { get; } = [];

    /// <summary>
    /// Turns false as soon as the time reaches its end, while the flag is still set; this is how
    /// the updater notices that a play is over.
    /// </summary>
    public bool IsPlaying => _isPlaying && !IsDone;
    public bool IsReverse { get; private set; }
    public float CurrAnimationTime { get; private set; }

    /// <summary>Of the current play.</summary>
    public float Duration { get; set; }

    public Vector3 Position
    {
        get => IsInWorld ? Transform.Position : Transform.LocalPosition;
        set
        {
            if (IsInWorld)
                Transform.Position = value;
            else
                Transform.LocalPosition = value;
        }
    }

    /// <summary>In degrees.</summary>
    public Vector3 EulerEngles
    {
        get => Angles.FromRotation(IsInWorld ? Transform.Rotation : Transform.LocalRotation);
        set
        {
            Quaternion rotation = Angles.ToRotation(value);
            if (IsInWorld)
                Transform.Rotation = rotation;
            else
                Transform.LocalRotation = rotation;
        }
    }

    public Vector3 Scale
    {
        get => Transform.LocalScale;
        set => Transform.LocalScale = value;
    }

    private bool IsInWorld => SpaceType == AnimateSpaceType.World;

    /// <summary>Whether the time has come to the end that the play heads for.</summary>
    public bool IsDone => IsReverse ? CurrAnimationTime <= 0 : CurrAnimationTime >= 1;

    /// <summary>Where a play in the present direction begins.</summary>
    public float GetStartT() => IsReverse ? 1 : 0;

    /// <summary>
    /// Plays from the start. The speed stretches the duration: at 2 it takes twice as long.
    /// </summary>
    public void Play(float playbackSpeed = 1, float overrideDuration = -1, bool isReverse = false)
    {
        Prepare(playbackSpeed, overrideDuration, isReverse);
        if (ResetOnPlay)
        {
            // ResetAnim does nothing until the first pose is recorded, so this comes first. The
            // reset also clears a pause, which makes OnStarted begin anew.
            TryInit();
            ResetAnim();
        }
        Resume();
    }

    /// <summary>Goes on where it was paused, or plays from the start.</summary>
    public void Resume()
    {
        TryInit();
        _isPlaying = false;
        // After a Pause or Stop that no pass has seen yet it is still listed. Adding it again
        // would tick it twice a pass, so it is only restarted.
        if (_isInUpdatesSystem)
        {
            OnStarted();
            return;
        }
        // Set before AddListener, whose first tick raises OnProgressEvent: a handler that calls
        // Play must find the animation already listed.
        _isInUpdatesSystem = true;
        CoroutineAnimationsUpdater.Instance.AddListener(this);
    }

    public void Pause()
    {
        // Only a running play can be paused; otherwise enabling the object would resume one that
        // had ended or been stopped.
        if (_isPlaying)
            (_isPlaying, _isPaused) = (false, true);
    }

    /// <summary>Leaves the object as it is, and raises no event.</summary>
    public void Stop() => _isPlaying = false;

    /// <summary>Stops, and puts the object back to how it was at first.</summary>
    public void ResetAnim()
    {
        if (!_isInited)
            return;
        (_isPlaying, _isPaused, CurrAnimationTime) = (false, false, GetStartT());
        SetInitState();
    }

    /// <summary>Shows one moment without playing.</summary>
    public void ApplyAnimationStateByT(float t, float playbackSpeed = 1, float overrideDuration = -1, bool isReverse = false)
    {
        Prepare(playbackSpeed, overrideDuration, isReverse);
        TryInit();
        ApplyAnimationState(Math.Clamp(t, 0, 1));
    }

    public void ApplyAnimationState(float t)
    {
        SetExtentions(t);
        if (AnimateType == AnimateType.Override)
            SetPose(t);
        else
            SetRelativePose(t);
    }

    /// <summary>Axis by axis.</summary>
    public static Vector3 MultTwoVectors(Vector3 first, Vector3 second) => first * second;

    public bool TryGetFirstExtentionByType<T>([System.Diagnostics.CodeAnalysis.NotNullWhen(true)] out T? extention)
        where T : class, ICoAnimationExtention
    {
        extention = ExtentionsList.OfType<T>().FirstOrDefault() ?? _sceneExtentions.OfType<T>().FirstOrDefault();
        return extention is not null;
    }

    public void GetExtentionsByType<T>(ICollection<T> into)
        where T : class, ICoAnimationExtention
    {
        foreach (T extention in ExtentionsList.OfType<T>().Concat(_sceneExtentions.OfType<T>()))
            into.Add(extention);
    }

    void ICoroutineAnimation.OnStarted() => OnStarted();

    void ICoroutineAnimation.OnStopped()
    {
        (_isPlaying, _isInUpdatesSystem) = (false, false);
        // Paused, stopped or cleaned out before its end: no event, and the object stays active.
        if (!IsDone)
            return;
        // Both flags are already clear, so a handler may call Play and have the animation listed
        // anew.
        Faults.CallEach(OnAnimationEnd, this);
        if (DisableOnEnd)
            Object.ActiveSelf = false;
    }

    void ICoroutineAnimation.Tick()
    {
        if (IsDestroyed)
        {
            // The end time makes IsPlaying false, so the updater lets go of it, and the Transform
            // is not touched.
            CurrAnimationTime = 1 - GetStartT();
            return;
        }
        // With 0.02 seconds passed, a duration of 1 and a speed of 2, the step is 0.01, or -0.01
        // in reverse.
        float step = GetDeltaTime() / (Duration * _playbackSpeed);
        // A duration or speed of 0 makes the step infinite or NaN; the time then jumps to its end,
        // which is 1, or 0 in reverse.
        CurrAnimationTime = float.IsFinite(step) ? CurrAnimationTime + step : 1 - GetStartT();
        ApplyAnimationState(CurrAnimationTime);
        Faults.CallEach(OnProgressEvent, this, CurrAnimationTime);
        // Going back to the start keeps IsPlaying true, so the updater doesn't drop it. The
        // overshoot is lost: after 1.03 the next round begins at 0, not 0.03.
        if (IsDone && IsLoop)
            CurrAnimationTime = GetStartT();
    }

    protected override void WhenCreated() => TryInit();

    protected override void WhenEnabled()
    {
        // A pause made by hand counts too. It is asked about before PlayOnEnable, because Play
        // could start over instead of going on.
        if (_isPaused)
            Resume();
        else if (PlayOnEnable)
            Play();
    }

    protected override void WhenDisabled()
    {
        if (PauseOnObjDisabled)
            Pause();
        else
            Stop();
    }

    protected override void WhenDestroyed() => Stop();

    /// <summary>
    /// An override of 0 counts and takes the play to its end in the first tick; a negative one,
    /// such as the default -1, falls back on DefaultDuration. Resume leaves all three alone, so a
    /// paused play keeps its own.
    /// </summary>
    private void Prepare(float playbackSpeed, float overrideDuration, bool isReverse) =>
        (_playbackSpeed, Duration, IsReverse) = (
            playbackSpeed,
            overrideDuration >= 0 ? overrideDuration : DefaultDuration,
            isReverse
        );

    private void TryInit()
    {
        if (_isInited)
            return;
        // Set first, so that an extension whose Init leads back here doesn't start a second round.
        _isInited = true;
        _origin = (Position, EulerEngles, Scale);
        // Extensions put into the list after this get no Init from here.
        foreach (ICoAnimationExtention extention in ExtentionsList)
            extention.Init();
        foreach (Component component in Object.Components)
            if (component is ICoAnimationExtention extention)
                _sceneExtentions.Add(extention);
        foreach (ICoAnimationExtention extention in _sceneExtentions)
            extention.Init();
    }

    private void OnStarted()
    {
        _isPlaying = true;
        // Without this, a realtime play would count the length of its pause as time passed.
        _lastRealtimeUpdate = Clock.RealNow;
        // A paused play keeps its time and start pose, also when it is woken by Play with
        // ResetOnPlay off.
        if (_isPaused)
        {
            _isPaused = false;
            return;
        }
        // Play has done its reset by now, so with ResetOnPlay the offsets build on the restored
        // pose. Without it they add up: a curve that ends at 5 leads to 5, then to 10.
        if (AnimateType == AnimateType.Relative)
            _start = (Position, EulerEngles, Scale);
        CurrAnimationTime = GetStartT();
    }

    /// <summary>The time since the last tick, negative in reverse.</summary>
    private float GetDeltaTime()
    {
        float passed = UpdateMethod switch
        {
            UpdateMethod.Update or UpdateMethod.LateUpdate => Clock.Delta,
            UpdateMethod.FixedUpdate => Clock.FixedDelta,
            UpdateMethod.RealtimeUpdate => (float)(Clock.RealNow - _lastRealtimeUpdate),
            _ => 0,
        };
        _lastRealtimeUpdate = Clock.RealNow;
        return IsReverse ? -passed : passed;
    }

    private void SetInitState()
    {
        if (AnimatePosition && PositionCurves is not null)
            Position = _origin.Position;
        if (AnimateRotation && RotationCurves is not null)
            EulerEngles = _origin.Rotation;
        if (AnimateScale && ScaleCurves is not null)
            Scale = _origin.Scale;
        // Extensions are set to the start time, which is 1 in reverse, and not asked for
        // ResetState: they show the first moment of the play, not their recorded look.
        SetExtentions(GetStartT());
    }

    private void SetExtentions(float t)
    {
        for (int i = 0; i < ExtentionsList.Count; i++)
            ExtentionsList[i].SetTime(t);
        for (int i = 0; i < _sceneExtentions.Count; i++)
            _sceneExtentions[i].SetTime(t);
    }

    private void SetPose(float t)
    {
        // The present value goes in, so an axis without a curve keeps whatever other code has
        // given it meanwhile.
        if (AnimatePosition && PositionCurves is { } places)
            Position = places.Evaluate(Position, t);
        if (AnimateRotation && RotationCurves is { } turns)
            EulerEngles = turns.Evaluate(EulerEngles, t);
        if (AnimateScale && ScaleCurves is { } scales)
            Scale = scales.Evaluate(Scale, t);
    }

    private void SetRelativePose(float t)
    {
        if (AnimatePosition && PositionCurves is { } places)
            Position = _start.Position + places.Evaluate(t);
        if (AnimateRotation && RotationCurves is { } turns)
            EulerEngles = _start.Rotation + turns.Evaluate(t);
        // An axis without a curve is multiplied by 1 or gets 0 added. From a start scale of 2, a
        // curve value of 1.5 gives 3 by multiplying and 3.5 by adding.
        if (AnimateScale && ScaleCurves is { } scales)
            Scale =
                RelativeScaleOpMode == ScaleOpMode.Multiply
                    ? MultTwoVectors(_start.Scale, scales.EvaluateForMultiply(t))
                    : _start.Scale + scales.Evaluate(t);
    }
}

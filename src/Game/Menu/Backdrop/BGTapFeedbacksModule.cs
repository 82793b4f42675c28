/*
 * Runs a small state machine that turns taps into running. A tap leads from rest through a rising
 * transition to full speed; once the wait time passes without another tap, a falling transition
 * leads back. Tick drives time, the click handler drives taps, and RefreshVisualState passes the
 * resulting blend to background, camera and hero. Initialize must be paired with Dispose, which
 * takes both event handlers off again.
 */
using System.Numerics;
using Engine.Composition;
using Engine.Scenes;
using Game.Hero;
using Game.Merge.Taps;
using Roguelike.MergingConsrtuction;

namespace Game.Menu.Backdrop;

/// <summary>Makes tapping feel like running: the menu's hero sets off with the first taps and stops some time after the last.</summary>
public sealed class BGTapFeedbacksModule(
    GameLoop loop,
    MergeClickerSettings settings,
    MergeClickerService clicker,
    MergeManager station,
    ParallaxBGCtrl? background = null,
    ClickerMainMenuCamera? camera = null
) : IInitializable, ITickable, IDisposable
{
    /// <summary>How far the hero is turned from the player.</summary>
    public const float AtRest = 0.14f;
    /// <summary>
    /// In radians, like the angle at rest: about 43 degrees against 8.
    /// </summary>
    private const float OnTheRun = 0.75f;

    private State _state = State.Inactive;
    private double _endOfFeedbackTime = -1;
    /// <summary>
    /// Share of the current transition that is done. It can overshoot 1, which is why Blend clamps
    /// it, and it counts up in both directions: 0.25 means a blend of 0.25 when rising but 0.75
    /// when falling.
    /// </summary>
    private float _transitionT;
    private bool _isEnabled = true;

    public enum State
    {
        Paused = 0,
        Inactive = 1,
        Active = 2,
        TransitionToActive = 3,
        TransitionToInactive = 4,
    }

    /// <summary>Off while something else shows the hero.</summary>
    public bool IsEnabled
    {
        get => _isEnabled;
        set
        {
            // Setting the same value again must not interrupt a run. A real change drops any
            // transition, so the hero comes back at rest.
            if (_isEnabled == value)
                return;
            (_isEnabled, _state) = (value, value ? State.Inactive : State.Paused);
            RefreshVisualState();
        }
    }

    /// <summary>
    /// The numbers are passed on as camera indices, so they must keep the order of the cameras: at
    /// rest, running, close.
    /// </summary>
    public enum CameraType
    {
        Default = 0,
        Tapping = 1,
        ZoomIn = 2,
    }

    private CameraType View =>
        _state switch
        {
            State.Paused => CameraType.ZoomIn,
            State.Active or State.TransitionToActive => CameraType.Tapping,
            _ => CameraType.Default,
        };

    private PlayerHero? Character => station.Character;

    /// <summary>From 0 at rest to 1 at full speed.</summary>
    private float Blend =>
        _state switch
        {
            State.Active => 1,
            State.TransitionToActive => Math.Clamp(_transitionT, 0, 1),
            State.TransitionToInactive => 1 - Math.Clamp(_transitionT, 0, 1),
            _ => 0,
        };

    public void Initialize()
    {
        Gloomhold.Services.OnEquipBodyPart += RefreshVisualState;
        clicker.OnUserClick += Clicker_OnUserClick;
        RefreshVisualState();
    }

    public void Dispose()
    {
        Gloomhold.Services.OnEquipBodyPart -= RefreshVisualState;
        clicker.OnUserClick -= Clicker_OnUserClick;
    }

    public void Tick()
    {
        // The blend is 1 on both sides of this switch, so nothing jumps and no refresh is needed
        // until the next tick.
        if (_state == State.Active && loop.Clock.Now >= _endOfFeedbackTime)
            (_state, _transitionT) = (State.TransitionToInactive, 0);
        else if (_state is State.TransitionToActive or State.TransitionToInactive)
            Pass(loop.Clock.Delta);
    }

    private void Pass(float seconds)
    {
        bool isRising = _state == State.TransitionToActive;
        float time = isRising ? settings.activateTime : settings.deactivateTime;
        // With a time of 0.5 and frames of 0.1 seconds, each frame adds 0.2. A time of 0 or less
        // finishes at once instead of dividing by zero.
        _transitionT = time > 0 ? _transitionT + seconds / time : 1;
        RefreshVisualState();
        if (_transitionT < 1)
            return;
        // The refresh above already showed the end value, and the settled state has the same blend
        // and view, so it isn't repeated.
        _state = isRising ? State.Active : State.Inactive;
        ResetTapWaitTime();
    }

    private void Clicker_OnUserClick()
    {
        // Taps while speeding up change nothing, as the wait only starts at full speed; while
        // paused they are ignored.
        if (_state == State.Active)
            ResetTapWaitTime();
        else if (_state is State.Inactive or State.TransitionToInactive)
            // Who is slowing down picks up speed from there.
            (_transitionT, _state) = (Blend, State.TransitionToActive);
    }

    private void ResetTapWaitTime() => _endOfFeedbackTime = loop.Clock.Now + settings.maxTapWaitTime;

    private void RefreshVisualState()
    {
        float blend = Blend;
        Vector2 speeds = settings.parallaxMinMaxSpeedMult;
        background?.SetSpeedMult(_isEnabled ? float.Lerp(speeds.X, speeds.Y, blend) : 0);
        camera?.SetCamera((int)View);
        // While disabled the hero is left alone, since something else shows him.
        if (!_isEnabled || Character is not { } hero)
            return;
        // He runs the other way than the background, and still looks out of the picture.
        hero.Transform.LocalRotation = Quaternion.CreateFromAxisAngle(Vector3.UnitY, float.Lerp(AtRest, OnTheRun, blend));
        hero.SetAnimationSpeed(float.Lerp(settings.characterMinMaxSpeed.X, settings.characterMinMaxSpeed.Y, blend));
        if (blend > 0)
            hero.EnableMoveState();
        else
            hero.OnEndMove();
    }
}

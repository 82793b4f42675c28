/*
 * Runs two independent motions over the row: a glide to another scroll time, and a zoom that
 * spreads the neighbours and moves the lens. Each keeps its progress from 0 to 1, where 1 means at
 * rest, and a callback for its end. EveryFrame advances the glide first, then the zoom, and both
 * redraw the row through SetScrollT.
 */
using Engine.Diagnostics;
using Engine.Motion;

namespace Game.Menu.Heroes;

// How the row glides from act to act, and how it draws near to one or shows them all. Both move with each frame.
public sealed partial class LevelsScrollView3D
{
    private float _animT = 1;
    private float _animStartT;
    private float _animEndT;
    private Action? _onSnapEnd;
    private float _zoomPercent;
    private float _zoomT = 1;
    private bool _isZoomOn;
    private Action? _onZoomEnd;

    public Curve SnapToClosestItemAnimSpeed { get; set; } = Curve.Presets["easeOut"];
    public float SnapToClosestItemAnimTime { get; set; } = 0.3f;
    public float ZoomInDuration { get; set; } = 0.5f;
    public float ZoomOutDuration { get; set; } = 0.5f;
    public bool IsSnapAnimationPlaying => _animT < 1;

    public void ScrollToItem(PhaseInfo? phase, bool playAnimation, Action? onDone = null)
    {
        // Times run backwards: act 2 is in the middle at -2.
        if (phase is null)
            Log.Warning("ScrollToItem - phaseInfo is null");
        else
            ScrollTo(-phase.phaseIndexInArray, playAnimation, onDone);
    }

    public void ScrollTo(float toScrollT, bool playAnimation, Action? onDone)
    {
        // A glide under way stops where it is, and its callback is dropped uncalled.
        StopAnimation(forceSetEndPos: false);
        if (playAnimation)
        {
            PlayAnimation(toScrollT, onDone);
            return;
        }
        SetScrollT(toScrollT);
        onDone?.Invoke();
    }

    /// <summary>
    /// At -1.3, Left leads to -1, Right to -2 and Closest to -1. The snapshot is clamped to the
    /// ends, so a row dragged beyond them glides back.
    /// </summary>
    public void SnapScrollTo(ScrollSnapType type, Action? onDone) =>
        ScrollTo(
            type switch
            {
                ScrollSnapType.Left => _snapshot.LeftT,
                ScrollSnapType.Right => _snapshot.RightT,
                _ => _snapshot.ClosestT,
            },
            playAnimation: true,
            onDone
        );

    public void StopAnimation(bool forceSetEndPos)
    {
        // Must come before the reset below, which makes IsSnapAnimationPlaying false.
        if (forceSetEndPos && IsSnapAnimationPlaying)
            SetScrollT(_animEndT);
        (_animT, _onSnapEnd) = (1, null);
    }

    public void SetZoomInMode(bool isZoomIn, bool useAnimation, Action? onDone)
    {
        (_isZoomOn, _onZoomEnd, _zoomT) = (isZoomIn, onDone, 0);
        // Endless time is capped at progress 1, so the zoom and its callback finish within this
        // call.
        if (!useAnimation)
            AdvanceZoom(float.PositiveInfinity);
    }

    private void PlayAnimation(float scrollT, Action? onDone) =>
        (_animStartT, _animEndT, _animT, _onSnapEnd) = (_currScrollT, scrollT, 0, onDone);

    private void StopZoom() => (_zoomT, _onZoomEnd) = (1, null);

    private void AdvanceSnap(float delta)
    {
        if (!IsSnapAnimationPlaying)
            return;
        _animT += delta / SnapToClosestItemAnimTime;
        SetScrollT(float.Lerp(_animStartT, _animEndT, Math.Clamp(SnapToClosestItemAnimSpeed.At(_animT), 0, 1)));
        if (!IsSnapAnimationPlaying)
            Finish(ref _onSnapEnd);
    }

    private void AdvanceZoom(float delta)
    {
        if (_zoomT >= 1)
            return;
        _zoomT = Math.Min(_zoomT + delta / (_isZoomOn ? ZoomInDuration : ZoomOutDuration), 1);
        float share = Ease.InOutSine.At(_zoomT);
        _zoomPercent = _isZoomOn ? share : 1 - share;
        Lens.Zoom(_zoomPercent);
        // Places the anchors anew, since their spread depends on _zoomPercent.
        SetScrollT(_snapshot.scrollT);
        if (_zoomT >= 1)
            Finish(ref _onZoomEnd);
    }

    /// <summary>Whoever is told may set off again at once.</summary>
    private static void Finish(ref Action? onEnd)
    {
        // Emptied before the call; otherwise a callback that starts a new motion would have its
        // own onDone wiped.
        Action? ended = onEnd;
        onEnd = null;
        ended?.Invoke();
    }
}

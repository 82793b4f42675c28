/*
 * Ticks the listed animations from four lists, one for each UpdateMethod, in the frame, late frame
 * or fixed step. AddListener lists an animation, starts it and gives it a first tick; from then on
 * Run ticks it until IsPlaying is false, takes it out and calls OnStopped. An animation is always
 * out of its list before OnStopped, so that its end handlers can add it again.
 */
using Engine.Diagnostics;
using Engine.Scenes;
using Toolkit.Lists;
using Toolkit.Utils;

namespace Toolkit.Animations;

/// <summary>Moves every curve animation of the game, each by its own clock. It outlives the scenes.</summary>
public sealed class CoroutineAnimationsUpdater : SingletonBehavior<CoroutineAnimationsUpdater>
{
    private readonly List<ICoroutineAnimation> _updateAnimations = new(256);
    private readonly List<ICoroutineAnimation> _lateUpdateAnimations = new(256);
    private readonly List<ICoroutineAnimation> _fixedUpdateAnimations = new(256);
    private readonly List<ICoroutineAnimation> _realtimeUpdateAnimations = new(256);

    /// <summary>Stops everything whenever a scene has loaded.</summary>
    public bool CleanupOnSceneLoad { get; set; }

    public float UpdateCount => _updateAnimations.Count;
    public float LateUpdateCount => _lateUpdateAnimations.Count;
    public float FixedUpdateCount => _fixedUpdateAnimations.Count;
    public float RealtimeUpdateCount => _realtimeUpdateAnimations.Count;
    /// <summary>
    /// Stopped and paused animations still count until the next pass over their list.
    /// </summary>
    public float TotalActiveAnimations => UpdateCount + LateUpdateCount + FixedUpdateCount + RealtimeUpdateCount;

    /// <summary>Starts an animation with its first tick, so that it never shows a frame of its old pose.</summary>
    public void AddListener(ICoroutineAnimation animation)
    {
        // The list is chosen only here, so a later change of UpdateMethod doesn't move the
        // animation. A method without a list gets the one tick below and no more.
        ListFor(animation.UpdateMethod)?.Add(animation);
        animation.OnStarted();
        Tick(animation);
    }

    public void ForceClean()
    {
        ForceClean(_updateAnimations);
        ForceClean(_lateUpdateAnimations);
        ForceClean(_fixedUpdateAnimations);
        ForceClean(_realtimeUpdateAnimations);
    }

    protected override void WhenCreated()
    {
        base.WhenCreated();
        Loop.Scenes.Loaded += CleanAfterLoad;
    }

    protected override void WhenDestroyed() => Loop.Scenes.Loaded -= CleanAfterLoad;

    protected override void EveryFrame()
    {
        Run(_updateAnimations);
        // These share the frame's pass; the animation itself measures their time by the real
        // clock.
        Run(_realtimeUpdateAnimations);
    }

    protected override void EveryFrameLate() => Run(_lateUpdateAnimations);

    protected override void EveryStep() => Run(_fixedUpdateAnimations);

    private void CleanAfterLoad(Scene scene)
    {
        if (CleanupOnSceneLoad)
            ForceClean();
    }

    private List<ICoroutineAnimation>? ListFor(UpdateMethod method) =>
        method switch
        {
            UpdateMethod.Update => _updateAnimations,
            UpdateMethod.LateUpdate => _lateUpdateAnimations,
            UpdateMethod.FixedUpdate => _fixedUpdateAnimations,
            UpdateMethod.RealtimeUpdate => _realtimeUpdateAnimations,
            _ => null,
        };

    /// <summary>What an animation starts when it ends is reached in the same pass.</summary>
    private static void Run(List<ICoroutineAnimation> animations)
    {
        // The index moves on only past animations that still play. If B ends in A, B, C, its
        // removal brings C to index 1, which is looked at next.
        for (int i = 0; i < animations.Count; )
        {
            ICoroutineAnimation animation = animations[i];
            if (animation.IsPlaying)
                Tick(animation);
            if (animation.IsPlaying)
            {
                i++;
                continue;
            }
            // Its progress handlers may have emptied the list.
            if (i >= animations.Count || animations[i] != animation)
                continue;
            animations.RemoveAt(i);
            animation.OnStopped();
        }
    }

    private static void Tick(ICoroutineAnimation animation)
    {
        // A failure is reported here, so the rest of the list still gets its tick.
        try
        {
            animation.Tick();
        }
        catch (Exception e)
        {
            Faults.Report(animation, $"{animation} failed.", e);
        }
    }

    private static void ForceClean(List<ICoroutineAnimation> animations)
    {
        // Copied and cleared first, because OnStopped may run handlers that add animations; those
        // land in the emptied list and stay.
        ICoroutineAnimation[] stopped = [.. animations];
        animations.Clear();
        foreach (ICoroutineAnimation animation in stopped)
            animation.OnStopped();
    }
}

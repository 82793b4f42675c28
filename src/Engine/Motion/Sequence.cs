/*
 * Plays steps in order, with the runs inside one step side by side. The sequence has a run of its
 * own that points back here through Steps, and _at marks the step under way. Advance moves that
 * step on, while rewinding, finishing and killing are passed down to the held runs.
 */
namespace Engine.Motion;

/// <summary>
/// Tweens one after another. What is added is driven by the sequence from then on:
/// <c>tweens.Sequence().Then(a).And(b).Wait(0.2f).Call(Open)</c>. Delay, repeats and the end are set on <see cref="Tween"/>.
/// </summary>
public sealed class Sequence
{
    private readonly Tweens _tweens;
    private readonly List<List<TweenRun>> _steps = [];
    private int _at;

    internal Sequence(Tweens tweens)
    {
        _tweens = tweens;
        TweenRun run = tweens.Start(null, default, default, 0, null);
        run.Steps = this;
        Tween = new Tween(run);
    }

    public Tween Tween { get; }

    /// <summary>Starts when everything before it has ended.</summary>
    public Sequence Then(Tween tween)
    {
        _steps.Add([]);
        return And(tween);
    }

    /// <summary>Starts together with the one before it.</summary>
    public Sequence And(Tween tween)
    {
        // A tween without a run adds nothing; coming from Then, its step stays empty and takes no
        // time.
        if (tween.Run is not { } run)
            return this;
        if (_steps.Count == 0)
            _steps.Add([]);
        run.IsHeld = true;
        _steps[^1].Add(run);
        return this;
    }

    public Sequence Wait(float seconds) => Then(new Tween(_tweens.Start(null, default, default, seconds, null)));

    public Sequence Call(Action action) => Then(new Tween(_tweens.Start(null, default, default, 0, null)).WhenDone(action));

    internal float Advance(float delta)
    {
        while (_at < _steps.Count)
        {
            float spare = delta;
            // The slowest run decides: a negative result means it is still going. If two runs
            // return 0.3 and 0.1 from a delta of 0.5, the next step gets 0.1 within the same call.
            foreach (TweenRun run in _steps[_at])
                spare = MathF.Min(spare, run.Advance(delta));
            if (spare < 0)
                return spare;
            delta = spare;
            _at++;
        }
        return delta;
    }

    internal void Rewind()
    {
        _at = 0;
        foreach (List<TweenRun> step in _steps)
        foreach (TweenRun run in step)
            run.Rewind();
    }

    internal void Finish()
    {
        // Steps already passed are left alone. Afterwards _at is at the end, so Advance hands back
        // its whole delta until a rewind or a new step.
        for (; _at < _steps.Count; _at++)
            foreach (TweenRun run in _steps[_at])
                if (run.IsAlive)
                    run.Finish();
    }

    internal void Kill()
    {
        foreach (List<TweenRun> step in _steps)
        foreach (TweenRun run in step)
            run.Kill();
    }

    internal void KillAll(object target)
    {
        foreach (List<TweenRun> step in _steps)
        foreach (TweenRun run in step)
            Tweens.KillIfOf(target, run);
    }
}

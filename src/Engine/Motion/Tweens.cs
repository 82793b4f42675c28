using System.Numerics;
using Engine.Drawing;
using Engine.Scenes;

namespace Engine.Motion;

/// <summary>
/// Runs tweens. The game's own follows the loop's clock; make another and call <see cref="Advance(float)"/>
/// for anything that keeps its own time, like a battle.
/// </summary>
public sealed class Tweens
{
    private readonly List<TweenRun> _runs = [];
    private readonly Stack<TweenRun> _spare = [];
    private bool _isAdvancing;

    /// <summary>Makes the game's own tweens. They move before the objects do in each frame.</summary>
    public static Tweens Install(GameLoop loop)
    {
        var tweens = new Tweens();
        loop.Hook(GameLoop.Phase.BeforeFrame, 0, () => tweens.Advance(loop.Clock.Delta, loop.Clock.RealDelta));
        // What started during the frame shows its first value already in the picture of that frame.
        loop.Hook(GameLoop.Phase.EndOfFrame, 0, () => tweens.Pass(0, 0, newOnly: true));
        return loop.Install(tweens);
    }

    public int Count => _runs.Count;

    public Tween Value(float from, float to, float duration, Action<float> set) =>
        new(
            Start(
                set,
                new Vector4(from),
                new Vector4(to),
                duration,
                static (run, share) => ((Action<float>)run.Subject!)(Mix(run, share).X)
            )
        );

    public Tween Value(Vector2 from, Vector2 to, float duration, Action<Vector2> set) =>
        new(
            Start(
                set,
                new Vector4(from, 0, 0),
                new Vector4(to, 0, 0),
                duration,
                static (run, share) => ((Action<Vector2>)run.Subject!)(Mix(run, share).AsVector2())
            )
        );

    public Tween Value(Vector3 from, Vector3 to, float duration, Action<Vector3> set) =>
        new(
            Start(
                set,
                new Vector4(from, 0),
                new Vector4(to, 0),
                duration,
                static (run, share) => ((Action<Vector3>)run.Subject!)(Mix(run, share).AsVector3())
            )
        );

    public Tween Value(Colour from, Colour to, float duration, Action<Colour> set) =>
        new(
            Start(
                set,
                from.ToVector4(),
                to.ToVector4(),
                duration,
                static (run, share) =>
                {
                    Vector4 mixed = Mix(run, share);
                    ((Action<Colour>)run.Subject!)(new Colour(mixed.X, mixed.Y, mixed.Z, mixed.W));
                }
            )
        );

    /// <summary>Calls back later.</summary>
    public Tween Wait(float seconds, Action done) => new Tween(Start(null, default, default, seconds, null)).WhenDone(done);

    public Sequence Sequence() => new(this);

    /// <summary>Ends all tweens of an object (and its components) or of any other target, without completing them.</summary>
    public void KillAll(object target)
    {
        if (target is Transform transform)
            target = transform.Object;
        foreach (TweenRun run in _runs)
        {
            KillIfOf(target, run);
            run.Steps?.KillAll(target);
        }
    }

    /// <summary>Moves everything on by so many seconds.</summary>
    public void Advance(float delta) => Advance(delta, delta);

    internal void Advance(float delta, float realDelta) => Pass(delta, realDelta, newOnly: false);

    internal TweenRun Start(object? subject, Vector4 from, Vector4 to, float duration, Action<TweenRun, float>? apply)
    {
        TweenRun run = _spare.Count > 0 ? _spare.Pop() : new TweenRun();
        run.Start(subject, from, to, duration, apply);
        _runs.Add(run);
        return run;
    }

    internal TweenRun? FindSwing(object subject)
    {
        foreach (TweenRun run in _runs)
            if (run.IsSwing && run.IsAlive && run.HasBegun && run.Subject == subject)
                return run;
        return null;
    }

    internal static void KillIfOf(object target, TweenRun run)
    {
        if (run.Target == target || (run.Target is Component component && component.Object == target))
            run.Kill();
    }

    internal static Vector4 Mix(TweenRun run, float share) => run.From + (run.To - run.From) * share;

    private void Pass(float delta, float realDelta, bool newOnly)
    {
        if (_isAdvancing)
            throw new InvalidOperationException("A tween's callback can't advance the tweens it runs in.");
        _isAdvancing = true;
        // Callbacks may start tweens; those wait for the next pass, so that nothing runs for ever within one.
        int count = _runs.Count;
        for (int i = 0; i < count; i++)
        {
            TweenRun run = _runs[i];
            if (!run.IsHeld && !(newOnly && run.HasBegun))
                run.Advance((run.UsesRealTime ? realDelta : delta) * run.TimeScale);
        }
        _isAdvancing = false;
        DropTheEnded();
    }

    private void DropTheEnded()
    {
        int kept = 0;
        for (int i = 0; i < _runs.Count; i++)
        {
            TweenRun run = _runs[i];
            if (run.IsHeld)
                continue; // belongs to its sequence, which may run it again
            if (run.IsAlive)
                _runs[kept++] = run;
            else
            {
                run.Release();
                _spare.Push(run);
            }
        }
        _runs.RemoveRange(kept, _runs.Count - kept);
    }
}

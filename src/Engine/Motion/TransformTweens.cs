using System.Numerics;
using Engine.Scenes;

namespace Engine.Motion;

/// <summary>
/// Moves of objects. Each belongs to its object and ends with it; each starts from where the object is when the delay is over.
/// Pass <c>on</c> to run one on another clock than the game's.
/// </summary>
public static class TransformTweens
{
    public static Tween MoveTo(this Transform transform, Vector3 to, float duration, Tweens? on = null) =>
        Start(
            transform,
            to,
            duration,
            on,
            static run => new Vector4(((Transform)run.Subject!).Position, 0),
            static (run, share) => ((Transform)run.Subject!).Position = Tweens.Mix(run, share).AsVector3()
        );

    public static Tween MoveLocalTo(this Transform transform, Vector3 to, float duration, Tweens? on = null) =>
        Start(
            transform,
            to,
            duration,
            on,
            static run => new Vector4(((Transform)run.Subject!).LocalPosition, 0),
            static (run, share) => ((Transform)run.Subject!).LocalPosition = Tweens.Mix(run, share).AsVector3()
        );

    public static Tween ScaleTo(this Transform transform, Vector3 to, float duration, Tweens? on = null) =>
        Start(
            transform,
            to,
            duration,
            on,
            static run => new Vector4(((Transform)run.Subject!).LocalScale, 0),
            static (run, share) => ((Transform)run.Subject!).LocalScale = Tweens.Mix(run, share).AsVector3()
        );

    public static Tween ScaleTo(this Transform transform, float to, float duration, Tweens? on = null) =>
        transform.ScaleTo(new Vector3(to), duration, on);

    /// <summary>Turns to a local rotation by the shortest way.</summary>
    public static Tween RotateTo(this Transform transform, Quaternion to, float duration, Tweens? on = null)
    {
        TweenRun run = Begin(
            transform,
            to.AsVector4(),
            duration,
            on,
            static (run, share) =>
                ((Transform)run.Subject!).LocalRotation = Quaternion.Slerp(run.From.AsQuaternion(), run.To.AsQuaternion(), share)
        );
        run.ReadFrom = static run => ((Transform)run.Subject!).LocalRotation.AsVector4();
        return new Tween(run);
    }

    /// <summary>
    /// Turns by so many degrees about its own axes, full turns included. With <c>Forever(Repeat.Onward)</c> it never stops.
    /// </summary>
    public static Tween RotateBy(this Transform transform, Vector3 degrees, float duration, Tweens? on = null)
    {
        TweenRun run = Begin(
            transform,
            new Vector4(degrees, 0),
            duration,
            on,
            static (run, share) =>
                ((Transform)run.Subject!).LocalRotation = run.From.AsQuaternion() * Angles.ToRotation(run.To.AsVector3() * share)
        );
        run.ReadFrom = static run => ((Transform)run.Subject!).LocalRotation.AsVector4();
        return new Tween(run);
    }

    /// <summary>Hops to a place in one or more equal arcs.</summary>
    public static Tween JumpTo(this Transform transform, Vector3 to, float height, int hops, float duration, Tweens? on = null)
    {
        Tween tween = Start(
            transform,
            to,
            duration,
            on,
            static run => new Vector4(((Transform)run.Subject!).Position, 0),
            static (run, share) =>
            {
                float hop = share * run.Extra.Y;
                hop = share >= 1 ? 0 : hop - MathF.Floor(hop);
                float lift = 4 * run.Extra.X * hop * (1 - hop);
                ((Transform)run.Subject!).Position = Tweens.Mix(run, share).AsVector3() + new Vector3(0, lift, 0);
            }
        );
        tween.Run!.Extra = new Vector4(height, Math.Max(1, hops), 0, 0);
        // Steady on the ground makes a true arc in the air.
        return tween.With(Ease.Linear);
    }

    /// <summary>
    /// Winds outwards round where it stands, along the local plane across <paramref name="axis"/>.
    /// </summary>
    /// <param name="speed">How far the radius grows in a second.</param>
    /// <param name="frequency">Turns a second.</param>
    /// <param name="depth">How far it travels along the axis in all.</param>
    public static Tween Spiral(
        this Transform transform,
        Vector3 axis,
        float speed,
        float frequency,
        float depth,
        float duration,
        Tweens? on = null
    )
    {
        Tween tween = Start(
            transform,
            Vector3.Normalize(axis),
            duration,
            on,
            static run => new Vector4(((Transform)run.Subject!).LocalPosition, 0),
            static (run, share) =>
            {
                Vector3 along = run.To.AsVector3();
                Vector3 side = Vector3.Normalize(Vector3.Cross(along, MathF.Abs(along.Y) < 0.9f ? Vector3.UnitY : Vector3.UnitX));
                float seconds = share * run.Duration;
                (float sin, float cos) = MathF.SinCos(seconds * run.Extra.Y * MathF.Tau);
                Vector3 outwards = side * cos + Vector3.Cross(along, side) * sin;
                ((Transform)run.Subject!).LocalPosition =
                    run.From.AsVector3() + outwards * (seconds * run.Extra.X) + along * (share * run.Extra.Z);
            }
        );
        tween.Run!.Extra = new Vector4(speed, frequency, depth, 0);
        return tween.With(Ease.Linear);
    }

    /// <summary>Swells and settles, as a button does under a finger. Punched again half-way it still settles at its true size.</summary>
    public static Tween PunchScale(
        this Transform transform,
        float strength = 0.5f,
        float duration = 0.25f,
        float frequency = 10,
        Tweens? on = null
    )
    {
        TweenRun run = StartAround(
            transform,
            duration,
            on,
            static (run, share) =>
            {
                float swing = MathF.Sin(share * run.Duration * run.Extra.Y * MathF.PI) * (1 - share);
                ((Transform)run.Subject!).LocalScale = run.From.AsVector3() * (1 + run.Extra.X * swing);
            }
        );
        run.Extra = new Vector4(strength, frequency, 0, 0);
        return new Tween(run).With(Ease.Linear);
    }

    /// <summary>Jitters the size. The same seed shakes the same way.</summary>
    /// <param name="vibrato">Shakes a second.</param>
    /// <param name="randomness">0 pumps all sides evenly, 180 leaves each side to chance.</param>
    public static Tween ShakeScale(
        this Transform transform,
        float duration,
        float strength = 1,
        int vibrato = 10,
        float randomness = 90,
        bool fadeOut = true,
        int seed = 0,
        Tweens? on = null
    )
    {
        TweenRun run = StartAround(
            transform,
            duration,
            on,
            static (run, share) =>
            {
                Vector3 shake = Shake.At(share * run.Duration * run.Extra.Y, run.Extra.Z, (int)run.To.X);
                float force = share >= 1 ? 0 : run.Extra.X * (run.Extra.W > 0 ? 1 - share : 1);
                ((Transform)run.Subject!).LocalScale = run.From.AsVector3() + shake * force;
            },
            seed
        );
        run.Extra = new Vector4(strength, vibrato, randomness / 180, fadeOut ? 1 : 0);
        return new Tween(run).With(Ease.Linear);
    }

    private static Tween Start(
        Transform transform,
        Vector3 to,
        float duration,
        Tweens? on,
        Func<TweenRun, Vector4> read,
        Action<TweenRun, float> apply
    )
    {
        TweenRun run = Begin(transform, new Vector4(to, 0), duration, on, apply);
        run.ReadFrom = read;
        return new Tween(run);
    }

    /// <summary>A swing about the true size: as it begins, it takes over from one that is still swinging.</summary>
    private static TweenRun StartAround(
        Transform transform,
        float duration,
        Tweens? on,
        Action<TweenRun, float> apply,
        int seed = 0
    )
    {
        Tweens tweens = on ?? transform.Object.Loop.Get<Tweens>();
        TweenRun run = Begin(transform, new Vector4(seed), duration, tweens, apply);
        run.ReadFrom = _ =>
        {
            if (tweens.FindSwing(transform) is not { } swinging)
                return new Vector4(transform.LocalScale, 0);
            swinging.Kill();
            return swinging.From;
        };
        run.IsSwing = true;
        return run;
    }

    private static TweenRun Begin(Transform transform, Vector4 to, float duration, Tweens? on, Action<TweenRun, float> apply)
    {
        Tweens tweens = on ?? transform.Object.Loop.Get<Tweens>();
        TweenRun run = tweens.Start(transform, default, to, duration, apply);
        run.Target = transform.Object;
        return run;
    }
}

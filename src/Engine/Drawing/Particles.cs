/*
 * Simulates and draws a swarm of short-lived particles, with an effect recipe giving the numbers.
 * Play sets the clock and owes the first burst; each late frame then ages the living and sends out
 * what is due, and Show turns the survivors into brush quads for a view. The steps share the list
 * of living particles, the time within the current loop and the count owed. Without looping,
 * sending ends after the effect's duration, and playing ends once the list is empty.
 */
using System.Numerics;
using System.Runtime.InteropServices;
using Engine.Motion;
using Engine.Scenes;

namespace Engine.Drawing;

/// <summary>Plays a <see cref="ParticleEffect"/>. The same seed gives the same particles, frame for frame.</summary>
public sealed class Particles : Visual
{
    /// <summary>How far a drop spreads when it lands.</summary>
    private const float Splat = 1.4f;

    private readonly List<Particle> _alive = [];
    private float _time;
    /// <summary>
    /// Particles due but not yet sent. The fraction carries over between frames, so low rates still
    /// add up.
    /// </summary>
    private float _owed;
    /// <summary>
    /// Numbers each particle for its random draws. Play leaves it running, so a second run differs
    /// from the first.
    /// </summary>
    private int _born;
    private bool _isSending;

    /// <summary>
    /// Place and Speed are in world space, or in the object's own when the effect is local. Turn
    /// and Spin are in radians. Size, Life and Spin are settled at birth, while drag, gravity and
    /// curves are read from the effect each frame.
    /// </summary>
    private record struct Particle(Vector3 Place, Vector3 Speed, float Age, float Life, float Size, float Turn, float Spin);

    public ParticleEffect Effect { get; set; } = new();
    public bool PlaysOnActivation { get; set; } = true;
    public bool UsesRealTime { get; set; }
    public int Seed { get; set; } = 1;

    /// <summary>Laid over the effect's own colours.</summary>
    public Colour Tint { get; set; } = Colour.White;

    /// <summary>True until the last particle is gone.</summary>
    public bool IsPlaying => _isSending || _alive.Count > 0;
    public float Duration => Effect.Duration;
    public int Count => _alive.Count;

    /// <summary>Starts from the beginning; particles of an earlier run live on.</summary>
    public void Play(bool withChildren = true)
    {
        // They leave with the next frame, from wherever the object was put by then.
        (_time, _owed, _isSending) = (0, Effect.Burst, true);
        // ForEach already walks the whole branch, so each one found is told to leave its own
        // children alone.
        if (withChildren)
            foreach (SceneObject child in Object.Children)
                ForEach(child, static particles => particles.Play(false));
    }

    /// <summary>Sends no more. <paramref name="clears"/> takes away those in flight too.</summary>
    public void Stop(bool withChildren = true, bool clears = false)
    {
        _isSending = false;
        if (clears)
            _alive.Clear();
        if (!withChildren)
            return;
        foreach (SceneObject child in Object.Children)
            if (clears)
                ForEach(child, static particles => particles.Stop(false, true));
            else
                ForEach(child, static particles => particles.Stop(false));
    }

    protected internal override void WhenEnabled()
    {
        base.WhenEnabled();
        if (PlaysOnActivation)
            Play(withChildren: false);
    }

    protected internal override void WhenDisabled()
    {
        base.WhenDisabled();
        Stop(withChildren: false, clears: true);
    }

    protected internal override void EveryFrameLate()
    {
        float delta = UsesRealTime ? Clock.RealDelta : Clock.Delta;
        if (delta <= 0 || !IsPlaying)
            return;
        // Ageing goes first: it frees room under MostAlive, and newcomers are first shown at their
        // starting place with age 0.
        Age(delta);
        if (_isSending)
            Emit(delta);
    }

    public override void Show(View view)
    {
        if (_alive.Count == 0)
            return;
        ParticleEffect effect = Effect;
        Matrix4x4 world = effect.IsLocal ? Transform.World : Matrix4x4.Identity;
        float scale = Transform.WorldScale.X;
        (Vector3 right, Vector3 up) = (view.Lens.Right, view.Lens.ScreenUp);
        BrushShape shape = effect.Picture is null ? effect.Shape : BrushShape.Picture;
        foreach (ref readonly Particle particle in CollectionsMarshal.AsSpan(_alive))
        {
            float share = particle.Age / particle.Life;
            float half = particle.Size * scale * effect.SizeOverLife.At(share) / 2;
            if (half <= 0)
                continue;
            (float sin, float cos) = MathF.SinCos(particle.Turn);
            Vector3 x = (right * cos + up * sin) * half;
            Vector3 y = (up * cos - right * sin) * half;
            // Drawn by its own radius nearer, or floors and walls would cut it in a hard line.
            Vector3 place = Vector3.Transform(particle.Place, world) - view.Lens.Forward * half;
            // Without a Ground this comparison with null is false, so nothing counts as landed.
            if (particle.Place.Y <= effect.Ground)
                (x, y) = (right * (half * Splat), Vector3.Cross(Vector3.UnitY, right) * (half * Splat));
            else if (effect.Stretch > 0)
            {
                Vector3 speed = Vector3.TransformNormal(particle.Speed, world);
                var flown = new Vector2(Vector3.Dot(speed, right), Vector3.Dot(speed, up));
                float length = flown.Length();
                Vector3 along = length < 1e-5f ? right : (right * flown.X + up * flown.Y) / length;
                // Half the length: with half 0.1, a seen speed of 10 and Stretch 0.1 it is 0.1 +
                // 0.5 = 0.6. Flight straight at the eye has no seen speed and adds nothing.
                x = along * (half + length * effect.Stretch / 2);
                y = Vector3.Cross(view.Lens.Forward, along) * -half;
                // Long the same way, but lit from where the light is.
                if (shape == BrushShape.Ball && length >= 1e-5f)
                    (x, y) = ((x * flown.X - y * flown.Y) / length, (x * flown.Y + y * flown.X) / length);
            }
            view.Brushes.Add(place, x, y, effect.ColourOverLife.At(share) * Tint, shape, effect.Glow, 1, effect.Picture);
        }
    }

    private void Age(float delta)
    {
        // Exponential, so the loss over a second doesn't depend on the frame rate: a Drag of 1
        // leaves about 37 %.
        float kept = MathF.Exp(-Effect.Drag * delta);
        Vector3 fall = Vector3.UnitY * (Effect.Gravity * delta);
        // Runs backwards because a dead particle is overwritten by the last one, which has then
        // been aged already. The list therefore doesn't keep the order of birth.
        for (int i = _alive.Count - 1; i >= 0; i--)
        {
            Particle particle = _alive[i];
            particle.Age += delta;
            if (particle.Age >= particle.Life)
            {
                _alive[i] = _alive[^1];
                _alive.RemoveAt(_alive.Count - 1);
                continue;
            }
            particle.Speed = particle.Speed * kept - fall;
            particle.Place += particle.Speed * delta;
            particle.Turn += particle.Spin * delta;
            if (particle.Place.Y <= Effect.Ground)
                (particle.Place, particle.Speed) = (particle.Place with { Y = Effect.Ground.Value }, default);
            _alive[i] = particle;
        }
    }

    private void Emit(float delta)
    {
        // Counts just the part of the frame that lies within the duration, so a long frame doesn't
        // send too many.
        float sending = MathF.Min(delta, Effect.Duration - _time);
        _time += delta;
        _owed += MathF.Max(sending, 0) * Effect.Rate;
        // At a Rate of 50 and frames of 0.016 s, 0.8 is owed and none leaves; next frame 1.6 is
        // owed, one leaves and 0.6 stays.
        int due = (int)_owed;
        _owed -= due;
        Send(due);
        if (_time < Effect.Duration)
            return;
        _isSending = Effect.IsLooping;
        if (!_isSending)
            return;
        // Keeps the overshoot: 0.52 of 0.5 goes on at 0.02. The new burst leaves with the next
        // frame.
        _time = Effect.Duration > 0 ? _time % Effect.Duration : 0;
        _owed += Effect.Burst;
    }

    private void Send(int count)
    {
        // Those beyond MostAlive are dropped, not postponed, as Emit has already taken them off
        // what is owed.
        count = Math.Min(count, Effect.MostAlive - _alive.Count);
        for (int i = 0; i < count; i++)
            _alive.Add(MakeParticle());
    }

    private Particle MakeParticle()
    {
        ParticleEffect effect = Effect;
        // Ten numbers are set aside per particle and at most nine drawn. An eleventh draw would
        // repeat the next particle's first.
        int chance = _born++ * 10;
        float turn = Chance() * MathF.Tau;
        // Evenly over the cap of a ball, not crowded at its pole.
        float height = 1 - Chance() * (1 - MathF.Cos(float.DegreesToRadians(effect.Angle)));
        float aside = MathF.Sqrt(MathF.Max(1 - height * height, 0));
        var way = new Vector3(MathF.Sin(turn) * aside, height, MathF.Cos(turn) * aside);
        // The root spreads them evenly over a disc's area: a draw of 0.25 lands at half the
        // radius.
        float far = effect.IsHollow ? 1 : MathF.Sqrt(Chance());
        Vector3 start = (effect.IsFlat ? new Vector3(MathF.Sin(turn), 0, MathF.Cos(turn)) : way) * (effect.Radius * far);
        Vector3 speed = way * effect.Speed.At(Chance());
        // Kept above zero because Show divides the age by it.
        float life = MathF.Max(effect.Lifetime.At(Chance()), 0.001f);
        float size = effect.Size.At(Chance());
        float spin = float.DegreesToRadians(effect.Spin.At(Chance())) * (Chance() < 0.5f ? -1 : 1);
        float tilt = effect.Spin == default ? 0 : Chance() * MathF.Tau;
        // Converted once at birth, so later moves of the object leave these particles where they
        // are.
        if (!effect.IsLocal)
            (start, speed) = (Transform.ToWorld(start), Vector3.TransformNormal(speed, Transform.World));
        return new Particle(start, speed, 0, life, size, tilt, spin);

        float Chance() => Shake.Noise(Seed, chance++);
    }

    private static void ForEach(SceneObject root, Action<Particles> action)
    {
        foreach (Component component in root.Components)
            if (component is Particles particles)
                action(particles);
        foreach (SceneObject child in root.Children)
            ForEach(child, action);
    }
}

/*
 * Carries one sound wave from its start to the end of its way and hurts those it meets.
 * SpeakerWave calls Activate to send it out and OnUpdate to move it; the wave keeps its own place
 * and time, but takes its settings from the speaker and strikes through it. When _returnTimer
 * rings, the wave hides and goes back to the speaker's pool, to be activated again later.
 */
using System.Numerics;
using Engine.Drawing;
using Engine.Motion;
using Game.Battle.Space;
using Game.Looks.Things;

namespace Game.Hero.Spells.Machines;

/// <summary>One wave on its way. It starts quickly, and is soft when it arrives.</summary>
internal sealed class SpeakerDamageWave
{
    private const float Tick = 0.03f;

    /// <summary>A wave is seen to arrive.</summary>
    private const float Rest = 0.1f;

    private readonly SpeakerWave _speaker;
    private readonly SoundWave _fx;
    private readonly Timer _timer;
    private readonly Timer _returnTimer;
    private readonly EntitiesHashset _reached = new();
    /// <summary>
    /// Weakens later hits: after two reached, the next gets 0.85 * 0.85, about 72% of the damage.
    /// Those met in the same tick are hurt equally.
    /// </summary>
    private int _reachedInAll;
    private Vector3 _start;
    private Vector3 _direction;
    private float _time;

    public SpeakerDamageWave(SpeakerWave speaker, SoundWave fx)
    {
        (_speaker, _fx) = (speaker, fx);
        _timer = new Timer(MakeDamage, Tick);
        _returnTimer = new Timer(ReturnToPool, 1);
        fx.Object.ActiveSelf = false;
    }

    public bool OnScene { get; private set; }

    /// <summary>
    /// A way of 10 at a speed of 5 takes 2 seconds.
    /// </summary>
    private float LifeTime => _speaker.Settings.lenght / _speaker.Settings.speed;

    /// <summary>How much of its way it has behind it.</summary>
    private float Share => Ease.OutQuad.At(MathF.Min(_time / LifeTime, 1));

    private float Scale => float.Lerp(_speaker.Settings.minScale, _speaker.Settings.maxScale, Share);

    public void Activate(Vector3 start, Vector3 direction)
    {
        (_start, _direction, _time, OnScene) = (start, direction, 0, true);
        // The wave may have flown before, so whom it reached and how many must not carry over.
        _speaker.Forget(_reached);
        _reachedInAll = 0;
        _returnTimer.Reset(LifeTime + Rest);
        _fx.Transform.LocalRotation = Facing.Towards(direction);
        // Placed before it is shown, or it would appear where its last flight ended.
        Place();
        _fx.Object.ActiveSelf = true;
    }

    public void OnUpdate(float deltaTime)
    {
        if (!OnScene)
            return;
        _time += deltaTime;
        // Once this rings the wave is already back in the pool and must neither move nor strike.
        if (_returnTimer.Update(deltaTime))
            return;
        Place();
        _timer.Update(deltaTime);
    }

    private void Place()
    {
        _fx.Transform.Position = _start + _direction * (_speaker.Settings.lenght * Share);
        (_fx.Radius, _fx.Fading) = (_speaker.Settings.radius * Scale, MathF.Min(_time / LifeTime, 1));
    }

    private void MakeDamage() =>
        _reachedInAll += _speaker.MakeDamage(_fx.Transform.Position, Scale, _direction, _reached, _reachedInAll);

    private void ReturnToPool()
    {
        (OnScene, _fx.Object.ActiveSelf) = (false, false);
        _speaker.RetunToPool(this);
    }
}

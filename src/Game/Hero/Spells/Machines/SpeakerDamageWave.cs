using System.Numerics;
using Engine.Drawing;
using Engine.Scenes;
using Game.Looks.Things;

namespace Game.Hero.Spells.Machines;

/// <summary>One wave on its way.</summary>
internal sealed class SpeakerDamageWave
{
    private const float Tick = 0.1f;

    private readonly SpeakerWave _speaker;
    private readonly SoundWave _fx;
    private readonly Timer _timer;
    private Vector3 _start;
    private Vector3 _direction;
    private float _time;

    public SpeakerDamageWave(SpeakerWave speaker, SoundWave fx)
    {
        (_speaker, _fx) = (speaker, fx);
        _timer = new Timer(MakeDamage, Tick);
        fx.Object.ActiveSelf = false;
    }

    public bool OnScene => _fx.Object.ActiveSelf;

    private float LifeTime => _speaker.Settings.lenght / _speaker.Settings.speed;

    private float Share => MathF.Min(_time / LifeTime, 1);

    private float Scale => float.Lerp(_speaker.Settings.minScale, _speaker.Settings.maxScale, Share);

    public void Activate(Vector3 start, Vector3 direction)
    {
        (_start, _direction, _time) = (start, direction, 0);
        _timer.Reset(Tick);
        _fx.Transform.LocalRotation = Facing.Towards(direction);
        Place();
        _fx.Object.ActiveSelf = true;
    }

    public void OnUpdate(float deltaTime)
    {
        if (!OnScene)
            return;
        _time += deltaTime;
        Place();
        _timer.Update(deltaTime);
        if (_time >= LifeTime)
            _fx.Object.ActiveSelf = false;
    }

    private void Place()
    {
        _fx.Transform.Position = _start + _direction * (_speaker.Settings.lenght * Share);
        (_fx.Radius, _fx.Fading) = (_speaker.Settings.radius * Scale, Share);
    }

    private void MakeDamage() => _speaker.MakeDamage(_fx.Transform.Position, Scale, _direction);
}

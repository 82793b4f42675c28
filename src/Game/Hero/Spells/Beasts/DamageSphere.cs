using System.Numerics;
using Engine.Drawing;
using Engine.Scenes;

namespace Game.Hero.Spells.Beasts;

/// <summary>One fist of a flight.</summary>
internal sealed class DamageSphere
{
    /// <summary>At a scale of 1.</summary>
    private const float Radius = 0.8f;

    private readonly FlyingHands _spell;
    private readonly SceneObject _fist;
    private readonly Timer _timer;

    /// <summary>How far out it is: 0 in the hero, 1 on its round.</summary>
    private float _out;
    private float _speed;
    private Vector3 _place;
    private Vector3 _way;

    public DamageSphere(FlyingHands spell, SceneObject fist)
    {
        (_spell, _fist) = (spell, fist);
        fist.ActiveSelf = false;
        // As often as the round carries it on by its own width, so that it misses nobody and hits nobody twice.
        FlyingSphersSettings settings = spell.Settings;
        float round = settings.radiusDistance * MathF.Tau * settings.turnPerSec;
        _timer = new Timer(MakeDamage, Radius * settings.fistScale * 2 / round);
    }

    private float Eased => 1 - (1 - _out) * (1 - _out);

    public void Show()
    {
        _speed = 1 / _spell.Settings.inDuration;
        _fist.ActiveSelf = true;
    }

    public void Hide() => _speed = -1 / _spell.Settings.outDuration;

    /// <summary>A fist at home is as small as a point, but still there for whoever stands on it.</summary>
    public void OnUpdate(float deltaTime, Vector3 center, Vector3 way)
    {
        _timer.Update(deltaTime);
        _out = Math.Clamp(_out + _speed * deltaTime, 0, 1);
        (_place, _way) = (center + way * (Eased * _spell.Settings.radiusDistance), way);
        if (_out == 0 && _speed < 0)
            OnHide();
        else
            _fist.Transform.SetLocal(
                _place,
                Facing.Towards(new Vector3(way.Z, 0, -way.X)),
                new Vector3(Eased * _spell.Settings.fistScale)
            );
    }

    private void OnHide() => _fist.ActiveSelf = false;

    private void MakeDamage() =>
        _spell.MakeDamage(_place, Radius * Eased * _spell.Settings.fistScale, _out > 0 ? _way : Vector3.Zero);
}

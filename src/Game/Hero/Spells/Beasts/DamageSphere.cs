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

    public DamageSphere(FlyingHands spell, SceneObject fist)
    {
        (_spell, _fist) = (spell, fist);
        fist.ActiveSelf = false;
        // As often as the round carries it on by its own width, so that it misses nobody and hits nobody twice.
        FlyingSphersSettings settings = spell.Settings;
        float round = settings.radiusDistance * MathF.Tau * settings.turnPerSec;
        _timer = new Timer(MakeDamage, Radius * settings.fistScale * 2 / round);
    }

    public void Show(float duration)
    {
        _speed = 1 / duration;
        _fist.ActiveSelf = true;
    }

    public void Hide(float duration) => _speed = -1 / duration;

    public void OnUpdate(float deltaTime, Vector3 center, Vector3 way)
    {
        if (!_fist.ActiveSelf)
            return;
        _out = Math.Clamp(_out + _speed * deltaTime, 0, 1);
        float eased = 1 - (1 - _out) * (1 - _out);
        _fist.Transform.SetLocal(
            center + way * (eased * _spell.Settings.radiusDistance),
            Facing.Towards(new Vector3(way.Z, 0, -way.X)),
            new Vector3(eased * _spell.Settings.fistScale)
        );
        _timer.Update(deltaTime);
        if (_out == 0 && _speed < 0)
            _fist.ActiveSelf = false;
    }

    private void MakeDamage()
    {
        Vector3 at = _fist.Transform.Position;
        float radius = Radius * _fist.Transform.LocalScale.X;
        _spell.MakeDamage(at, radius, new Vector3(-_fist.Transform.Forward.Z, 0, _fist.Transform.Forward.X));
    }
}

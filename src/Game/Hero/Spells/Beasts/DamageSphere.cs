using System.Numerics;
using Engine.Drawing;
using Engine.Motion;
using Engine.Scenes;
using Toolkit.Animations;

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
    private Tween _flight;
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

    public void Show()
    {
        Fly(1, _spell.Settings.inDuration, Ease.OutQuad);
        _fist.ActiveSelf = true;
        _fist.Require<Trail>().Colour = _spell.Tone.WithOpacity(0.6f);
    }

    public void Hide() => Fly(0, _spell.Settings.outDuration, Ease.InQuad).WhenDone(() => _fist.ActiveSelf = false);

    /// <summary>A fist at home is as small as a point, but still there for whoever stands on it.</summary>
    public void OnUpdate(float deltaTime, Vector3 center, Vector3 way, float reach)
    {
        // On a smaller round it is slower.
        _timer.Update(deltaTime * reach / _spell.Settings.radiusDistance);
        _flight.ManualUpdate(deltaTime);
        (_place, _way) = (center + way * (_out * reach), way);
        _fist.Transform.SetLocal(
            _place,
            Facing.Towards(new Vector3(way.Z, 0, -way.X)),
            new Vector3(_out * _spell.Settings.fistScale)
        );
    }

    /// <summary>By the battle's time, which its spell brings: it hangs in the air while the battle is paused.</summary>
    private Tween Fly(float to, float duration, Ease ease)
    {
        _flight.Kill();
        return _flight = Tween.Value(_out, to, duration, share => _out = share).With(ease).For(_fist).SetTimeScale(0);
    }

    private void MakeDamage() =>
        _spell.MakeDamage(_place, Radius * _out * _spell.Settings.fistScale, _out > 0 ? _way : Vector3.Zero);
}

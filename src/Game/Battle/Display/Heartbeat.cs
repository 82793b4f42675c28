using Engine.Scenes;
using Game.Hero.Events;
using Game.Looks.Sounds;

namespace Game.Battle.Display;

/// <summary>
/// Whoever loses health while he has little left hears his heart for a while, softer with each beat: it warns once more at
/// each loss, and doesn't nag who keeps out of trouble.
/// </summary>
public sealed class Heartbeat : Component
{
    private const int Beats = 10;
    private const float Pace = 0.8f;
    private const float Softest = 0.4f;

    private UnitHealth _health = null!;
    private int _left;
    private float _wait;

    public static void AddTo(SceneObject hero, UnitHealth health) => hero.Add<Heartbeat>(heart => heart._health = health);

    protected override void WhenEnabled()
    {
        _health.Changed += Follow;
        UIEventServices.OnHideJoystick += Rest;
    }

    protected override void WhenDisabled()
    {
        _health.Changed -= Follow;
        UIEventServices.OnHideJoystick -= Rest;
        Rest();
    }

    protected override void EveryFrame()
    {
        _wait -= Clock.Delta;
        // The music steps back while the battle is held: so does the heart.
        if (_left == 0 || _wait > 0 || !_health.IsLow || Loop.TryGet<GameSounds>() is not { Mixer.IsMusicLow: false } sounds)
            return;
        sounds.Play(Effect.Heartbeat, float.Lerp(Softest, 1, _left / (float)Beats));
        (_left, _wait) = (_left - 1, Pace);
    }

    private void Follow(float before, float now, float most)
    {
        if (now >= before)
            return;
        // The first beat comes after the cry of pain.
        if (_left == 0)
            _wait = Pace / 2;
        _left = Beats;
    }

    /// <summary>The fight is over, whatever is left of him.</summary>
    private void Rest() => _left = 0;
}

using System.Numerics;
using Engine.Scenes;
using Game.Looks.Sounds;
using Game.Merge.Taps;

namespace Game.Menu.Tapping;

/// <summary>The hero gives way under the finger at once and wobbles back, with a sound that climbs as the taps go on.</summary>
public sealed class TapSquash : Component
{
    private const float Depth = 0.18f;
    private const float Stiffness = 190;
    private const float Damping = 8;

    /// <summary>Seconds after which the sound begins from below again.</summary>
    private const float Pause = 0.8f;

    // A pentatonic scale, so that any stretch of it sounds like a tune.
    private static readonly int[] s_scale = [0, 2, 4, 7, 9, 12, 14, 16, 19, 21, 24];

    private MergeClickerService? _clicker;
    private float _squash;
    private float _speed;
    private int _taps;
    private double _lastTap = double.NegativeInfinity;

    public void Construct(MergeClickerService? clicker = null)
    {
        _clicker = clicker;
        clicker?.OnUserClick += Yield;
        clicker?.OnPoke += Yield;
    }

    protected override void WhenDestroyed()
    {
        _clicker?.OnUserClick -= Yield;
        _clicker?.OnPoke -= Yield;
    }

    protected override void EveryFrame()
    {
        if (_squash == 0 && _speed == 0)
            return;
        // Short steps keep the spring calm after a long frame.
        for (float left = MathF.Min(Clock.Delta, 0.1f); left > 0; left -= 0.01f)
        {
            float step = MathF.Min(left, 0.01f);
            _speed -= (_squash * Stiffness + _speed * Damping) * step;
            _squash += _speed * step;
        }
        if (MathF.Abs(_squash) < 0.001f && MathF.Abs(_speed) < 0.02f)
            (_squash, _speed) = (0, 0);
        Show();
    }

    private void Yield()
    {
        (_squash, _speed) = (Depth, 0);
        Show();
        _taps = Clock.Now - _lastTap < Pause ? _taps + 1 : 0;
        _lastTap = Clock.Now;
        // Up the scale and down again, a step every other tap.
        int step = _taps / 2 % (s_scale.Length * 2 - 2);
        step = step < s_scale.Length ? step : s_scale.Length * 2 - 2 - step;
        Loop.TryGet<GameSounds>()?.Play(Effect.Tap, pitch: GameSounds.Higher(s_scale[step]));
    }

    private void Show() => Transform.LocalScale = new Vector3(1 + _squash * 0.55f, 1 - _squash, 1 + _squash * 0.55f);
}

using Engine.Input;
using Engine.Interface;
using Engine.Scenes;

namespace Game.Menu.Heroes;

/// <summary>Lets whoever steers to a side press the arrow that stands there, by keys or by a stick; held, it goes on and on.</summary>
internal sealed class SteerKey : Component
{
    private const float Threshold = 0.5f;
    private const float RepeatSeconds = 0.45f;

    /// <summary>After the row has come to rest, so that a short press is one step.</summary>
    private const float GoOnSeconds = 0.15f;

    private float _waits;

    /// <summary>-1 for the left, 1 for the right.</summary>
    public int Side { get; set; }

    private bool IsHeld =>
        Loop.TryGet<InputState>() is { } input
        && input.Move.X * Side > Threshold
        && Loop.TryGet<PadHand>() is not { TakesKeys: true };

    protected override void WhenEnabled() => _waits = IsHeld ? GoOnSeconds : 0;

    protected override void EveryFrame()
    {
        if (!IsHeld)
        {
            _waits = 0;
            return;
        }
        _waits -= Clock.RealDelta;
        if (_waits > 0 || !Object.Require<Rect>().IsInReach())
            return;
        _waits = RepeatSeconds;
        Object.Require<Button>().Click();
    }
}

using Engine.Interface;
using Engine.Motion;
using Engine.Scenes;
using Toolkit.Animations;

namespace Game.Battle.Rooms.Pieces;

/// <summary>The ring over a chest that opens for who stays beside it.</summary>
public sealed class TimerChest : Component
{
    private const float FadeTime = 0.25f;
    private const float EmptyTime = 0.15f;

    private float _targetValue;

    public Image TimerImage { get; set; } = null!;
    public CanvasGroup Timer { get; set; } = null!;

    public void SetTargetValue(float value)
    {
        _targetValue = value;
        Hide();
    }

    public void Show()
    {
        // Who is back before it has emptied would see it go.
        Loop.Get<Tweens>().KillAll(this);
        Timer.Object.ActiveSelf = true;
        Fade(1);
    }

    public void Hide() => Fade(0).WhenDone(() => Timer.Object.ActiveSelf = false);

    public void UpdateValue(float current) => TimerImage.Fill = _targetValue > 0 ? Math.Clamp(current / _targetValue, 0, 1) : 0;

    public void Reset() => Tween.Value(TimerImage.Fill, 0, EmptyTime, fill => TimerImage.Fill = fill).For(this).WhenDone(Hide);

    private Tween Fade(float alpha) => Timer.FadeTo(alpha, FadeTime);
}

/// <summary>A piece of a lift that waits far below until it is called.</summary>
public sealed class HoistPart : Component
{
    private const float Depth = -3100;

    public void Hide()
    {
        Loop.Get<Tweens>().KillAll(Transform);
        Transform.LocalPosition = Transform.LocalPosition with { Y = Depth };
    }

    public void Show() => Transform.MoveLocalTo(Transform.LocalPosition with { Y = 0 }, 1);
}

using System.Numerics;
using Engine.Interface;
using Engine.Motion;
using Engine.Scenes;

namespace Game.Shell.Effects.Buttons;

/// <summary>Moves that many small things on the screen share.</summary>
public static class Pulses
{
    /// <summary>Takes these sizes one after another.</summary>
    public static Sequence Pulse(this Transform thing, params (float Size, float Seconds)[] sizes)
    {
        Sequence pulse = thing.Object.Loop.Get<Tweens>().Sequence();
        foreach ((float size, float seconds) in sizes)
            pulse.Then(thing.ScaleTo(size, seconds));
        return pulse;
    }

    /// <summary>Goes from where it is to these places, one after another.</summary>
    public static Sequence Slide(this Rect rect, params (Vector2 To, float Seconds)[] way)
    {
        Sequence slide = rect.Loop.Get<Tweens>().Sequence();
        Vector2 from = rect.AnchoredPosition;
        foreach ((Vector2 to, float seconds) in way)
        {
            slide.Then(Tween.Value(from, to, seconds, place => rect.AnchoredPosition = place).For(rect));
            from = to;
        }
        return slide;
    }
}

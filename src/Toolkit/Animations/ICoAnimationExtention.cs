namespace Toolkit.Animations;

/// <summary>Something else that moves along with an animation: a colour, a slider, a width.</summary>
public interface ICoAnimationExtention
{
    /// <summary>Remembers how its target looks.</summary>
    void Init();

    /// <summary>The time may lie a little beyond 0 and 1.</summary>
    void SetTime(float t);

    /// <summary>Makes its target look as it did at first.</summary>
    void ResetState();
}

using Engine.Scenes;

namespace Engine.Interface;

/// <summary>The button on this object goes on clicking while it is held down, faster and faster.</summary>
public sealed class HeldButton : Component
{
    private const float FirstStep = 0.24f;
    private const float LastStep = 0.05f;
    private const float Faster = 0.9f;

    /// <summary>Longer than anybody takes to click once.</summary>
    private const float Patience = 0.45f;

    private double _next;
    private float _step;

    protected internal override void EveryFrame()
    {
        Button button = Object.Require<Button>();
        if (!button.IsPressed)
        {
            (_next, _step) = (Clock.RealNow + Patience, FirstStep);
            return;
        }
        if (Clock.RealNow < _next)
            return;
        // From here on letting go is no click of its own, also when it has just been locked or covered. Then this press is over.
        button.IsSpent = true;
        if (!button.CanBeClicked || !Object.Require<Rect>().IsInReach())
        {
            _next = double.PositiveInfinity;
            return;
        }
        (_next, _step) = (Clock.RealNow + _step, MathF.Max(_step * Faster, LastStep));
        button.Click();
    }
}

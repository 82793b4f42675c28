using Engine.Interface;
using Engine.Scenes;

namespace Game.Shell.Pads;

/// <summary>As long as it is seen nobody is steered, and the left stick moves the hand, too.</summary>
public sealed class StickPoints : Component
{
    private bool _points;

    protected override void EveryFrame() => Point(IsSeen());

    protected override void WhenDisabled() => Point(false);

    private void Point(bool points)
    {
        if (points == _points || Loop.TryGet<PadHand>() is not { } hand)
            return;
        _points = points;
        hand.Guests += points ? 1 : -1;
    }

    /// <summary>A closed window only takes its canvas away.</summary>
    private bool IsSeen()
    {
        for (SceneObject? over = Object; over is not null; over = over.Parent)
            if (over.Get<Canvas>() is { Enabled: false })
                return false;
        return true;
    }
}

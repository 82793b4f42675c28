using System.Collections;
using System.Numerics;
using Engine.Motion;
using Engine.Scenes;

namespace Game.Merge;

// An item that lies in the open: it floats there to be seen, and flies to whoever collects it.
public sealed partial class BodyItem
{
    private const float FloatHeight = 3;
    private const float CollectDelay = 0.75f;
    private const float CollectSpeed = 50;
    private const float CollectDistance = 3.75f;

    private Tween _bob;

    public void StartAnimation()
    {
        Transform.RotateBy(new(0, 360, 0), 1 + Loop.Chance.NextSingle()).With(Ease.Linear).Forever();
        // Items that were dropped together don't rise as one.
        _bob = Transform
            .MoveTo(Transform.Position with { Y = FloatHeight }, 1)
            .With(Ease.Linear)
            .After(float.Lerp(0.05f, 0.15f, Loop.Chance.NextSingle()))
            .Forever(Repeat.PingPong);
    }

    /// <summary>Flies faster and faster towards the target, and is gone when it is there.</summary>
    public void SetTarget(Transform target)
    {
        HideIndicator(true);
        StartRoutine(Collect(target));
    }

    private IEnumerator Collect(Transform target)
    {
        yield return new WaitSeconds(CollectDelay);
        _bob.Kill();
        float speed = 0.85f;
        while (!target.Object.IsDestroyed && Vector3.Distance(Transform.Position, target.Position) > CollectDistance)
        {
            Vector3 way = target.Position + Vector3.UnitY * FloatHeight - Transform.Position;
            Transform.Position += way * MathF.Min(speed * CollectSpeed * Clock.Delta / way.Length(), 1);
            speed = MathF.Min(speed + 0.5f * Clock.Delta, 2.05f);
            yield return null;
        }
        Object.ActiveSelf = false;
    }
}

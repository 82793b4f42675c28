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
    private const float FirstSpeedUp = 0.85f;
    private const float LastSpeedUp = 2.05f;

    /// <summary>Grows by a tenth each fifth of a second.</summary>
    private const float SpeedUpPerSecond = 0.5f;

    private bool _collect;

    public void StartAnimation() => StartRoutine(Float());

    /// <summary>Flies faster and faster towards the target, and is gone when it is there.</summary>
    public void SetTarget(Transform target)
    {
        HideIndicator(true);
        StartRoutine(Collect(target));
    }

    private IEnumerator Float()
    {
        float turnTime = float.Lerp(1, 2, Loop.Chance.NextSingle());
        // Items that were dropped together don't rise as one.
        float delay = float.Lerp(0.05f, 0.15f, Loop.Chance.NextSingle());
        for (float passed = 0; ; passed += Clock.Delta)
        {
            Transform.Rotation = Angles.ToRotation(new Vector3(0, passed / turnTime % 1 * 360, 0));
            if (!_collect && passed >= delay)
                Transform.Position = Transform.Position with { Y = FloatHeight * (1 - MathF.Abs((passed - delay) % 2 - 1)) };
            yield return null;
        }
    }

    private IEnumerator Collect(Transform target)
    {
        yield return new WaitSeconds(CollectDelay);
        _collect = true;
        float speed = FirstSpeedUp;
        while (!target.Object.IsDestroyed && Vector3.Distance(Transform.Position, target.Position) > CollectDistance)
        {
            Vector3 way = target.Position + Vector3.UnitY * FloatHeight - Transform.Position;
            float step = speed * CollectSpeed * Clock.Delta;
            Transform.Position += way.Length() > step ? Vector3.Normalize(way) * step : way;
            speed = MathF.Min(speed + SpeedUpPerSecond * Clock.Delta, LastSpeedUp);
            yield return null;
        }
        _collect = false;
        Object.ActiveSelf = false;
    }
}

using Engine.Diagnostics;
using Toolkit.Lists;

namespace Game.Battle.Display;

/// <summary>Something that goes on for a while.</summary>
/// <param name="onProgressCallback">Is told how much of the duration has passed; the last time that may be more than 1.</param>
public record struct AnimationData(float duration, Action<float>? onProgressCallback = null, Action? onDoneCallback = null)
{
    public float currTime;
}

/// <summary>Moves animations on that are too many and too short to be objects of their own.</summary>
public sealed class AnimationSystem : DataSystemBase<AnimationData>
{
    protected override void Update(StructsList<AnimationData> list, float deltaTime)
    {
        list.Lock();
        try
        {
            for (int i = 0; i < list.Count; i++)
                Advance(list, i, deltaTime);
        }
        finally
        {
            list.Unlock();
        }
    }

    /// <summary>One that fails is dropped, so that those after it still get their turn.</summary>
    private static void Advance(StructsList<AnimationData> list, int index, float deltaTime)
    {
        list.GetRaw(index).currTime += deltaTime;
        AnimationData animation = list.GetRaw(index);
        bool isDone = animation.currTime >= animation.duration;
        if (isDone)
            list.RemoveRaw(index);
        try
        {
            animation.onProgressCallback?.Invoke(animation.duration > 0 ? animation.currTime / animation.duration : 1);
            if (isDone)
                animation.onDoneCallback?.Invoke();
        }
        catch (Exception e)
        {
            list.RemoveRaw(index);
            Log.Error("An animation failed and is dropped.", e);
        }
    }
}

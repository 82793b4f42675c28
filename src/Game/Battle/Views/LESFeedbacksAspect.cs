/*
 * Passes events on to an entity's LESFeedbacks component: by selector, by enum value or as data of
 * another type. Each method asks the pool first, so an entity without the component is skipped
 * silently.
 */
using Engine.Worlds;
using Toolkit.LocalEvents;

namespace Game.Battle.Views;

public sealed class LESFeedbacksAspect(World world)
{
    public Pool<LESFeedbacks> LESFeedbacks { get; } = world.Pool<LESFeedbacks>();

    public void InvokeFrom(int entity, LESDoEventSelector? selector)
    {
        if (LESFeedbacks.Has(entity))
            LESFeedbacks.Get(entity).InvokeFrom(selector);
    }

    public void InvokeEvent<T>(int entity, T raised)
        where T : struct, Enum
    {
        if (LESFeedbacks.Has(entity))
            LESFeedbacks.Get(entity).Invoke(raised);
    }

    public void InvokeCodeEvent<T>(int entity, T data)
    {
        if (LESFeedbacks.Has(entity))
            LESFeedbacks.Get(entity).InvokeCodeEvent(data);
    }
}

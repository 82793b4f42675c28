/*
 * Hands feedback selectors to an entity's LESFeedbacks from three independent sources.
 * DoEventsOnTargetInRangeSystem watches the distance to a target and speaks only when the radius
 * is crossed. DoLESEventsRequestSystem serves a request component on the entity itself and then
 * removes it. DoLESEventsSystem serves bus events that name their creator.
 */
using System.Numerics;
using Engine.Worlds;
using Game.Battle.Lifecycle;
using Game.Battle.Places;
using Game.Battle.Views;
using Toolkit.LocalEvents;

namespace Game.Battle.Effects;

public sealed class DoEventsOnTargetInRangeSystem(World world) : ISystem
{
    private readonly Pool<DoEventsOnTargetInRange> _ranges = world.Pool<DoEventsOnTargetInRange>();
    private readonly Pool<TargetEntity> _targets = world.Pool<TargetEntity>();
    private readonly Pool<LESFeedbacks> _feedbacks = world.Pool<LESFeedbacks>();
    private readonly Pool<TRS> _places = world.Pool<TRS>();
    private readonly Filter _watching = world
        .Filter<DoEventsOnTargetInRange>()
        .With<TargetEntity>()
        .With<TRS>()
        .With<LESFeedbacks>()
        .Without<DestroyTag>()
        .Build();

    public void Run()
    {
        foreach (int entity in _watching)
        {
            // While the target is gone or has no place the flag keeps its last value, so the next
            // measurement is compared with that.
            if (!world.TryUnpack(_targets.Get(entity).value, out int target) || !_places.Has(target))
                continue;
            ref DoEventsOnTargetInRange range = ref _ranges.Get(entity);
            bool isBeyond = Vector3.Distance(_places.Get(entity).pos, _places.Get(target).pos) > range.radius;
            // With radius 5 and the flag unset, a distance of 6 raises onEnter, 7 after it is
            // silent, and a return to exactly 5 raises onExit.
            if (isBeyond == range.prevIsInRange)
                continue;
            // Despite its name the flag is set while the target is away, and "enter" is said when it leaves.
            range.prevIsInRange = isBeyond;
            _feedbacks.Get(entity).InvokeFrom(isBeyond ? range.onEnter : range.onExit);
        }
    }
}

public sealed class DoLESEventsRequestSystem(World world) : ISystem
{
    private readonly Pool<DoLESEventsRequest> _requests = world.Pool<DoLESEventsRequest>();
    private readonly Pool<LESFeedbacks> _feedbacks = world.Pool<LESFeedbacks>();
    private readonly Filter _asking = world.Filter<DoLESEventsRequest>().With<LESFeedbacks>().Without<DestroyTag>().Build();

    public void Run()
    {
        foreach (int entity in _asking)
        {
            foreach (LESDoEventSelector selector in _requests.Get(entity).doEvents ?? [])
                _feedbacks.Get(entity).InvokeFrom(selector);
            // Removed even when the list was null, or the same events would be raised again in the
            // next run.
            _requests.Remove(entity);
        }
    }
}

public sealed class DoLESEventsSystem(World world, EventBus events) : ISystem
{
    private readonly Pool<LESFeedbacks> _feedbacks = world.Pool<LESFeedbacks>();

    public void Run()
    {
        // The creator may be dead by the time the event is read, or have no LESFeedbacks; then the
        // event is passed over.
        foreach (ref DoLESEventsEvent raised in events.Take<DoLESEventsEvent>())
            if (world.TryUnpack(raised.CreatorEntity, out int creator) && _feedbacks.Has(creator))
                foreach (LESDoEventSelector selector in raised.doEvents ?? [])
                    _feedbacks.Get(creator).InvokeFrom(selector);
    }
}

using Toolkit.LocalEvents;

namespace Game.Battle.Views;

/// <summary>Where the entity's view listens.</summary>
public struct LESFeedbacks
{
    public LESAggregator? value;
}

/// <summary>All of these are silent without an aggregator.</summary>
public static class LESFeedbacksExtentions
{
    public static void Init(this ref LESFeedbacks feedbacks, LESAggregator? aggregator) => feedbacks.value = aggregator;

    /// <summary>Not once a frame: entities made from one template share their selectors.</summary>
    public static void InvokeFrom(this in LESFeedbacks feedbacks, LESDoEventSelector? selector) =>
        selector?.DoEvent(feedbacks.value, oneCallPerFrame: false);

    public static void Invoke<T>(this in LESFeedbacks feedbacks, T raised)
        where T : struct, Enum => feedbacks.value?.Invoke(raised);

    public static void InvokeCodeEvent<T>(this in LESFeedbacks feedbacks, T data) => feedbacks.value?.InvokeOnlyCodeEvents(data);
}

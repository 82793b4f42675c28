using Game.Battle.Lifecycle;
using Orix.ClassicPool;

namespace Game.Battle.Signals;

public struct CreateWEventListenerRequest
{
    public TextIDProperty eventID;
}

public struct CreateWEventsListenerRequest
{
    public TextIDProperty[]? events;
}

/// <summary>It heard something in this step.</summary>
public struct WEventsListenerChangedTag;

/// <summary>What an entity heard in this step.</summary>
public struct WEventsListener : IDisposeableComponent
{
    public List<WEvent>? recievedEventsInFrame;

    /// <summary>Borrows a list if there is none, and empties it.</summary>
    public void Init()
    {
        recievedEventsInFrame ??= ClassicPool<List<WEvent>>.Instance.GetItem();
        recievedEventsInFrame.Clear();
    }

    public readonly void Clear() => recievedEventsInFrame?.Clear();

    public void Add(in WEvent heard)
    {
        if (recievedEventsInFrame is null)
            Init();
        recievedEventsInFrame!.Add(heard);
    }

    public void Dispose()
    {
        if (recievedEventsInFrame is not { } list)
            return;
        list.Clear();
        ClassicPool<List<WEvent>>.Instance.ReturnObject(list);
        recievedEventsInFrame = null;
    }
}

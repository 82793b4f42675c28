namespace Toolkit.LocalEvents;

/// <summary>Reacts to the events its containers name. It does so while disabled too, but not once it is destroyed.</summary>
public abstract class LESListenerBase<T> : LESCodeEventsListenerBase, ILESListener
    where T : class, ILESContainer
{
    public T[] Events { get; set; } = [];

    public virtual int ContainersCount => Events.Length;

    public virtual ILESContainer? GetContainer(int index) => Events[index];

    public virtual void HashCallbacks()
    {
        foreach (T container in Events)
        {
            if (container is not { Callback: null })
                continue;
            container.HashEventCode();
            container.SetCallback(() =>
            {
                if (!IsDestroyed)
                    OnLocalEventRecieved(container);
            });
        }
    }

    protected abstract void OnLocalEventRecieved(T container);
}

namespace Toolkit.Observer;

/// <summary>Something outside of the scenes that tells listeners what happens to it.</summary>
public abstract class EObject
{
    public event ChangedEventHandler? EventListener;

    /// <summary>Listening twice with the same method still means being called once.</summary>
    public void AddEventListener(ChangedEventHandler observer)
    {
        if (!EventListener.Has(observer))
            EventListener += observer;
    }

    public void RemoveEventListener(ChangedEventHandler observer) => EventListener -= observer;

    public void DispatchEvent(ERespond e) => EventListener?.Invoke(this, e);
}

using Engine.Scenes;

namespace Toolkit.Observer;

/// <summary>A component that tells listeners what happens to it, without knowing who they are.</summary>
public abstract class EBehaviour : Component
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

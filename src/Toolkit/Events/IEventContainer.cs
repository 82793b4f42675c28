namespace Toolkit.Events;

/// <summary>The listeners of one event type, whatever that type is.</summary>
public interface IEventContainer
{
    void CleanupAll();
}

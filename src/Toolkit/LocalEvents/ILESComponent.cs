namespace Toolkit.LocalEvents;

/// <summary>Whatever an aggregator can hold: other aggregators and listeners.</summary>
public interface ILESComponent
{
    bool IsComposite { get; }
    string name { get; }
}

/// <summary>Something that wants to know its aggregator, and to be set up once that one's tree stands.</summary>
public interface ILESRawListener
{
    /// <summary>Lower ones are initialised first.</summary>
    int InitializeOrder { get; }

    void SetCurrentLocalEventsService(LESAggregator? aggregator);

    void Initialize();
}

/// <summary>A listener with containers, each of which answers to one event.</summary>
public interface ILESListener
{
    int ContainersCount { get; }

    ILESContainer? GetContainer(int index);

    void HashCallbacks();
}

/// <summary>One event and what is called when it arrives.</summary>
public interface ILESContainer
{
    Action? Callback { get; }
    Type? EnumType { get; }
    Enum? EnumValue { get; }
    long EventHashCode { get; }

    void SetCallback(Action callback);

    void HashEventCode();
}

/// <summary>The handle of a callback made by code.</summary>
public interface ILESCallback;

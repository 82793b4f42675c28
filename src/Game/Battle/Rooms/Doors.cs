using Engine.Worlds;
using Game.Battle.Signals;
using Toolkit.LocalEvents;

namespace Game.Battle.Rooms;

/// <summary>It can be opened and shut.</summary>
public struct DoorMarker
{
    public LESDoEventSelector? _setOpenEvent;
    public LESDoEventSelector? _setClosedEvent;
    public LESDoEventSelector? _doOpen;
    public LESDoEventSelector? _doClose;
    public bool ignoreGlobalClose;
    public bool ignoreGlobalOpen;

    /// <summary>The key that it listens to.</summary>
    public string? doorIndificator;
}

/// <summary>Opens or shuts all doors that listen to it.</summary>
public struct SetDoorsActiveEvent
{
    /// <summary>An active door is shut.</summary>
    public bool isActive;
    public bool useAnim;
}

/// <summary>Opens or shuts doors: one, or all that listen to the key.</summary>
public struct SetDoorActiveEvent : IEventReplicant
{
    public Entity entity;
    public string? key;

    /// <summary>An active door is shut.</summary>
    public bool isActive;
    public bool useAnim;
}

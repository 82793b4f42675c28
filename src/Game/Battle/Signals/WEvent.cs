using Engine.Worlds;
using Game.Battle.Providers;

namespace Game.Battle.Signals;

/// <summary>Something in the level calls out a name; whoever listens for it hears it in the same step.</summary>
public struct WEvent : IEventReplicant
{
    public ulong id;
    public Entity fromEntity;
}

/// <summary>Asks for one world event.</summary>
public struct CallWEvent : IEventReplicant, IEventWithCreatorEntity
{
    public TextIDProperty id;

    public Entity CreatorEntity { get; set; }
}

/// <summary>Asks for several world events, in this order.</summary>
public struct CallWEvents : IEventReplicant, IEventWithCreatorEntity
{
    public TextIDProperty[]? ids;

    public Entity CreatorEntity { get; set; }
}

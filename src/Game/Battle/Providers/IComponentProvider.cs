using Engine.Worlds;

namespace Game.Battle.Providers;

/// <summary>Something that can be put on an entity: one component with its values, or a list of them.</summary>
public interface IComponentProvider
{
    /// <summary>For an entity that has none of it yet.</summary>
    void AddToEntity(World world, int entity);

    /// <summary>Adds or overwrites.</summary>
    void AddToEntitySafe(World world, int entity);

    /// <summary>How the game applies lists: components are set, overrides change what is there, events are sent.</summary>
    void AddCompsAndEvents(World world, EventBus events, int entity);

    /// <summary>Takes off what would be added.</summary>
    void CleanupEntity(World world, int entity);

    void Init();

    bool TryGetComponent<T>(out T component)
        where T : struct;
}

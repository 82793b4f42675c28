using System.Text.Json.Serialization;
using Engine.Worlds;

namespace Game.Battle.Providers;

/// <summary>
/// What an entity is made of, in the order in which it gets it: a later component may change or replace an earlier one.
/// </summary>
[JsonConverter(typeof(ComponentListJson))]
public sealed class EntityComponentsProvider(params IComponentProvider[] components) : IComponentProvider
{
    public bool IsInited { get; private set; }

    public int Count => components.Length;

    public IReadOnlyList<IComponentProvider> Components => components;

    public void Init()
    {
        if (IsInited)
            return;
        foreach (IComponentProvider component in components)
            component.Init();
        IsInited = true;
    }

    public void AddToEntity(World world, int entity)
    {
        foreach (IComponentProvider component in components)
            component.AddToEntity(world, entity);
    }

    public void AddToEntitySafe(World world, int entity)
    {
        foreach (IComponentProvider component in components)
            component.AddToEntitySafe(world, entity);
    }

    public void AddCompsAndEvents(World world, EventBus events, int entity)
    {
        foreach (IComponentProvider component in components)
            component.AddCompsAndEvents(world, events, entity);
    }

    public void CleanupEntity(World world, int entity)
    {
        foreach (IComponentProvider component in components)
            component.CleanupEntity(world, entity);
    }

    /// <summary>The first of its type.</summary>
    public bool TryGetComponent<T>(out T component)
        where T : struct
    {
        foreach (IComponentProvider provider in components)
            if (provider.TryGetComponent(out component))
                return true;
        component = default;
        return false;
    }
}

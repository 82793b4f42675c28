using Engine.Worlds;

namespace Game.Battle.Providers;

/// <summary>One component as the designer wrote it. The value is shared and never changes.</summary>
public class ComponentProvider<T>(T value) : IComponentProvider
    where T : struct
{
    private readonly IComponentProvider? _nested = (value as IContainsComponentProvider)?.ComponentProvider;
    private T _value = value;

    public T Value => _value;

    public void AddToEntity(World world, int entity) => world.Pool<T>().Add(entity) = _value;

    public void AddToEntitySafe(World world, int entity) => world.Pool<T>().Set(entity, _value);

    public void AddCompsAndEvents(World world, EventBus events, int entity)
    {
        if (CompUtils<T>.ModifyComponent is { } modify)
            modify(ref _value, world, entity);
        else if (CompUtils<T>.IS_EVENT)
            Send(world, events, entity);
        else
            AddToEntitySafe(world, entity);
    }

    /// <summary>What was overwritten, overridden or sent stays done.</summary>
    public void CleanupEntity(World world, int entity)
    {
        _nested?.CleanupEntity(world, entity);
        world.Pool<T>().Remove(entity);
    }

    public void Init() => _nested?.Init();

    public bool TryGetComponent<TWanted>(out TWanted component)
        where TWanted : struct
    {
        if (this is ComponentProvider<TWanted> wanted)
        {
            component = wanted._value;
            return true;
        }
        component = default;
        return false;
    }

    /// <summary>Stamps a copy, or the next sender would inherit what this one told.</summary>
    private void Send(World world, EventBus events, int entity)
    {
        T sent = _value;
        foreach (Stamp<T> stamp in CompUtils<T>.Stamps)
            stamp(ref sent, world, entity);
        events.New<T>() = sent;
    }
}

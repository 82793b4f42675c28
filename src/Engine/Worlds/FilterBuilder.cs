namespace Engine.Worlds;

/// <summary>Puts a question to a world together, piece by piece: subclasses of a system may add to it before it is built.</summary>
public readonly struct FilterBuilder
{
    private readonly World _world;
    private readonly List<Pool> _with = [];
    private readonly List<Pool> _without = [];

    internal FilterBuilder(World world) => _world = world;

    public FilterBuilder With<T>()
        where T : struct
    {
        _with.Add(_world.Pool<T>());
        return this;
    }

    public FilterBuilder Without<T>()
        where T : struct
    {
        _without.Add(_world.Pool<T>());
        return this;
    }

    public Filter Build() => _world.GetFilter(_with, _without);
}

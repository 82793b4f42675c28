namespace Engine.Worlds;

/// <summary>
/// A reference to an entity that can be kept: it stops resolving once the entity is destroyed.
/// The default value never resolves, since the first life of an id is generation 1.
/// </summary>
public readonly record struct Entity(int Id, int Generation)
{
    public static readonly Entity None;
}

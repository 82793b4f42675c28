namespace Engine.Worlds;

/// <summary>One rule of the world, run in its place of a <see cref="SystemGroup"/>.</summary>
public interface ISystem
{
    /// <summary>Once, after every system of the group was added.</summary>
    void Init() { }

    void Run();

    void Destroy() { }
}

namespace Engine.Scenes;

/// <summary>A tree of objects that comes and goes as a whole.</summary>
public sealed class Scene
{
    internal Scene(GameLoop loop, string name) => (Loop, Name) = (loop, name);

    public GameLoop Loop { get; }
    public string Name { get; }
    public IReadOnlyList<SceneObject> Roots => RootList;
    internal List<SceneObject> RootList { get; } = [];

    public SceneObject Create(string name) => new(Loop, this, name, null);
}

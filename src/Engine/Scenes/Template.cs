using System.Numerics;

namespace Engine.Scenes;

/// <summary>
/// A recipe for objects. Each <see cref="Create"/> runs the builder anew, so references inside the tree are its own.
/// <see cref="Prototype"/> is one dormant copy whose components can be read without creating anything in a scene.
/// </summary>
public sealed class Template(string name, Action<SceneObject> build)
{
    private SceneObject? _prototype;

    public string Name { get; } = name;

    public SceneObject Prototype => _prototype ??= Assemble(new SceneObject(null, null, Name, null));

    /// <summary>Positive and stable, like every object's.</summary>
    public int Id => Prototype.Id;

    /// <summary>Hooks run inside this call, once the whole tree stands.</summary>
    public SceneObject Create(Scene scene, SceneObject? parent = null, Vector3 position = default, Quaternion? rotation = null)
    {
        var created = new SceneObject(scene.Loop, scene, Name, null) { IsAssembling = true };
        Assemble(created);
        created.Transform.LocalPosition = position;
        if (rotation is { } turned)
            created.Transform.LocalRotation = turned;
        if (parent is not null)
            created.SetParent(parent, keepWorld: false);
        created.IsAssembling = false;
        created.RefreshTree();
        return created;
    }

    private SceneObject Assemble(SceneObject root)
    {
        root.Template = this;
        build(root);
        return root;
    }
}

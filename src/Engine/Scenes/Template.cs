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

    /// <summary>
    /// Hooks run inside this call, once the whole tree stands and <paramref name="prepare"/> has seen it.
    /// The position and rotation are local to the parent.
    /// </summary>
    public SceneObject Create(
        Scene scene,
        SceneObject? parent = null,
        Vector3 position = default,
        Quaternion? rotation = null,
        Action<SceneObject>? prepare = null
    )
    {
        var created = new SceneObject(scene.Loop, parent?.Scene ?? scene, Name, parent, isAssembling: true);
        try
        {
            Assemble(created);
            if (position != default)
                created.Transform.LocalPosition = position;
            if (rotation is { } turned)
                created.Transform.LocalRotation = turned;
            prepare?.Invoke(created);
        }
        catch
        {
            created.DestroyNow();
            throw;
        }
        created.FinishAssembling();
        return created;
    }

    /// <summary>Builds a copy below an object of another template's builder (or below any living one).</summary>
    public SceneObject AddTo(SceneObject parent) =>
        parent.Scene is { } scene ? Create(scene, parent) : Assemble(new SceneObject(null, null, Name, parent));

    private SceneObject Assemble(SceneObject root)
    {
        root.Template = this;
        build(root);
        return root;
    }
}

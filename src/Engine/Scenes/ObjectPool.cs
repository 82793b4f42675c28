using System.Numerics;

namespace Engine.Scenes;

/// <summary>
/// Lends out copies of one template. A copy is created once and activated at every take, so its
/// Enabled and Disabled hooks mark each use. Copies destroyed by others just drop out of the count.
/// </summary>
public sealed class ObjectPool(Template template, Scene scene)
{
    private readonly List<SceneObject> _idle = [];
    private readonly HashSet<SceneObject> _taken = [];
    private SceneObject? _shelf;

    public Template Template { get; } = template;

    /// <summary>How many are out.</summary>
    public int ActiveCount => _taken.Count;

    /// <summary>Hands out a copy at a place local to the parent, or in the world without one; untold, it is the template's own.</summary>
    public SceneObject Take(SceneObject? parent = null, Vector3 position = default, Quaternion? rotation = null)
    {
        if (_idle.Count == 0)
            _idle.Add(AddCopy());
        SceneObject found = _idle[^1];
        _idle.RemoveAt(_idle.Count - 1);
        _taken.Add(found);
        found.SetParent(parent ?? Shelf, keepWorld: false);
        Transform rest = Template.Prototype.Transform;
        found.Transform.LocalPosition = position == default ? rest.LocalPosition : position;
        found.Transform.LocalRotation = rotation ?? rest.LocalRotation;
        found.ActiveSelf = true;
        return found;
    }

    /// <summary>Takes a copy back; one that is back already, or destroyed, is no matter.</summary>
    public void Return(SceneObject taken)
    {
        if (!_taken.Remove(taken))
            return;
        taken.ActiveSelf = false;
        // Its last hooks may have destroyed it.
        if (taken.IsDestroyed)
            return;
        taken.SetParent(Shelf, keepWorld: false);
        _idle.Add(taken);
    }

    /// <summary>Makes sure that at least this many wait to be taken.</summary>
    public void Prewarm(int count)
    {
        while (_idle.Count < count)
            _idle.Add(AddCopy());
    }

    public void ReturnAll()
    {
        foreach (SceneObject taken in _taken.ToArray())
            Return(taken);
    }

    /// <summary>Destroys every copy, taken or not.</summary>
    public void Release()
    {
        foreach (SceneObject taken in _taken.ToArray())
            taken.Destroy();
        foreach (SceneObject idle in _idle.ToArray())
            idle.Destroy();
    }

    internal void Forget(SceneObject destroyed)
    {
        if (!_taken.Remove(destroyed))
            _idle.Remove(destroyed);
    }

    private SceneObject Shelf => _shelf.Exists() ? _shelf : _shelf = scene.Create($"{Template.Name} pool");

    private SceneObject AddCopy()
    {
        SceneObject copy = Template.Create(scene, Shelf, prepare: static o => o.ActiveSelf = false);
        copy.Pool = this;
        return copy;
    }
}

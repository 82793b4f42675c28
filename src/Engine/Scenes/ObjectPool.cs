using System.Numerics;

namespace Engine.Scenes;

/// <summary>
/// Lends out copies of one template. A copy is created once and activated at every take, so its
/// Enabled and Disabled hooks mark each use. Copies destroyed by others just drop out of the count.
/// </summary>
/// <param name="greet">Meets each new copy while it is awake for the first time, so that all its setting up is done before
/// the game is busy. Without it a copy first wakes when it is taken.</param>
public sealed class ObjectPool(Template template, Scene scene, Action<SceneObject>? greet = null)
{
    private readonly List<SceneObject> _idle = [];
    private readonly HashSet<SceneObject> _taken = [];
    private SceneObject? _shelf;

    public Template Template { get; } = template;

    /// <summary>How many are out.</summary>
    public int ActiveCount => _taken.Count;

    public int IdleCount => _idle.Count;

    /// <summary>Those that are out.</summary>
    public IReadOnlyCollection<SceneObject> Taken => _taken;

    public bool IsOut(SceneObject copy) => _taken.Contains(copy);

    /// <summary>Hands out a copy at a place local to the parent, or in the world without one; untold, it is the template's own.</summary>
    public SceneObject Take(SceneObject? parent = null, Vector3 position = default, Quaternion? rotation = null)
    {
        SceneObject found = TakeIdle();
        found.SetParent(parent ?? Shelf, keepWorld: false);
        Transform rest = Template.Prototype.Transform;
        found.Transform.LocalPosition = position == default ? rest.LocalPosition : position;
        found.Transform.LocalRotation = rotation ?? rest.LocalRotation;
        found.ActiveSelf = true;
        return found;
    }

    /// <summary>
    /// Hands out a copy that stands at a place in the world before it is hung below its parent; there it stays where it is,
    /// or takes the same place seen from the parent.
    /// </summary>
    public SceneObject TakeAt(Vector3 position, Quaternion rotation, SceneObject? parent = null, bool keepWorld = true)
    {
        SceneObject found = TakeIdle();
        (found.Transform.Position, found.Transform.Rotation) = (position, rotation);
        if (parent is not null)
            found.SetParent(parent, keepWorld);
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

    /// <summary>Destroys every copy, taken or not.</summary>
    public void Release()
    {
        foreach (SceneObject taken in _taken.ToArray())
            taken.Destroy();
        foreach (SceneObject idle in _idle.ToArray())
            idle.Destroy();
        _shelf?.Destroy();
    }

    internal void Forget(SceneObject destroyed)
    {
        if (!_taken.Remove(destroyed))
            _idle.Remove(destroyed);
    }

    private SceneObject Shelf => _shelf.Exists() ? _shelf : _shelf = scene.Create($"{Template.Name} pool");

    private SceneObject TakeIdle()
    {
        if (_idle.Count == 0)
            _idle.Add(AddCopy());
        SceneObject found = _idle[^1];
        _idle.RemoveAt(_idle.Count - 1);
        _taken.Add(found);
        // Its last user, or a scaled parent it hung below, may have left it another size.
        found.Transform.LocalScale = Template.Prototype.Transform.LocalScale;
        return found;
    }

    private SceneObject AddCopy()
    {
        SceneObject copy = Template.Create(
            scene,
            Shelf,
            prepare: o =>
            {
                o.Pool = this;
                o.ActiveSelf = greet is not null;
            }
        );
        if (greet is not null)
        {
            greet(copy);
            copy.ActiveSelf = false;
        }
        return copy;
    }
}

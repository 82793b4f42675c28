namespace Engine.Scenes;

/// <summary>What was destroyed during the frame and awaits its last hooks, and what is to be destroyed later.</summary>
internal sealed class Graveyard(Clock clock)
{
    private readonly List<SceneObject> _objects = [];
    private readonly List<Component> _components = [];
    private readonly List<(SceneObject Doomed, double Due)> _doomed = [];

    public void BuryLater(SceneObject root) => _objects.Add(root);

    public void BuryLater(Component component) => _components.Add(component);

    public void DestroyLater(SceneObject doomed, float seconds) => _doomed.Add((doomed, clock.Now + seconds));

    /// <summary>Runs the last hooks; what they destroy in turn is buried too.</summary>
    public void BuryAll()
    {
        for (int i = _doomed.Count - 1; i >= 0; i--)
        {
            (SceneObject doomed, double due) = _doomed[i];
            if (!doomed.IsDestroyed && due > clock.Now)
                continue;
            _doomed.RemoveAt(i);
            doomed.Destroy();
        }
        int objects = 0;
        int components = 0;
        while (objects < _objects.Count || components < _components.Count)
        {
            if (components < _components.Count)
            {
                Component component = _components[components++];
                component.Object.BuryAlone(component);
            }
            else
                _objects[objects++].Bury();
        }
        _objects.Clear();
        _components.Clear();
    }
}

using Engine.Diagnostics;

namespace Engine.Scenes;

/// <summary>A tree of objects that comes and goes as a whole.</summary>
public sealed class Scene
{
    private readonly List<Action> _whenLoaded = [];
    private readonly List<Action> _whenUnloading = [];
    private bool _isClosed;

    internal Scene(GameLoop loop, string name) => (Loop, Name) = (loop, name);

    public GameLoop Loop { get; }
    public string Name { get; }
    public IReadOnlyList<SceneObject> Roots => RootList;
    public bool IsLoaded { get; private set; }
    internal List<SceneObject> RootList { get; } = [];

    public SceneObject Create(string name) => new(Loop, this, name, null);

    /// <summary>Runs once the scene stands and everyone was told, before its start hooks; at once if that has passed.</summary>
    public void WhenLoaded(Action run)
    {
        if (IsLoaded)
            run();
        else
            _whenLoaded.Add(run);
    }

    /// <summary>Runs before the scene's objects are destroyed, the latest first.</summary>
    public void WhenUnloading(Action run) => _whenUnloading.Add(run);

    internal void RequireOpen()
    {
        if (_isClosed)
            throw new InvalidOperationException($"The scene '{Name}' is gone.");
    }

    internal void FinishLoading()
    {
        IsLoaded = true;
        foreach (Action run in _whenLoaded)
            Try(run);
        _whenLoaded.Clear();
    }

    internal void Close()
    {
        for (int i = _whenUnloading.Count - 1; i >= 0; i--)
            Try(_whenUnloading[i]);
        _whenUnloading.Clear();
        DestroyRoots();
        // What the last hooks created goes too; from here on nothing new can come.
        _isClosed = true;
        DestroyRoots();
        IsLoaded = false;
    }

    private void DestroyRoots()
    {
        foreach (SceneObject root in RootList.ToArray())
            if (root.Scene == this)
                root.DestroyNow();
    }

    private void Try(Action run)
    {
        try
        {
            run();
        }
        catch (Exception e)
        {
            Log.Error($"A part of the scene '{Name}' failed.", e);
        }
    }
}

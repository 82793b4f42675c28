using Engine.Diagnostics;

namespace Engine.Scenes;

/// <summary>
/// Knows how every scene is made, and changes them at the start of a frame, always in this order:
/// the old scene's <see cref="Scene.WhenUnloading"/> actions (its containers go), its objects, <see cref="Unloaded"/>;
/// then the new scene is built, <see cref="Loaded"/>, its <see cref="Scene.WhenLoaded"/> actions, and the start hooks.
/// </summary>
public sealed class SceneList
{
    private readonly GameLoop _loop;
    private readonly List<SceneRecipe> _recipes = [];
    private readonly List<Scene> _open = [];
    private readonly List<SceneLoad> _loads = [];
    private readonly List<(Scene Scene, Operation Unload)> _unloads = [];

    private readonly List<Action> _ends = [];

    internal SceneList(GameLoop loop) => _loop = loop;

    public event Action<Scene>? Loaded;
    public event Action<Scene>? Unloaded;

    /// <summary>The open scenes, oldest first, without <see cref="GameLoop.Lasting"/>.</summary>
    public IReadOnlyList<Scene> Open => _open;

    /// <summary>Every scene that can be loaded; the place in this list is its index.</summary>
    public IReadOnlyList<SceneRecipe> Recipes => _recipes;

    public void Register(SceneRecipe recipe)
    {
        if (_recipes.Exists(r => r.Name == recipe.Name))
            throw new ArgumentException($"There are two scenes named '{recipe.Name}'.", nameof(recipe));
        _recipes.Add(recipe);
    }

    public void Register(string name, Action<Scene> build) => Register(new SceneRecipe(name, build));

    /// <summary>Loads a scene in place of all others, or beside them. It comes at the start of a later frame.</summary>
    public SceneLoad Load(string name, bool beside = false)
    {
        SceneRecipe recipe =
            _recipes.Find(r => r.Name == name)
            ?? throw new ArgumentException(
                $"There is no scene '{name}', only {string.Join(", ", _recipes.Select(r => r.Name))}.",
                nameof(name)
            );
        var load = new SceneLoad(recipe, beside);
        _loads.Add(load);
        return load;
    }

    public SceneLoad Load(int index, bool beside = false) => Load(_recipes[index].Name, beside);

    /// <summary>Takes a scene down at the start of the next frame.</summary>
    public Operation Unload(Scene scene)
    {
        if (!_open.Contains(scene))
            throw new ArgumentException($"The scene '{scene.Name}' is not open.", nameof(scene));
        var unload = new Operation();
        _unloads.Add((scene, unload));
        return unload;
    }

    internal void Advance()
    {
        for (int i = 0; i < _unloads.Count; i++)
        {
            Close(_unloads[i].Scene);
            _ends.Add(_unloads[i].Unload.Finish);
        }
        _unloads.Clear();
        // What is asked for while one loads begins with the next frame.
        for (int left = _loads.Count, i = 0; left > 0; left--)
        {
            if (Advance(_loads[i]))
                _loads.RemoveAt(i);
            else
                i++;
        }
    }

    /// <summary>Lets those go on who awaited a change; by now the new scene has had its start hooks.</summary>
    internal void TellWhoWaits()
    {
        for (int i = 0; i < _ends.Count; i++)
            _ends[i]();
        _ends.Clear();
    }

    internal void CloseAll()
    {
        for (int i = _open.Count - 1; i >= 0; i--)
            Close(_open[i]);
    }

    /// <summary>True when it has come to its end, good or bad.</summary>
    private bool Advance(SceneLoad load)
    {
        try
        {
            load.Prepare();
        }
        catch (Exception e)
        {
            Log.Error($"The scene '{load.Name}' could not be prepared.", e);
            _ends.Add(() => load.Fail(e));
            return true;
        }
        if (!load.IsReady || !load.MayActivate)
            return false;
        if (!load.IsAdditive)
            CloseAll();
        Build(load);
        return true;
    }

    private void Build(SceneLoad load)
    {
        var scene = new Scene(_loop, load.Name);
        _open.Add(scene);
        try
        {
            load.Build(scene);
        }
        catch (Exception e)
        {
            Log.Error($"The scene '{load.Name}' could not be built.", e);
            Close(scene);
            _ends.Add(() => load.Fail(e));
            return;
        }
        Tell(Loaded, scene);
        scene.FinishLoading();
        _ends.Add(load.Finish);
    }

    private void Close(Scene scene)
    {
        if (!_open.Contains(scene))
            return;
        scene.Close();
        _open.Remove(scene);
        Tell(Unloaded, scene);
    }

    private static void Tell(Action<Scene>? listeners, Scene scene)
    {
        foreach (Action<Scene> listener in Delegate.EnumerateInvocationList(listeners))
        {
            try
            {
                listener(scene);
            }
            catch (Exception e)
            {
                Log.Error($"A listener failed at the change of the scene '{scene.Name}'.", e);
            }
        }
    }
}

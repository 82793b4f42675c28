/*
 * Loads and unloads scenes by index and remembers which ones it has loaded. A load is started on
 * the loop's scenes, a routine waits for it, and FinishLoad then updates the record and calls
 * back. While that runs, _load is set and further loads are refused. Unloading waits in the same
 * way but isn't held back by a running load.
 */
using System.Collections;
using Engine.Diagnostics;
using Engine.Scenes;

namespace Toolkit.Utils;

public enum LoadSceneMode
{
    /// <summary>In place of the open scenes.</summary>
    Single,

    /// <summary>Beside them.</summary>
    Additive,
}

/// <summary>Loads scenes by their index, one at a time, beginning with the first one it is told.</summary>
public sealed class ScenesManager : SingletonBehavior<ScenesManager>
{
    /// <summary>
    /// Knows only scenes loaded through this manager; one opened by other means counts as not
    /// loaded.
    /// </summary>
    private readonly HashSet<int> _loadedScenes = [];
    private SceneLoad? _load;

    public int OnStartLoadSceneIndex { get; set; }
    public int CurrLoadingSceneIndex { get; private set; }
    public int CurrUnloadingSceneIndex { get; private set; }

    /// <summary>False while another scene is still loading.</summary>
    public bool LoadScene(int buildIndex, LoadSceneMode mode = LoadSceneMode.Single, Action? onLoaded = null)
    {
        // A refused load isn't queued, and its onLoaded is never called.
        if (_load is not null)
        {
            Log.Warning("Attempts to start load scene before current scene loaded.");
            return false;
        }
        SceneLoad load = Loop.Scenes.Load(buildIndex, beside: mode == LoadSceneMode.Additive);
        _load = load;
        CurrLoadingSceneIndex = buildIndex;
        StartRoutine(WaitAsyncOperation(load, () => FinishLoad(load, buildIndex, mode, onLoaded)));
        return true;
    }

    public void UnloadScene(int buildIndex, Action? onUnloaded = null)
    {
        // The check comes first, so that only an index that has been loaded reaches Recipes.
        Scene? scene = IsSceneLoaded(buildIndex) ? FindOpen(Loop.Scenes.Recipes[buildIndex].Name) : null;
        if (scene is null)
        {
            Log.Warning($"Cannot unload {buildIndex}, because scene not loaded.");
            return;
        }
        CurrUnloadingSceneIndex = buildIndex;
        StartRoutine(
            WaitAsyncOperation(
                Loop.Scenes.Unload(scene),
                () =>
                {
                    // Until the unloading is over, IsSceneLoaded still answers true.
                    _loadedScenes.Remove(buildIndex);
                    onUnloaded?.Invoke();
                }
            )
        );
    }

    public bool IsSceneLoaded(int buildIndex) => _loadedScenes.Contains(buildIndex);

    public static IEnumerator WaitAsyncOperation(Operation operation, Action callback)
    {
        yield return operation;
        callback();
    }

    protected override void WhenStarted() => LoadScene(OnStartLoadSceneIndex);

    private void FinishLoad(SceneLoad load, int buildIndex, LoadSceneMode mode, Action? onLoaded)
    {
        // Cleared before anything else, so that a failed load doesn't block later ones and
        // onLoaded may itself start the next.
        _load = null;
        // The scenes' list has said why; the next load may still work.
        if (load.Error is not null)
            return;
        // With 1 and 2 loaded, loading 3 as Single leaves only 3, as Additive all three. A failed
        // load returns earlier and leaves the record as it was.
        if (mode == LoadSceneMode.Single)
            _loadedScenes.Clear();
        _loadedScenes.Add(buildIndex);
        onLoaded?.Invoke();
    }

    private Scene? FindOpen(string name) => Loop.Scenes.Open.FirstOrDefault(scene => scene.Name == name);
}

namespace Engine.Scenes;

/// <summary>A scene on its way in. It prepares over several frames while the old one still runs, then takes its place.</summary>
public sealed class SceneLoad : Operation
{
    private readonly SceneRecipe _recipe;
    private readonly IEnumerator<float>? _preparation;

    internal SceneLoad(SceneRecipe recipe, bool isAdditive)
    {
        (_recipe, IsAdditive) = (recipe, isAdditive);
        _preparation = recipe.Prepare?.Invoke().GetEnumerator();
    }

    public string Name => _recipe.Name;
    public bool IsAdditive { get; }

    /// <summary>Set to false to hold the prepared scene back until the moment suits.</summary>
    public bool MayActivate { get; set; } = true;

    /// <summary>Prepared, and only waiting for <see cref="MayActivate"/>.</summary>
    public bool IsReady { get; private set; }

    /// <summary>The scene, once it stands.</summary>
    public Scene? Scene { get; private set; }

    /// <summary>Takes the next step of the preparation.</summary>
    internal void Prepare()
    {
        if (IsReady)
            return;
        if (_preparation is not null && _preparation.MoveNext())
        {
            Progress = Math.Clamp(_preparation.Current, Progress, 1);
            return;
        }
        _preparation?.Dispose();
        Progress = 1;
        IsReady = true;
    }

    internal void Build(Scene scene)
    {
        _recipe.Build(scene);
        Scene = scene;
    }
}

/// <summary>
/// How to make a scene. <paramref name="Prepare"/> does the slow part beforehand, a step a frame, each telling
/// the progress from 0 to 1; <paramref name="Build"/> then creates everything at once.
/// </summary>
public sealed record SceneRecipe(string Name, Action<Scene> Build, Func<IEnumerable<float>>? Prepare = null);

using Engine.Composition;
using Engine.Driving;
using Engine.Scenes;
using Engine.Sculpting;
using Engine.Storage;
using Game.Kinds;
using Game.Shell.WorldWindows;
using Toolkit.Windows;

namespace Game.Shell.Phases;

/// <summary>
/// All that the game needs to know of one of its modes. The menu is one as well. Each mode describes itself in its own
/// folder; the list of them decides the order of phases.
/// </summary>
/// <param name="Scene">Its name, which the mode's phases give too.</param>
public sealed record GameMode(string Scene, Action<Scene> Build)
{
    /// <summary>What must be baked before the scene is shown.</summary>
    public Func<GameLoop, IReadOnlyCollection<ModelKey>> Models { get; init; } = static _ => [];

    /// <summary>Made once, when the game begins.</summary>
    public Func<GameLoop, IReadOnlyList<ABasePhaseData>> Phases { get; init; } = static _ => [];

    // Windows live as long as the game, whatever mode is played.
    public IReadOnlyList<WindowPrefab<GameScreen>> Windows { get; init; } = [];
    public IReadOnlyList<WindowPrefab<MainMenu>> MenuWindows { get; init; } = [];

    /// <summary>In the round, over the menu.</summary>
    public IReadOnlyList<WindowPrefab<Screens3D>> WorldWindows { get; init; } = [];

    /// <summary>What the mode's tab needs while the menu is on.</summary>
    public Action<Container> MenuServices { get; init; } = static _ => { };

    /// <summary>For the results that the mode ends with.</summary>
    public IReadOnlyList<Template> EndViews { get; init; } = [];

    /// <summary>Says what the mode's own files under content/ hold.</summary>
    public Action<ContentFolder> Content { get; init; } = static _ => { };

    /// <summary>What playthroughs may ask.</summary>
    public Action<Handbook, GameLoop> Queries { get; init; } = static (_, _) => { };
}

/// <summary>All that the game has.</summary>
public sealed record ModeList(IReadOnlyList<GameMode> All)
{
    /// <summary>Empty where no game was begun, as in the gallery.</summary>
    public static ModeList Of(GameLoop loop) => loop.TryGet<ModeList>() ?? new ModeList([]);
}

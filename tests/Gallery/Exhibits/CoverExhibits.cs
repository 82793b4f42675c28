/*
 * Puts loading covers, result screens, default phase screens and the trouble notice into tall
 * pictures of 540 by 960. Tall wraps each builder, which needs only a scene, into an exhibit and
 * readies the models first. The Show methods create a screen from its template and then drive it
 * by hand, as no phase is running here.
 */
using Engine.Scenes;
using Game.Looks;
using Game.Shell.Covers;
using Game.Shell.Phases;

namespace Gallery.Exhibits;

/// <summary>What stands between the phases.</summary>
internal static class CoverExhibits
{
    public static readonly Exhibit[] All =
    [
        Tall("covers/start", scene => LoadScreens.First.Create(scene), 0.1f, 1.5f, 4),
        Tall("covers/phase", ShowCover, 0.2f, 1),
        Tall("covers/won", scene => ShowResult(scene, LoadScreens.Win), 0.3f, 1.2f),
        Tall("covers/lost", scene => ShowResult(scene, LoadScreens.Lose), 1.2f),
        Tall("covers/intro", scene => ShowDefault(scene, PhaseScreenType.Intro), 0.15f, 0.5f),
        Tall("covers/spinner", scene => ShowDefault(scene, PhaseScreenType.Loading), 0.1f, 0.5f),
        Tall("covers/trouble", scene => Trouble.Show(scene.Loop, "The game could not start."), 0.1f),
    ];

    private static Exhibit Tall(string name, Action<Scene> build, params float[] moments) =>
        new(
            name,
            room =>
            {
                Models.ServeTo(room.Loop);
                // Asked for before the builder runs, so that the mascot's parts are at hand for a
                // screen that shows them.
                Models.Get(Mascot.Parts);
                build(room.Scene);
            },
            moments
        )
        {
            Width = 540,
            Height = 960,
        };

    private static void ShowCover(Scene scene)
    {
        SceneObject canvas = scene.AddCanvas("Cover");
        SurvivorCover cover = LoadScreens.Cover.Create(scene, canvas).Require<SurvivorCover>();
        cover.Show(0, null);
        cover.OnStartProgress();
        // Stops short of the end, so the picture shows a bar still filling towards 95 percent.
        cover.OnPercentLoad(0.95f);
    }

    /// <summary>
    /// The type must have an entry in Defaults, since a missing one is not handled.
    /// </summary>
    private static void ShowDefault(Scene scene, PhaseScreenType type) =>
        LoadScreens.Defaults.Find(type)!.Create(scene).Require<APhaseScreen>().Activate([]);

    private static void ShowResult(Scene scene, Template template) =>
        template.Create(scene).Require<DefaultResultScreen>().Activate([]);
}

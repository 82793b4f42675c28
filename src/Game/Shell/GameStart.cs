/*
 * Sets up a new loop with its services, loads the menu and returns the run that wraps the loop.
 * The random generator is built from the given seed, and the preferences are flushed on quitting.
 * The SDK installer is started but not awaited, so Begin doesn't wait for it to finish.
 */
using Engine.Driving;
using Engine.Scenes;
using Engine.Storage;
using Game.Battle;
using Game.Menu;
using Game.Shell.Mediation;

namespace Game.Shell;

/// <summary>The one way into the game, with a window and without.</summary>
public static class GameStart
{
    public static GameRun Begin(DataFolder data, int seed)
    {
        var loop = new GameLoop();
        loop.Install(new Random(seed));
        loop.Install(data);
        Preferences preferences = loop.Install(new Preferences(data));
        loop.Hook(GameLoop.Phase.EndOfFrame, 100, data.Queue.HandOutResults);
        loop.Hook(GameLoop.Phase.Quitting, 100, () => preferences.Flush());

        Surroundings.Install(loop, data);
        FrameTasks.Forget(new SDK_Installer(GameContent.Of(loop), data).Initialize());
        // Both names are registered before Load asks for the menu by its name.
        loop.Scenes.Register(MenuScene.Name, MenuScene.Build);
        loop.Scenes.Register(YardScene.Name, YardScene.Build);
        loop.Scenes.Load(MenuScene.Name);

        GeneralQueries.AddTo(loop.Install(new Handbook()), loop);
        return new GameRun(loop);
    }
}

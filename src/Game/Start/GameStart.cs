/*
 * Creates the loop and fills it in the order in which later steps need things: data and
 * preferences, surroundings, content, modes, then the scenes. Loading the boot scene starts the
 * game proper, and the handbook is then filled with queries. The caller gets the loop wrapped in a
 * GameRun.
 */
using Engine.Driving;
using Engine.Scenes;
using Engine.Storage;
using Game.Merge;
using Game.Profile.Saves;
using Game.Shell;
using Game.Shell.DebugTools;
using Game.Shell.Mediation;
using Game.Shell.Phases;
using Game.Tools;
using Toolkit.Texts;

namespace Game.Start;

/// <summary>The one way into the game, with a window and without.</summary>
public static class GameStart
{
    /// <param name="hasTestKeys">Lets the function keys end phases, which no player must do by accident.</param>
    /// <param name="hasTools">Brings the panel for who tunes the game.</param>
    public static GameRun Begin(DataFolder data, int seed, bool hasTestKeys = false, bool hasTools = false)
    {
        var loop = new GameLoop();
        loop.Install(new PhaseEndKeys.Switch(hasTestKeys));
        if (hasTools)
            ToolsInstaller.AllowIn(loop);
        // The same seed gives the same starting state. A negative seed wraps in the default
        // unchecked context: -1 becomes the largest ulong.
        loop.Chance.State = (ulong)seed;
        loop.Install(data);
        Preferences preferences = loop.Install(new Preferences(data));
        loop.Hook(GameLoop.Phase.EndOfFrame, 100, data.Queue.HandOutResults);
        // Writes out the preferences when the loop quits.
        loop.Hook(GameLoop.Phase.Quitting, 100, () => preferences.Flush());

        RichTextEx.NumberFormatter = new DefaultShortNumFormatter(new() { DefaultCommaSymbol = '.' });
        Surroundings.Install(loop, data);
        // Must precede the boot scene, since the phases and features read this content when the
        // game is composed.
        loop.Install(ContentFiles.Open());
        loop.Install(new ModeList(GameModes.All));
        SaveWatch.Begin(loop);
        GameScenes.Register(loop);
        // Comes after Register, which makes the name known.
        loop.Scenes.Load(GameScenes.Boot);

        Handbook handbook = loop.Install(new Handbook());
        GeneralQueries.AddTo(handbook, loop);
        RecordQueries.AddTo(handbook);
        PhaseQueries.AddTo(handbook, loop);
        EventQueries.AddTo(handbook, loop);
        MergeQueries.AddTo(handbook, loop);
        foreach (GameMode mode in GameModes.All)
            mode.Queries(handbook, loop);
        return new GameRun(loop);
    }
}

using Engine.Composition;
using Engine.Diagnostics;
using Game.Profile.Records;
using Game.Profile.Saves;

namespace Game.Tests.Modes;

/// <summary>Players who have come so far, for playthroughs that begin there (--data).</summary>
public class ArenaRecords
{
    private const int Arena = 3;

    /// <summary>
    /// Plays the floors and keeps the player's files in the folder that ARENA_RECORDS names. After 20 floors there are also
    /// some whose run in the arena was broken off in a late wave.
    /// </summary>
    [Fact(Explicit = true)]
    public void Players_after_7_12_and_20_floors()
    {
        using IDisposable silence = Log.Capture([]);
        string to = Environment.GetEnvironmentVariable("ARENA_RECORDS") ?? Path.Combine(Path.GetTempPath(), "gloomhold-records");
        using var game = new FloorsGame();
        while (game.HeroData.floorsCompleted < 20)
        {
            new Shopper(game).Spend();
            if (game.HeroData.floorsCompleted is 7 or 12)
                Keep($"floors-{game.HeroData.floorsCompleted}");
            game.EnterNext();
            Assert.True(game.Play());
            game.GoToMenu();
        }
        new Shopper(game).Spend();
        Keep("floors-20");
        ref LevelData.PhaseData run = ref game.Player.LvlData.LaunchedPhaseData;
        run.PhaseIndexUncompleted = Arena;
        foreach (int wave in (int[])[4, 5, 8, 9, 10])
        {
            run.WaveIndexStarted = wave - 1;
            Keep($"wave-{wave}");
        }

        void Keep(string name)
        {
            game.Loop.Get<Container>().Resolve<SavesService>().SaveCachedData();
            game.Game.Run(1);
            game.Game.KeepFiles(Path.Combine(to, name));
        }
    }
}

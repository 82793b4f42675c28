using System.Globalization;
using Engine.Composition;
using Engine.Diagnostics;
using Game.Kinds;
using Game.Profile.Saves;
using Toolkit.Windows;

namespace Game.Tests.Modes;

/// <summary>Fifteen floors won by the bot, for playthroughs (--data) that look at what each victory brings.</summary>
public class VictoryRecords
{
    /// <summary>
    /// Keeps the player's files in the folder that VICTORY_RECORDS names: "before-06" stands in the menu before floor 6,
    /// "won-06" has just won it and finds what is new at the next start.
    /// </summary>
    [Fact(Explicit = true)]
    public void Players_before_and_after_each_victory()
    {
        using IDisposable silence = Log.Capture([]);
        string to =
            Environment.GetEnvironmentVariable("VICTORY_RECORDS") ?? Path.Combine(Path.GetTempPath(), "gloomhold-victories");
        using var game = new FloorsGame();
        while (game.HeroData.floorsCompleted < 15)
        {
            string floor = (game.HeroData.floorsCompleted + 1).ToString("00", CultureInfo.InvariantCulture);
            int wins = game.Player.ActWinLoseAmount.WinAmount;
            new Shopper(game).Spend();
            game.Loop.Get<Container>().Resolve<SavesService>().SaveCachedData();
            Keep($"before-{floor}");
            game.EnterNext();
            Assert.True(game.Play());
            if (game.Player.ActWinLoseAmount.WinAmount > wins)
                Keep($"won-{floor}");
            game.GoToMenu();
            TakeTreasure(game);
        }

        void Keep(string name)
        {
            game.Game.Run(1);
            game.Game.KeepFiles(Path.Combine(to, name));
        }
    }

    /// <summary>What a boss has left lies behind the news of the visit.</summary>
    private static void TakeTreasure(FloorsGame game)
    {
        for (int look = 0; look < 8; look++)
        {
            game.Game.TapAll("Great!");
            game.Game.Run(1);
            if (!UIEvents.IsWindowOpen(MainMenu.BossChests))
                continue;
            for (int chest = 1; chest <= 3; chest++)
                game.Game.Tap($"Chest {chest}");
            game.Game.Run(1);
            game.Game.TapAll("That's all");
        }
    }
}

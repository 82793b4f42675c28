using Engine.Composition;
using Engine.Diagnostics;
using Game.Profile.Saves;

namespace Game.Tests.Modes;

/// <summary>Players who have come so far, for tables and playthroughs that begin there.</summary>
public class ArenaRecords
{
    /// <summary>Plays the floors and keeps the player's files in the folder that ARENA_RECORDS names.</summary>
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
                Keep();
            game.EnterNext();
            Assert.True(game.Play());
            game.GoToMenu();
        }
        new Shopper(game).Spend();
        Keep();

        void Keep()
        {
            game.Loop.Get<Container>().Resolve<SavesService>().SaveCachedData();
            game.Game.Run(1);
            string folder = Directory.CreateDirectory(Path.Combine(to, $"floors-{game.HeroData.floorsCompleted}")).FullName;
            foreach (string file in Directory.EnumerateFiles(game.Game.Folder, "*", SearchOption.AllDirectories))
            {
                if (file.EndsWith(".lock", StringComparison.Ordinal))
                    continue;
                string copy = Path.Combine(folder, Path.GetRelativePath(game.Game.Folder, file));
                Directory.CreateDirectory(Path.GetDirectoryName(copy)!);
                File.Copy(file, copy, overwrite: true);
            }
            Console.WriteLine($"{folder}: {string.Join(", ", game.HeroData.EquipedItems.Select(part => $"{part.type} {part.level}"))}");
        }
    }
}

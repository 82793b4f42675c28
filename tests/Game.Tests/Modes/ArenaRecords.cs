using Engine.Composition;
using Engine.Diagnostics;
using Game.Hero.Catalogue;
using Game.Profile.Saves;

namespace Game.Tests.Modes;

/// <summary>Players who have come so far, for tables and playthroughs that begin there.</summary>
public class ArenaRecords
{
    /// <summary>Plays the floors and keeps the player's files in the folder that ARENA_RECORDS names.</summary>
    [Theory(Explicit = true)]
    [InlineData(1)]
    [InlineData(2)]
    [InlineData(3)]
    public void Players_after_7_12_and_20_floors(int seed)
    {
        using IDisposable silence = Log.Capture([]);
        string to = Environment.GetEnvironmentVariable("ARENA_RECORDS") ?? Path.Combine(Path.GetTempPath(), "gloomhold-records");
        using var game = new FloorsGame(seed);
        while (game.HeroData.floorsCompleted < 20)
        {
            new Shopper(game).Spend();
            if (game.HeroData.floorsCompleted >= 7)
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
            string folder = Directory
                .CreateDirectory(Path.Combine(to, $"{seed}", $"floors-{game.HeroData.floorsCompleted}"))
                .FullName;
            foreach (string file in Directory.EnumerateFiles(game.Game.Folder, "*", SearchOption.AllDirectories))
            {
                if (file.EndsWith(".lock", StringComparison.Ordinal))
                    continue;
                string copy = Path.Combine(folder, Path.GetRelativePath(game.Game.Folder, file));
                Directory.CreateDirectory(Path.GetDirectoryName(copy)!);
                File.Copy(file, copy, overwrite: true);
            }
            var parts = game.Loop.Get<Container>().Resolve<IBodyPartsDB>();
            (int damage, int health) = (0, 0);
            foreach (var part in game.HeroData.EquipedItems)
                if (parts.TryGetItem(part.type, part.level, out ItemData item))
                    (damage, health) = (damage + item.AdditionalDamageValue, health + item.AdditionalHealthValue);
            Console.WriteLine(
                $"{folder}: damage {damage}, health {health}, {string.Join(", ", game.HeroData.EquipedItems.Select(part => $"{part.type} {part.level}"))}"
            );
        }
    }
}

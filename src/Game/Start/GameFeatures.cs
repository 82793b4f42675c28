using Engine.Scenes;
using Game.Battle.Loot;
using Game.Battle.Passives;
using Game.Menu.Customize;
using Game.Menu.QuietWhile;
using Game.Merge.Grids;
using Game.Modes.Floors.Boosters;
using Game.Modes.Floors.Chest;
using Game.Shell;
using Game.Shell.Mediation;
using Toolkit.Features;

namespace Game.Start;

/// <summary>What the game can do beyond the bare run, as far as it is switched on.</summary>
internal static class GameFeatures
{
    /// <summary>Made anew for each game: a feature may know its services.</summary>
    public static FeaturesCollection Of(GameLoop loop) =>
        new([
            WardrobeContent.ReadPets(loop),
            WardrobeContent.ReadSkins(loop),
            // The battle brings its own abilities; this only says that there are some.
            new PassiveAbilitiesAsset { IsEnabled = true },
            new UIBoosterAsset { IsEnabled = true, FreePosBoosterRoster = new FreeBoosterPosRoster(0, 1, 2) },
            ChestsData.Read(GameContent.Of(loop)),
            new LevelCurrencies { IsEnabled = true },
            new LevelBodyParts { IsEnabled = true },
            new LevelChests
            {
                IsEnabled = true,
                wavesNormal = true,
                wavesImmediately = true,
            },
            new AddMissedTokensOnWin { IsEnabled = true },
            new InterstitialPauseableAsset
            {
                IsEnabled = true,
                AmountIntsToPause = 4,
                SecondsPause = 600,
            },
            new LevelShards { IsEnabled = true },
            loop.TryGet<IAdPort>() is { ShowsAdvertisements: true } ? new ItemUnlockByAd { IsEnabled = true } : null,
            new AddMissedShardsOnWin { IsEnabled = true },
        ]);
}

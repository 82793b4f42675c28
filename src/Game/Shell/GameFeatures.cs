using Game.Modes.Floors;
using Game.Toolkit.Features;

namespace Game.Shell;

/// <summary>What the game can do beyond the bare run, as far as it is switched on.</summary>
internal static class GameFeatures
{
    /// <summary>Shards stay out until heroes can be bought with them.</summary>
    public static readonly FeaturesCollection All = new([
        new LevelCurrencies { IsEnabled = true },
        new LevelBodyParts { IsEnabled = true },
        new LevelChests
        {
            IsEnabled = true,
            wavesNormal = true,
            wavesImmediately = true,
        },
        new AddMissedTokensOnWin { IsEnabled = true },
    ]);
}

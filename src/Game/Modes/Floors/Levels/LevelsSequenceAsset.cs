using System.Text.Json.Serialization;
using Game.Battle.Waves;
using Game.Kinds;

namespace Game.Modes.Floors.Levels;

/// <summary>The floors in the order in which they are played.</summary>
public sealed record LevelsSequenceAsset
{
    public CameraPresetType IntroCameraPreset { get; init; }
    public CameraPresetType GamePlayCameraPreset { get; init; }

    /// <summary>In parts: the reward is what so many cost.</summary>
    public required WinLoseReward<int> DefaultWinLoseMetaAmount { get; init; }

    /// <summary>By so much enemies' health and damage grow with each floor that the hero has completed.</summary>
    public float EnemyGrowth { get; init; }

    /// <summary>After so many floors they grow by <see cref="LaterGrowth"/> only: by then the hero has nearly all there is.</summary>
    public int GrowthUntil { get; init; } = int.MaxValue;
    public float LaterGrowth { get; init; }

    /// <summary>Where the floors begin to repeat, counted from 1.</summary>
    public int RepeatFrom { get; init; } = 1;
    public required LevelData[] levels { get; init; }

    /// <summary>How many times as strong enemies are once so many floors are completed.</summary>
    public float StrengthAfter(int floors) =>
        MathF.Pow(1 + EnemyGrowth, Math.Min(floors, GrowthUntil)) * MathF.Pow(1 + LaterGrowth, Math.Max(floors - GrowthUntil, 0));

    /// <summary>How often the road has been walked to its end once so many floors are completed.</summary>
    public int RoundAfter(int floors) =>
        floors < levels.Length ? 0 : 1 + (floors - levels.Length) / (levels.Length - Math.Min(RepeatFrom, levels.Length) + 1);

    public sealed record LevelData
    {
        /// <summary>The name of a file below "floors/levels/".</summary>
        public required string PrefabRef { get; init; }

        /// <summary>Another file there, whose enemies come onto this ground in place of its own.</summary>
        public string? OverrideSettings { get; init; }

        /// <summary>None: the sequence's own.</summary>
        public WinLoseReward<int>? OnWinLoseRewardAmount { get; init; }

        [JsonIgnore]
        public bool OverrideWinLoseRewardMetaAmount => OnWinLoseRewardAmount is not null;

        public CurrencyPack[] AdditionalOnWin { get; init; } = [];
        public CurrencyPack[] AdditionalOnLose { get; init; } = [];
    }
}

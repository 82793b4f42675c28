using System.Numerics;
using Engine.Scenes;
using Game.Battle.Space;
using Game.Kinds;

namespace Game.Battle.Waves;

/// <summary>The arena as it stands in the scene.</summary>
public sealed class SurvivorLevelCtrl : Component
{
    private ArenaData _levelData;

    /// <summary>None: the player starts in the middle of the world.</summary>
    public Transform? PlayerSpawnPoint { get; set; }

    public ArenaData ArenaData
    {
        get => _levelData with { playerSpawnPoint = PlayerSpawnPoint?.Position ?? Vector3.Zero };
        set => _levelData = value;
    }
}

public readonly record struct ArenaData(
    EnvType lightType,
    LevelType levelType,
    ArenaSpawnSettings spawnSettings,
    ChunksSettingsAsset? chunksSettings = null,
    Vector3 playerSpawnPoint = default
);

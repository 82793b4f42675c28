using System.Numerics;
using System.Text.Json.Serialization;
using Game.Battle.Loot;
using Game.Battle.Providers;
using Game.Battle.Templates;
using Game.Battle.Units;
using Game.Battle.Views;

namespace Game.Modes.Floors.Levels;

/// <summary>What waits in the rooms of a floor. A room's id is its place in the list.</summary>
public sealed record FloorSettingsAsset(RoomSettings[] rooms);

public sealed record RoomSettings
{
    /// <summary>Placed when the floor is built.</summary>
    public WaveSettings[] wavesImmediate { get; init; } = [];

    /// <summary>Fought one after another once the player has stepped in.</summary>
    public WaveSettings[] waves { get; init; } = [];
    public AddtionalEntitiesSettings[] chests { get; init; } = [];

    [JsonIgnore]
    public bool HasBoss =>
        waves.SelectMany(static wave => wave.enemies).Any(static enemy => enemy.flags.Any(static it => it.Has(UnitFlags.Boss)));

    /// <summary>A boss or a chest waits there.</summary>
    [JsonIgnore]
    public bool IsSpecial => chests.Length > 0 || HasBoss;

    [JsonIgnore]
    public int TotalEnemies => waves.Sum(wave => wave.TotalEnemies);
}

public sealed record WaveSettings
{
    public required EnemyInfo[] enemies { get; init; }

    [JsonIgnore]
    public int TotalEnemies => enemies.Sum(enemy => enemy.amount);
}

public enum SpawnType
{
    Immediately = 0,
    AfterRoomCleared = 1,
}

public sealed record AddtionalEntitiesSettings
{
    public SpawnType spawnType { get; init; }

    /// <summary>So many of them may be opened, then the others go. 0: all.</summary>
    public int choose { get; init; }
    public required EntityInfo[] entities { get; init; }
}

/// <summary>Several of one kind. The lists go by entity; places count from the room's middle.</summary>
public abstract record AObjectInfo
{
    /// <summary>The template's name, such as "creatures/bat".</summary>
    public required string prefab { get; init; }
    public int amount { get; init; } = 1;

    /// <summary>Left out, the floor finds places in the room by itself.</summary>
    public Vector3[] localPositions { get; init; } = [];

    [JsonIgnore]
    public Quaternion[] localRotations { get; init; } = [];
    public UnitFlags[] flags { get; init; } = [];
    public UnitDropData?[] dropData { get; init; } = [];
    public EntityComponentsProvider?[] overrideComps { get; init; } = [];

    public EntityView GetPrefab(EntityTemplates templates) => templates.Get(prefab);
}

public sealed record EnemyInfo : AObjectInfo;

public sealed record EntityInfo : AObjectInfo;

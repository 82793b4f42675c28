/*
 * Registers the arena's acts and its ground with the content folder, each with a check that throws
 * a JsonException on data that breaks a rule. The checks also look into the folder itself, so an
 * act or a ground that names a missing template is refused. FindFault returns a text for the first
 * fault in a part of a wave, and Check puts the position in front of it.
 */
using System.Text.Json;
using Engine.Storage;
using Game.Battle.Templates;
using Game.Battle.Waves;

namespace Game.Modes.Survivor;

/// <summary>The acts of the arena, a file each. What could never be played is refused when it is read.</summary>
internal static class ActContent
{
    public const string Pit = "arena/acts/the-pit";
    private const string Ground = "arena/ground";
    private const string Folder = "arena/acts/";

    public static void Declare(ContentFolder content)
    {
        content.Declare<ActData>(Folder, act => Check(act, content));
        content.Declare<ChunksSettingsAsset>(Ground, ground => Check(ground, content));
    }

    public static ChunksSettingsAsset ReadGround(ContentFolder content) => content.Read<ChunksSettingsAsset>(Ground);

    private static void Check(ChunksSettingsAsset ground, ContentFolder content)
    {
        // All is true for an empty list, so a ground without pieces is refused here too.
        if (ground.size is not { X: > 0, Y: > 0 } || ground.chunkPresets.All(preset => preset.obstOnCenter))
            throw new JsonException("The ground needs a size, and one piece at least that a hero can start on.");
        foreach (ChunkPreset preset in ground.chunkPresets)
            if (!content.Has(EntityTemplates.Folder + preset.prefab))
                throw new JsonException($"There is no '{preset.prefab}'.");
    }

    private static void Check(ActData act, ContentFolder content)
    {
        if (act.Waves.Length == 0)
            throw new JsonException("An act needs waves.");
        for (int i = 0; i < act.Waves.Length; i++)
        {
            Wave wave = act.Waves[i];
            if (wave.SubWaves.Length == 0)
                throw new JsonException($"waves[{i}] has no parts.");
            // Of three waves, waves[2] must have the flag and the other two must not; a mismatch
            // either way is refused.
            if (wave.OnEndToMenu != (i == act.Waves.Length - 1))
                throw new JsonException($"waves[{i}]: the last wave ends the battle (onEndToMenu), and no other does.");
            for (int j = 0; j < wave.SubWaves.Length; j++)
                if (FindFault(wave.SubWaves[j], content) is { } fault)
                    throw new JsonException($"waves[{i}].subWaves[{j}]: {fault}");
        }
    }

    private static string? FindFault(SubWave part, ContentFolder content)
    {
        // A boss part may have any time, but it needs its BossArena enemy below.
        if (!part.IsBoss && part.time <= 0)
            return "its time must be more than 0.";
        if (part.IsBoss && !Array.Exists(part.enemies, enemy => enemy.spawnPattern.type == Battle.Space.SpawnPattern.BossArena))
            return "nobody comes as the boss: one enemy needs the pattern BossArena.";
        // Either name may be empty and is then skipped; without boss settings there is nothing to
        // look up.
        string[] ofBoss = part.bossWaveSettings is { } boss ? [boss.border, boss.spawningMarker] : [];
        if (Array.Find(ofBoss, name => name.Length > 0 && !content.Has(EntityTemplates.Folder + name)) is { } lost)
            return $"there is no '{lost}'.";
        foreach (WaveEnemyData enemy in part.enemies)
        {
            if (!content.Has(EntityTemplates.Folder + enemy.prefab))
                return $"there is no '{enemy.prefab}'.";
            // Only 0 is refused as a spawnRate; a negative one passes.
            if (enemy.spawnRate == 0 || enemy.packCount < 1 || enemy.maxOnScene < 1 || enemy.speedMult <= 0)
                return $"'{enemy.prefab}' needs a spawnRate other than 0, and packCount, maxOnScene and speedMult above 0.";
        }
        return null;
    }
}

using System.Numerics;

namespace Game.Battle.Waves;

/// <summary>How a piece of endless ground may be turned, so that it isn't recognised.</summary>
public enum RotateType
{
    None = 0,
    Deg90 = 1,
    Deg180 = 2,
}

/// <param name="prefab">An entity file.</param>
/// <param name="obstOnCenter">Nobody can start in its middle.</param>
public readonly record struct ChunkPreset(string prefab, RotateType rotType, bool obstOnCenter);

/// <summary>The pieces that endless ground is laid with.</summary>
public sealed record ChunksSettingsAsset(Vector2 size, ChunkPreset[] chunkPresets);

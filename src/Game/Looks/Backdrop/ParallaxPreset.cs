using Engine.Scenes;
using Game.Kinds;

namespace Game.Looks.Backdrop;

/// <summary>An endless background that scrolls by in lines, the nearest first.</summary>
public sealed record ParallaxPreset(EnvType envType, IReadOnlyList<ParallaxPreset.LineSetings> lines)
{
    public enum RotateType
    {
        None = 0,

        /// <summary>Turned round or not, as chance has it.</summary>
        MirrorRnd = 2,
    }

    /// <param name="prefab">One piece of a line.</param>
    public readonly record struct ChunkPreset(Template? prefab, RotateType rotType)
    {
        internal ParallaxChunk? Piece => prefab?.Prototype.Get<ParallaxChunk>();
    }

    public sealed record LineSetings(float distanceZ, float chunkSizeX, IReadOnlyList<ChunkPreset> chunks)
    {
        public int chunksOnLineCount { get; init; } = 4;
        public float scrollSpeedMult { get; init; } = 1;
    }
}

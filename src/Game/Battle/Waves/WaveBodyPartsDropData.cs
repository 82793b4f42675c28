namespace Game.Battle.Waves;

/// <summary>Parts that fall in the course of a wave, evenly from one moment to another.</summary>
public sealed record WaveBodyPartsDropData
{
    /// <summary>Seconds from the start of the wave to the first, and from the last to its end.</summary>
    public float startDropTimeOffset { get; init; }
    public float endDropTimeOffset { get; init; }
    public int dropItemsAtOnce { get; init; } = 1;
    public int totalItemsToDrop { get; init; } = 1;

    /// <param name="time">Seconds into the wave.</param>
    public readonly record struct DropInfo(float time, int itemsAmount);

    /// <summary>Adds the drops of a wave of that length, first to last.</summary>
    public void FillData(List<DropInfo> drops, float totalTime)
    {
        if (dropItemsAtOnce < 1)
            return;
        int count = (totalItemsToDrop + dropItemsAtOnce - 1) / dropItemsAtOnce;
        float span = totalTime - startDropTimeOffset - endDropTimeOffset;
        for (int i = 0; i < count; i++)
            drops.Add(
                new DropInfo(
                    startDropTimeOffset + (count > 1 ? span * i / (count - 1) : 0),
                    Math.Min(dropItemsAtOnce, totalItemsToDrop - i * dropItemsAtOnce)
                )
            );
    }
}

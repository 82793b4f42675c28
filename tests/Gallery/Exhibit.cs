namespace Gallery;

/// <summary>
/// One thing to look at. <paramref name="SetUp"/> fills an empty room; pictures are taken after so many seconds of play
/// (several, where something moves). To add one, write it into a static list called All in any class of Exhibits.
/// </summary>
internal sealed record Exhibit(string Name, Action<Room> SetUp, params float[] Moments)
{
    /// <summary>Of its pictures, in pixels.</summary>
    public int Width { get; init; } = 900;
    public int Height { get; init; } = 900;
}

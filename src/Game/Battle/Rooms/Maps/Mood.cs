namespace Game.Battle.Rooms.Maps;

/// <summary>What a floor is built of.</summary>
public enum Mood
{
    Keep,
    Garden,
    Foundry,

    // From here on it is night.

    /// <summary>The garden by night.</summary>
    Moonlight,

    /// <summary>The foundry by night.</summary>
    Embers,
}

namespace Game.Battle.Rooms.Maps;

/// <summary>What a floor is built of.</summary>
public enum Mood
{
    Keep,
    Garden,
    Foundry,

    /// <summary>The garden by night.</summary>
    Moonlight,
}

namespace Game.Battle.Rooms;

/// <summary>What the battle tells the view of a door, and what that one tells itself.</summary>
public enum DoorFeedback
{
    SetOpen,
    SetClosed,
    DoOpen,
    DoClose,

    /// <summary>It will shut in a moment.</summary>
    Announce,

    /// <summary>The tips of its bars vanish in the ground.</summary>
    Sunk,
}

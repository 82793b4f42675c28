namespace Game.Battle.Rooms;

/// <summary>What the battle tells the view of a door.</summary>
public enum DoorFeedback
{
    SetOpen,
    SetClosed,
    DoOpen,
    DoClose,
}

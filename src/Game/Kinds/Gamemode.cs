namespace Game.Kinds;

/// <summary>What is being played. The numbers stand in stored files.</summary>
public enum Gamemode
{
    Unknown = 0,
    Survivor = 1,
    Floors = 2,
    Menu = 3,
    PvP = 4,
}

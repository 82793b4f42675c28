namespace Game.Battle.Units;

/// <summary>Goes after the player whenever it has nobody to go after.</summary>
public struct FindPlayerTarget
{
    public bool removeComponentOnFind;
}

namespace Game.Battle.Signals;

/// <summary>A door that opens to world events, heard in the right order.</summary>
public struct DoorLock
{
    public bool resetIfWrongKey;
    public TextIDProperty[]? keys;
    public int nextExpectedkeyIndex;
}

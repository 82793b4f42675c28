namespace Game.Battle.Space;

/// <summary>How things that come together stand.</summary>
public enum SpawnPattern
{
    Chaotic = 0,
    Groups = 1,
    Lines = 2,
    BossArena = 3,
    Point = 4,
    Cone = 5,
}

/// <summary>What the numbers mean depends on the pattern.</summary>
public struct SpawnPatternArgs
{
    public SpawnPattern type;
    public float arg1;
    public float arg2;
    public float arg3;
    public float arg4;
}

namespace Game.Battle.Stats;

/// <summary>How often the hero may stand up again, for nothing and for an offer.</summary>
public struct ExtraLife
{
    public int freeCount;
    public int adCount;
}

public static class ExtraLifeExtentions
{
    public static void Init(this ref ExtraLife lives, int freeCount, int adCount) =>
        (lives.freeCount, lives.adCount) = (freeCount, adCount);

    public static void Add(this ref ExtraLife lives, int freeCount, int adCount) =>
        (lives.freeCount, lives.adCount) = (lives.freeCount + freeCount, lives.adCount + adCount);
}

namespace Game.Kinds;

/// <summary>The surroundings a place can have. Saved by number.</summary>
public enum EnvType
{
    OutdoorLab = 0,
    DeepForest = 1,
    Graveyard = 2,
    SnowForest = 3,
    WildWest = 4,
    Underground = 5,
    Night = 6,
}

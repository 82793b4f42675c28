namespace Game.Looks.Sounds;

/// <summary>Every short sound of the game. How each is made stands in <see cref="EffectRecipes"/>.</summary>
public enum Effect
{
    Button,
    Refuse,
    Coin,
    Purchase,
    ItemUp,
    ItemDown,
    ItemSwitch,
    Merge,
    Unlock,
    LevelUp,
    Win,
    Lose,
    Hit,
    HeavyHit,
    EnemyDeath,
    ShotPop,
    ShotHeavy,
    ShotLaser,
    ShotRocket,
    ShotSpit,
    Explosion,
    PickUp,
    Spark,
    Wear,
    Warning,
    Door,
}

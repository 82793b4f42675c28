using Engine.Motion;

namespace Game.Hero.Spells.Beasts;

/// <summary>What a tentacle is about.</summary>
public enum TentacleState
{
    Idle = 0,
    Target = 1,
    Docking = 2,
    Eat = 3,
    TargetEnemy = 4,
    DockingEnemy = 5,
    EatEnemy = 6,
    Aiming = 7,
}

/// <summary>How tentacles move in each of their states.</summary>
public sealed class TentaclesData(params IReadOnlyList<TentaclesData.Data> tentaclesData)
{
    public IReadOnlyList<Data> TentacleData => tentaclesData;

    public readonly record struct Data(TentacleState State, bool IsCustom, Clip TailSetting);
}

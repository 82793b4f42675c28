using Engine.Scenes;
using Game.Battle.Rooms.Pieces;

namespace Game.Battle.Rooms;

/// <summary>Lies in a level until the hero takes it.</summary>
public sealed class Key : Component
{
    protected override void WhenCreated() => Object.Require<TriggerBall>().WhenHeroComes(_ => Object.ActiveSelf = false);
}

/// <summary>Where a key may lie.</summary>
public sealed class KeyPoint : Component
{
    public Template OriginKey { get; set; } = null!;

    public void SetKey() => OriginKey.AddTo(Object);
}

/// <summary>The levels that have a key.</summary>
public sealed record KeyLevelData(IReadOnlyList<KeyLevelData.Level> Datas)
{
    public readonly record struct Level(int LevelNumber);
}

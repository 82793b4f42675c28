using Engine.Scenes;
using Game.Hero;

namespace Game.Battle.Rooms;

/// <summary>Lies in a level until the hero takes it.</summary>
public sealed class Key : Component
{
    protected override void WhenCreated() => Object.Require<TriggerBall>().Entered += Meet;

    private void Meet(SceneObject other)
    {
        if (other.Get<PlayerHero>() is not null)
            Object.ActiveSelf = false;
    }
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

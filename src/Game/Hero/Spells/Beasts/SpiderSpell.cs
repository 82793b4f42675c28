using System.Numerics;
using Engine.Scenes;
using Game.Battle.Providers;
using Game.Battle.Space;
using Game.Battle.Views;
using Game.Hero.Spells.Machines;
using Toolkit.Utils;

namespace Game.Hero.Spells.Beasts;

public struct SpiderSettings()
{
    public IEntityView? originBullet;

    /// <summary>Of the burst where a missile lands.</summary>
    public float damage = 10;
    public float radius = 4;

    /// <summary>After a whole salvo.</summary>
    public float cooldown = 1;
    public float delayBetweenMislleSpawn = 0.25f;
    public float flyDuration = 0.75f;
    public float flyPower = 3;

    /// <summary>How far around the hero they land.</summary>
    public float flyRadius = 15;
    public int missleCount = 33;

    /// <summary>What a missile has besides its burst.</summary>
    [Optional]
    public EntityComponentsProvider? componentsProvider;
}

/// <summary>Missiles to all sides, one after another around the hero; each salvo begins somewhere else.</summary>
public sealed class SpiderSpell : RocketSpell<SpiderSettings>
{
    /// <summary>What lands closer to a wall would break on it.</summary>
    private const float WallDistance = 1;

    private float _randomOffset;

    protected override RocketData Rocket =>
        new(
            Settings.originBullet,
            Settings.damage,
            Settings.radius,
            Settings.flyDuration,
            Settings.flyPower,
            Settings.componentsProvider
        );

    protected override (int Count, float Delay, float Cooldown) Salvo =>
        (Settings.missleCount, Settings.delayBetweenMislleSpawn, Settings.cooldown);

    protected override bool LaunchSpawn()
    {
        Vector3 mouth = Mouths[CurrentMissleIndex % Mouths.Count].Position;
        Fire(Center + Vector3.UnitY * 2, GetTargetPosition(CurrentMissleIndex), mouth: mouth);
        if (CurrentMissleIndex + 1 >= Settings.missleCount)
            _randomOffset = Loop.Chance.Next(360);
        return true;
    }

    private Vector3 GetTargetPosition(int index) =>
        GetPosition(Turn(Heading, 360f / Settings.missleCount * index - 180 + _randomOffset));

    /// <summary>As far as it goes, or before the wall that stands there.</summary>
    private Vector3 GetPosition(Vector3 direction)
    {
        Vector3 start = Center;
        float distance = Settings.flyRadius;
        if (
            Battle.ecsPhysics is { } physics
            && physics.Raycast(
                PhysicsLayer.ObstacleSimpleRectNoRotate | PhysicsLayer.ObstacleAdvancedShape,
                start.ToVector2XZ(),
                direction.ToVector2XZ(),
                distance,
                out EcsPhysics.RayHit hit
            )
        )
            distance = MathF.Max(Vector3.Distance(start with { Y = 0 }, hit.point) - WallDistance, 0);
        return start + direction * distance;
    }
}

/// <summary>Marks legs that came with eight knees.</summary>
public sealed class SpiderPet : Component;

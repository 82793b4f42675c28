using System.Numerics;
using Engine.Scenes;
using Game.Battle.Views;
using Game.Hero.Spells.Machines;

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
}

/// <summary>Missiles to all sides, one after another around the hero; each salvo begins somewhere else.</summary>
public sealed class SpiderSpell : RocketSpell<SpiderSettings>
{
    private float _randomOffset;

    protected override RocketData Rocket =>
        new(Settings.originBullet, Settings.damage, Settings.radius, Settings.flyDuration, Settings.flyPower);

    protected override (int Count, float Delay, float Cooldown) Salvo =>
        (Settings.missleCount, Settings.delayBetweenMislleSpawn, Settings.cooldown);

    protected override bool LaunchSpawn()
    {
        float angle = 360f / Settings.missleCount * CurrentMissleIndex - 180 + _randomOffset;
        Fire(Center + Vector3.UnitY * 2, Center + Turn(Heading, angle) * Settings.flyRadius);
        if (CurrentMissleIndex + 1 >= Settings.missleCount)
            _randomOffset = Loop.Chance.Next(360);
        return true;
    }
}

using System.Numerics;
using Engine.Scenes;
using Game.Battle.Shots;
using Game.Battle.Views;
using Game.Hero.Spells.Machines;
using Game.Looks.Things;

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
public sealed class SpiderSpell : AttackSpell<SpiderSettings>
{
    private Timer _spawnTimer = null!;
    private Warhead _warhead = null!;
    private int _currentMissleIndex;
    private float _randomOffset;

    public override void Activate()
    {
        if (!IsActive)
            _currentMissleIndex = 0;
        base.Activate();
    }

    public override void OnUpdate(float deltaTime) => _spawnTimer.Update(deltaTime);

    protected override void OnInit()
    {
        base.OnInit();
        _spawnTimer = new Timer(LaunchSpawn, 1);
        _warhead = new Warhead(Settings.damage, Settings.radius, Settings.flyDuration);
    }

    private void LaunchSpawn()
    {
        if (!IsActive)
            return;
        float angle = 360f / Settings.missleCount * _currentMissleIndex - 180 + _randomOffset;
        OnAttack(Center + Turn(Heading, angle) * Settings.flyRadius);
        if (++_currentMissleIndex < Settings.missleCount)
        {
            _spawnTimer.Reset(Settings.delayBetweenMislleSpawn);
            return;
        }
        _spawnTimer.Reset(Settings.cooldown);
        (_currentMissleIndex, _randomOffset) = (0, Loop.Chance.Next(360));
    }

    /// <summary>A wall on its way stops a missile.</summary>
    private void OnAttack(Vector3 targetPosition) =>
        Events.New<SpawnRocketEvent>() = new SpawnRocketEvent
        {
            originBullet = Settings.originBullet,
            startPoint = Center + Vector3.UnitY * 2,
            targetPosition = targetPosition,
            flyDuration = Settings.flyDuration,
            flyPower = Settings.flyPower,
            componentsProvider = _warhead.Components,
            fromEntity = Battle.playerEntity,
        };
}

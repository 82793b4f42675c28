using System.Numerics;
using Engine.Drawing;
using Engine.Scenes;
using Game.Battle.Shots;
using Game.Battle.Views;
using Game.Hero.Assembly;
using Game.Looks;

namespace Game.Hero.Spells.Machines;

public struct RocketSettings()
{
    public IEntityView? originBullet;

    /// <summary>Of the explosion.</summary>
    public float damage = 10;
    public float radius = 4;

    /// <summary>After the last pod.</summary>
    public float cooldown = 1;
    public float delayBetweenRockets = 0.25f;
    public float rocketFlyDuration = 0.75f;

    /// <summary>How high a rocket climbs.</summary>
    public float flyPower = 3;
}

public enum RocketAttack
{
    LeftAttack = 0,
    RightAttack = 1,
}

/// <summary>Its pods fire one after the other at the farthest enemy in sight.</summary>
public sealed class RocketLauncher : AttackSpell<RocketSettings>
{
    private Timer _spawnTimer = null!;
    private Warhead _warhead = null!;
    private int _currentMissleIndex;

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
        _warhead = new Warhead(Settings.damage, Settings.radius, Settings.rocketFlyDuration);
    }

    private void LaunchSpawn()
    {
        if (!IsActive || Battle.GetLastEnemy() is not { } enemy)
            return;
        int pod = _currentMissleIndex;
        bool isLast = pod + 1 >= Muzzles.Count;
        _spawnTimer.Reset(isLast ? Settings.cooldown : Settings.delayBetweenRockets);
        _currentMissleIndex = isLast ? 0 : pod + 1;
        UnitPart.Aggregator?.Invoke(pod % 2 == 0 ? RocketAttack.RightAttack : RocketAttack.LeftAttack);
        Hero.Animator?.EmptyPod(pod);
        Vector3 start = Muzzles[pod].Position;
        Flash(start, 1.5f, Colour.FromRgb(Palette.Orange));
        Events.New<SpawnRocketEvent>() = new SpawnRocketEvent
        {
            originBullet = Settings.originBullet,
            startPoint = start,
            targetPosition = enemy.Position with { Y = Center.Y },
            flyDuration = Settings.rocketFlyDuration,
            flyPower = Settings.flyPower,
            componentsProvider = _warhead.Components,
            fromEntity = Battle.playerEntity,
        };
    }
}

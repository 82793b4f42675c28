/*
 * Ties arcs to the nearest enemies at regular intervals. The timer calls Attack, which walks
 * through Battle.nearestEnemies and raises one event for each target with a view, up to
 * targetsCount. The spell keeps no list of its arcs: each event carries the damage, lifetime and
 * tick that its arc needs.
 */
using Game.Battle.Players;
using Game.Battle.Shots;
using Game.Battle.Stats;
using Game.Battle.Views;
using Game.Looks.Sounds;

namespace Game.Hero.Spells.Elements;

public struct ElectroGunSettings()
{
    public IEntityView? originBullet;
    public float damage = 10;
    public float cooldown = 1;

    /// <summary>How long an arc holds.</summary>
    public float lifetime = 1.5f;
    public float tick = 0.15f;
    public int targetsCount = 5;
}

/// <summary>Ties the nearest enemies to the hero with arcs that hurt as long as they hold.</summary>
public sealed class ElectroGunSpell : AttackSpell<ElectroGunSettings>
{
    protected override Effect Voice => Effect.ShotLaser;

    private Timer _timer = null!;

    public override void PauseAttack() => Diactivate();

    public override void OnUpdate(float deltaTime) => _timer.Update(deltaTime);

    protected override void OnInit()
    {
        base.OnInit();
        _timer = new Timer(Attack, 1);
    }

    private void Attack()
    {
        if (!IsActive)
            return;
        int count = 0;
        foreach (NearTarget enemy in Battle.nearestEnemies)
        {
            // Only enemies that got an arc are counted, so those skipped below take up no place.
            if (count == Settings.targetsCount)
                break;
            // Boxes don't conduct.
            if (enemy.View is null)
                continue;
            // Arcs take the mouths in turn: with 2 mouths, five arcs leave from 0, 1, 0, 1 and 0.
            Events.New<SpawnElectroBulletEvent>() = new SpawnElectroBulletEvent
            {
                originBullet = Settings.originBullet,
                spawnpoint = Mouths[count++ % Mouths.Count],
                target = enemy.Entity,
                stats = new StatsCurr { damage = Settings.damage },
                lifetime = Settings.lifetime,
                cooldown = Settings.tick,
                fromEntity = Battle.playerEntity,
            };
        }
        if (count > 0)
            Sound(Center);
        // Counted from the start of the arcs, so the lifetime is added: 1 + 1.5 makes 2.5 seconds
        // between volleys.
        _timer.Reset(Settings.cooldown + Settings.lifetime);
    }
}

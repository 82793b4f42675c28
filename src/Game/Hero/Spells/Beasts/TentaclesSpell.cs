using System.Numerics;
using Engine.Drawing;
using Engine.Worlds;
using Game.Battle.Stats;
using Game.Battle.Views;
using Game.Hero.Assembly;
using Game.Looks;

namespace Game.Hero.Spells.Beasts;

public struct TentaclesSettings()
{
    public IEntityView? originBullet;
    public float damage = 10;

    /// <summary>After the last tentacle's turn.</summary>
    public float cooldown = 1;
    public float bulletSpeed = 100;
    public float maxDistance = 80;
    public float bulletSize = 2;
    public float delayBetweenTriggerTentacle = 0.15f;
    public int tentacles = 4;
}

/// <summary>Tentacles spit one after another, each at an enemy of its own as long as there are enough.</summary>
public sealed class TentaclesSpell : AttackSpell<TentaclesSettings>
{
    private Timer _timer = null!;
    private int _currentTentacleIndex;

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
        int tentacle = _currentTentacleIndex;
        _currentTentacleIndex = _timer.ResetInSalvo(
            tentacle,
            (Settings.tentacles, Settings.delayBetweenTriggerTentacle, Settings.cooldown)
        );
        if (Battle.nearestEnemies.Count == 0)
            return;
        Entity target = Battle.nearestEnemies[Math.Min(tentacle, Battle.nearestEnemies.Count - 1)].Entity;
        Hero.Animator?.LashOut(tentacle);
        Vector3 from = Muzzles[tentacle % Muzzles.Count].Position;
        StatsCurr stats = BulletStats(Settings.bulletSpeed, Settings.bulletSize, Settings.damage);
        Follow(Settings.originBullet, from, target, stats, Settings.maxDistance);
        Flash(from, 1.2f, Colour.FromRgb(Palette.Lime));
    }
}

/*
 * Lets the tentacles of a body part take turns at striking. SetUnitPart gathers them, and the
 * timer run by OnUpdate calls Attack, which picks an enemy, sends the current tentacle at it and
 * moves _currentTentacleIndex on. The blow itself fires nothing: a ShotTentacle calls back into
 * Spit when its attack feedback arrives, and there the bullet is made.
 */
using System.Numerics;
using Engine.Drawing;
using Engine.Worlds;
using Game.Battle.Players;
using Game.Battle.Stats;
using Game.Battle.Views;
using Game.Hero.Assembly;
using Game.Looks;
using Toolkit.LocalEvents;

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
}

/// <summary>The tentacles of its part strike one after another, each at an enemy of its own as long as there are enough.</summary>
public sealed class TentaclesSpell : AttackSpell<TentaclesSettings>
{
    private readonly List<ATentaclePart> _tentacles = [];
    private Timer _timer = null!;
    private int _currentTentacleIndex;

    /// <summary>Raised on the hero with every blow, once a frame.</summary>
    public LESDoEventSelector? OnShotEvent { get; set; }

    public override void SetUnitPart(UnitPart part)
    {
        base.SetUnitPart(part);
        // A new part replaces the old tentacles; one that isn't a TentaclesPart leaves the list
        // empty, and OnAttack then does nothing.
        _tentacles.Clear();
        if (part.SeparatePart is not TentaclesPart grown)
            return;
        foreach (ATentaclePart tentacle in grown.Tentacles)
        {
            tentacle.Init(this, part.Level);
            _tentacles.Add(tentacle);
        }
    }

    public override void PauseAttack() => Diactivate();

    public override void OnUpdate(float deltaTime)
    {
        _timer.Update(deltaTime);
        foreach (ATentaclePart tentacle in _tentacles)
            if (!tentacle.IsDestroyed)
                tentacle.DoUpdate(deltaTime);
    }

    /// <param name="direction">Where it flies if there is no target any more.</param>
    internal void Spit(Vector3 from, Vector3 direction, Entity? target)
    {
        StatsCurr stats = BulletStats(Settings.bulletSpeed, Settings.bulletSize, Settings.damage);
        Follow(Settings.originBullet, from, target, stats, Settings.maxDistance).direction = Flat(direction);
        Flash(from, 1.2f);
    }

    protected override void OnInit() => _timer = new Timer(Attack, 1);

    private void Attack()
    {
        if (!IsActive)
            return;
        // Has to come before the reset, which moves the index on. The turn is spent even if there
        // was no enemy to strike.
        OnAttack(GetTarget());
        _currentTentacleIndex = _timer.ResetInSalvo(
            _currentTentacleIndex,
            (_tentacles.Count, Settings.delayBetweenTriggerTentacle, Settings.cooldown)
        );
    }

    private Entity? GetTarget()
    {
        IReadOnlyList<NearTarget> enemies = Battle.nearestEnemies;
        // The index doubles as the rank of the enemy, and the last one takes the surplus: four
        // tentacles and two enemies give targets 0, 1, 1, 1.
        return enemies.Count > 0 ? enemies[Math.Min(_currentTentacleIndex, enemies.Count - 1)].Entity : null;
    }

    private void OnAttack(Entity? target)
    {
        // SetUnitPart can shorten the list without touching the index, so the index is checked
        // here before it is used.
        if (target is not { } enemy || _currentTentacleIndex >= _tentacles.Count)
            return;
        _tentacles[_currentTentacleIndex].AttackTarget(enemy);
        OnShotEvent?.DoEvent(SpellManager.PlayerAggregator, oneCallPerFrame: true);
    }
}

using System.Numerics;
using Engine.Scenes;
using Engine.Worlds;
using Game.Battle.Players;
using Game.Battle.Views;

namespace Game.Hero;

/// <summary>The hero in the scene, as the battle drives it.</summary>
public sealed class PlayerHero : Component
{
    /// <summary>What its parts do as battle time passes.</summary>
    public event Action<float>? SpellsUpdated;

    public PlayerSharedData PlayerSharedData { get; set; } = null!;
    public LookToTarget LookToTarget { get; } = new();
    public Entity Entity => PlayerSharedData.playerEntity;
    public Vector3 Position => Transform.Position;
    public bool IsAttacking { get; private set; }

    /// <summary>Without a view there is nothing to look at either.</summary>
    public void SetNearestEnemyEntity(Entity? enemy, IEntityView? enemyView = null)
    {
        (PlayerSharedData.nearestEnemy, PlayerSharedData.enemyView) = (enemy, enemyView);
        if (enemyView is null)
            LookToTarget.StopLook();
    }

    public void StartAttack() => IsAttacking = true;

    public void StopAttack() => IsAttacking = false;

    public void OnSpellUpdate(float deltaTime) => SpellsUpdated?.Invoke(deltaTime);
}

/*
 * Fires a salvo of rockets, one from each pod on the hero's muzzles. OnInit puts a pod on each
 * muzzle; a pod announces itself when it starts, and AddedMissle collects those that belong to
 * this launcher. The timer in RocketSpell then calls LaunchSpawn, which fires the pod at
 * CurrentMissleIndex, and RocketSpell moves that index on by the numbers in Salvo.
 */
using System.Numerics;
using Engine.Drawing;
using Engine.Scenes;
using Game.Battle.Players;
using Game.Battle.Providers;
using Game.Battle.Views;
using Game.Looks;
using Game.Looks.Sounds;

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

    /// <summary>What a rocket has besides its explosion.</summary>
    [Optional]
    public EntityComponentsProvider? componentsProvider;
}

/// <summary>
/// Left and right have the opposite numbers in LauncherSideType, so the two must be matched by name
/// and not by a cast.
/// </summary>
public enum RocketAttack
{
    LeftAttack = 0,
    RightAttack = 1,
}

/// <summary>The pods of its hero fire one after the other at the farthest enemy in sight.</summary>
public sealed class RocketLauncher : RocketSpell<RocketSettings>
{
    /// <summary>
    /// In the order in which the pods announced themselves, which is also the order of firing.
    /// </summary>
    private readonly List<RocketMissleLauncher> _missleLaunchers = [];

    protected override Effect Voice => Effect.ShotRocket;

    /// <summary>
    /// RocketSpell builds the explosion from this once, in its OnInit, but reads the bullet and the
    /// flight anew for each rocket.
    /// </summary>
    protected override RocketData Rocket =>
        new(
            Settings.originBullet,
            Settings.damage,
            Settings.radius,
            Settings.rocketFlyDuration,
            Settings.flyPower,
            Settings.componentsProvider
        );

    /// <summary>
    /// With two pods the launcher waits 0.25 after the first rocket and 1 after the second, then
    /// begins at pod 0 again.
    /// </summary>
    protected override (int Count, float Delay, float Cooldown) Salvo =>
        (_missleLaunchers.Count, Settings.delayBetweenRockets, Settings.cooldown);

    public override void Diactivate()
    {
        if (!IsActive)
            return;
        base.Diactivate();
        // The next activation starts at the first pod, so all have to look loaded again.
        foreach (RocketMissleLauncher pod in _missleLaunchers)
            pod.Show(true);
    }

    public override void OnPlayerDeath()
    {
        // Goes past this class's own Diactivate, which would show the pods as loaded just before
        // they vanish.
        base.Diactivate();
        foreach (RocketMissleLauncher pod in _missleLaunchers)
            pod.Object.ActiveSelf = false;
    }

    public override void OnReborn()
    {
        foreach (RocketMissleLauncher pod in _missleLaunchers)
            pod.Object.ActiveSelf = true;
    }

    public void AddedMissle(RocketMissleLauncher pod)
    {
        // Everybody's launchers hear of everybody's pods, even of those that were taken off in the same moment.
        if (_missleLaunchers.Contains(pod) || !Muzzles.Contains(pod.Transform))
            return;
        _missleLaunchers.Add(pod);
        pod.Object.ActiveSelf = true;
        pod.Show(true);
    }

    /// <summary>
    /// The event holds on to this launcher until WhenDisabled takes the handler off, so the two
    /// must stay a pair.
    /// </summary>
    protected override void WhenEnabled() => Gloomhold.Services.OnCreateMissle += AddedMissle;

    protected override void WhenDisabled() => Gloomhold.Services.OnCreateMissle -= AddedMissle;

    protected override void OnInit()
    {
        base.OnInit();
        for (int i = 0; i < Muzzles.Count; i++)
        {
            var side = (LauncherSideType)(i % 2);
            Muzzles[i].Object.Add<RocketMissleLauncher>(pod => (pod.SideType, pod.Body) = (side, Hero.Animator));
        }
    }

    protected override bool LaunchSpawn()
    {
        if (Battle.FindLastEnemy() is not { } enemy)
            return false;
        // An index without a pod fires nothing but still counts as a launch, so the salvo moves
        // on; only a missing enemy holds it where it is.
        if (CurrentMissleIndex < _missleLaunchers.Count)
            SpawnMissle(_missleLaunchers[CurrentMissleIndex], enemy);
        return true;
    }

    private void SpawnMissle(RocketMissleLauncher pod, NearTarget enemy)
    {
        UnitPart.Aggregator?.Invoke(pod.SideType == LauncherSideType.Left ? RocketAttack.LeftAttack : RocketAttack.RightAttack);
        pod.Show(false);
        Flash(pod.Transform.Position, 1.5f);
        Vector3 place = PlaceOf(enemy.Entity) ?? Center;
        Fire(pod.Transform.Position, place with { Y = Center.Y }, pod.Transform.Rotation, enemy.Entity);
    }
}

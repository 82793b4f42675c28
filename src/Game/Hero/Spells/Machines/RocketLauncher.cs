using System.Numerics;
using Engine.Drawing;
using Game.Battle.Views;
using Game.Hero.Assembly;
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
}

public enum RocketAttack
{
    LeftAttack = 0,
    RightAttack = 1,
}

/// <summary>Its pods fire one after the other at the farthest enemy in sight.</summary>
public sealed class RocketLauncher : RocketSpell<RocketSettings>
{
    private RocketMissleLauncher[] _missleLaunchers = [];

    protected override Effect Voice => Effect.ShotRocket;

    protected override RocketData Rocket =>
        new(Settings.originBullet, Settings.damage, Settings.radius, Settings.rocketFlyDuration, Settings.flyPower);

    protected override (int Count, float Delay, float Cooldown) Salvo =>
        (Muzzles.Count, Settings.delayBetweenRockets, Settings.cooldown);

    protected override void OnInit()
    {
        base.OnInit();
        _missleLaunchers =
        [
            .. Muzzles.Select(
                (muzzle, place) =>
                    muzzle.Object.Add<RocketMissleLauncher>(pod =>
                        (pod.SideType, pod.Body) = ((LauncherSideType)(place % 2), Hero.Animator)
                    )
            ),
        ];
    }

    protected override bool LaunchSpawn()
    {
        if (Battle.GetLastEnemy() is not { } enemy)
            return false;
        RocketMissleLauncher pod = _missleLaunchers[CurrentMissleIndex];
        UnitPart.Aggregator?.Invoke(pod.SideType == LauncherSideType.Left ? RocketAttack.LeftAttack : RocketAttack.RightAttack);
        pod.Empty();
        Vector3 start = pod.Transform.Position;
        Flash(start, 1.5f, Colour.FromRgb(Palette.Orange));
        Fire(start, enemy.Position with { Y = Center.Y });
        return true;
    }
}

using System.Numerics;
using Engine.Drawing;
using Engine.Scenes;
using Game.Battle.Stats;
using Game.Battle.Views;
using Game.Looks;

namespace Game.Hero.Spells.Guns;

public struct MinigunSettings()
{
    public IEntityView? originBullet;
    public float damage = 10;
    public float bulletSpeed = 100;
    public float maxDistance = 80;
    public float bulletSize = 2;

    /// <summary>Of each barrel.</summary>
    public float delayBetweenShot = 0.15f;
}

/// <summary>Every barrel fires for as long as there is somebody to hit.</summary>
public sealed class MinigunSpell : AttackSpell<MinigunSettings>
{
    private const float Wobble = 2.5f;

    private Timer[] _barrels = [];

    public override void OnUpdate(float deltaTime)
    {
        if (!IsActive)
            return;
        foreach (Timer barrel in _barrels)
            barrel.Update(deltaTime);
    }

    protected override void OnInit()
    {
        base.OnInit();
        _barrels = new Timer[Muzzles.Count];
        for (int i = 0; i < _barrels.Length; i++)
        {
            Transform muzzle = Muzzles[i];
            _barrels[i] = new Timer(() => Shot(muzzle), Settings.delayBetweenShot);
            // They take turns.
            _barrels[i].Update(Settings.delayBetweenShot * i / _barrels.Length);
        }
    }

    protected override void WhenStarted() => Gloomhold.Services.CallOnMinigunInit(this);

    private void Shot(Transform barrel)
    {
        StatsCurr stats = BulletStats(Settings.bulletSpeed, Settings.bulletSize, Settings.damage);
        Vector3 direction = Turn(AimFrom(barrel.Position), (Loop.Chance.NextSingle() * 2 - 1) * Wobble);
        Shoot(Settings.originBullet, barrel.Position, direction, stats, Settings.maxDistance);
        Flash(barrel.Position, 0.9f, Colour.FromRgb(Palette.Orange));
    }
}

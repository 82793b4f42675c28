using Engine.Drawing;
using Engine.Scenes;
using Game.Battle.Views;
using Game.Looks;

namespace Game.Hero.Spells.Guns;

/// <summary>A gun that is held out while there is somebody to shoot at, and fires in salvoes.</summary>
public abstract class GunSpell<TSettings> : AttackSpell<TSettings>
    where TSettings : struct
{
    private Timer _spawnTimer = null!;
    private int _currentBulletIndex;

    protected static readonly Colour MuzzleFlash = Colour.FromRgb(Palette.Sun);

    /// <summary>How many shots a salvo has, and the seconds between them and after them.</summary>
    protected abstract (int Count, float Delay, float Cooldown) Salvo { get; }

    public override void Activate()
    {
        if (IsActive)
            return;
        base.Activate();
        SpellManager.PlayerAggregator.Invoke(MainHeroEvents.DoSetHandsUp);
    }

    public override void Diactivate()
    {
        if (!IsActive)
            return;
        base.Diactivate();
        SpellManager.PlayerAggregator.Invoke(MainHeroEvents.DoSetHandsDown);
    }

    public override void OnUpdate(float deltaTime) => _spawnTimer.Update(deltaTime);

    protected override void OnInit()
    {
        base.OnInit();
        _spawnTimer = new Timer(SpawnMissles, 1);
    }

    /// <summary>From every muzzle at once, unless a gun does it otherwise.</summary>
    protected virtual void LaunchShot()
    {
        foreach (Transform muzzle in Muzzles)
            OnShot(muzzle);
    }

    protected abstract void OnShot(Transform spawnPoint);

    private void SpawnMissles()
    {
        if (!IsActive)
            return;
        _currentBulletIndex = _spawnTimer.ResetInSalvo(_currentBulletIndex, Salvo);
        LaunchShot();
    }
}

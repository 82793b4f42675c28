using Engine.Drawing;
using Engine.Scenes;
using Game.Hero.Assembly;
using Game.Hero.Spells.Beasts;
using Game.Looks;
using Toolkit.LocalEvents;

namespace Game.Hero.Spells.Guns;

/// <summary>A gun that is held out while there is somebody to shoot at, and fires in salvoes.</summary>
public abstract class GunSpell<TSettings> : AttackSpell<TSettings>
    where TSettings : struct
{
    private readonly List<ATentaclePart> _tentacles = [];
    private readonly List<Transform> _spawnPoints = [];
    private Timer _spawnTimer = null!;

    /// <summary>Raised on the hero when it shoots, once a frame.</summary>
    public LESDoEventSelector? OnShotEvent { get; set; }

    /// <summary>How many shots a salvo has, and the seconds between them and after them.</summary>
    protected abstract (int Count, float Delay, float Cooldown) Salvo { get; }

    /// <summary>Which shot of the salvo comes next.</summary>
    protected int CurrentBulletIndex { get; private set; }

    /// <summary>Those that hold its guns, if its part has grown any.</summary>
    protected IReadOnlyList<ATentaclePart> Tentacles => _tentacles;

    /// <summary>Where shots leave: in place of the hero's own limbs if there are any.</summary>
    protected IReadOnlyList<Transform> SpawnPoints => _spawnPoints.Count > 0 ? _spawnPoints : Muzzles;

    public override void SetUnitPart(UnitPart part)
    {
        base.SetUnitPart(part);
        _tentacles.Clear();
        _spawnPoints.Clear();
        if (part.SeparatePart is not TentaclesPart grown)
            return;
        foreach (ATentaclePart tentacle in grown.Tentacles)
        {
            tentacle.Init(this, part.Level);
            _tentacles.Add(tentacle);
            _spawnPoints.Add(tentacle.SubUnitPart?.CustomSpellAnchor ?? tentacle.SubPartAnchor);
        }
    }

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

    /// <summary>From the hero's own sub-parts, from now on.</summary>
    protected void TakeSpawnPoints(IReadOnlyList<SubUnitPart> subParts)
    {
        _spawnPoints.Clear();
        foreach (SubUnitPart subPart in subParts)
            _spawnPoints.Add(subPart.CustomSpellAnchor ?? subPart.Transform);
    }

    protected abstract void LaunchShot();

    protected void TellOfShot() => OnShotEvent?.DoEvent(SpellManager.PlayerAggregator, oneCallPerFrame: true);

    private void SpawnMissles()
    {
        if (!IsActive)
            return;
        int next = _spawnTimer.ResetInSalvo(CurrentBulletIndex, Salvo);
        LaunchShot();
        CurrentBulletIndex = next;
    }
}

using System.Numerics;
using Engine.Motion;
using Engine.Worlds;
using Game.Battle.Space;
using Game.Battle.Stats;
using Game.Looks.Things;

namespace Game.Hero.Spells.Machines;

public struct SpeakerSettings()
{
    /// <summary>Once, to each that a wave reaches.</summary>
    public float damage;
    public float cooldown = 1;

    /// <summary>How far a wave hurts at a scale of 1.</summary>
    public float radius;
    public float speed;

    /// <summary>How far a wave goes.</summary>
    public float lenght;
    public float minScale;
    public float maxScale;
    public int waveCount = 3;
    public float waveDelay = 0.2f;

    /// <summary>Only notes: all waves grow and slow down in one way.</summary>
    [Optional]
    public bool useAnimationCurve;

    [Optional]
    public Curve? ScaleByLifeTime;

    [Optional]
    public Curve? SpeedByLifeTime;
}

/// <summary>Series of waves that grow on their way. Those that are out go on when the hero stops.</summary>
public sealed class SpeakerWave : AttackSpell<SpeakerSettings>
{
    /// <summary>What is left of a wave behind each whom it has reached.</summary>
    private const float LeftBehind = 0.85f;

    private readonly List<SpeakerDamageWave> _waves = [];
    private readonly Stack<SpeakerDamageWave> _wavesPool = [];
    private Timer _spawnTimer = null!;
    private int _currentWaveIndex;

    public override void PauseAttack() => Diactivate();

    public override void OnUpdate(float deltaTime)
    {
        _spawnTimer.Update(deltaTime);
        foreach (SpeakerDamageWave wave in _waves)
            wave.OnUpdate(deltaTime);
    }

    /// <param name="reached">Those whom the wave had reached before. A large body is longer in it, and not hurt the more.</param>
    /// <param name="before">How many there were of them in all.</param>
    /// <returns>How many came to it.</returns>
    internal int MakeDamage(Vector3 at, float scale, Vector3 direction, EntitiesHashset reached, int before)
    {
        if (Battle.ecsPhysics is not { } physics)
            return 0;
        reached.Refresh(physics.OverlapCircle(Battle.GetLayers(), at, Settings.radius * scale), out HashSet<Entity> newcomers);
        foreach (Entity enemy in newcomers)
            Strike(enemy, Settings.damage * MathF.Pow(LeftBehind, before), DamageType.Physical, direction);
        return newcomers.Count;
    }

    internal void Forget(EntitiesHashset reached) => reached.Init(Battle.ecsWorld);

    internal void RetunToPool(SpeakerDamageWave wave) => _wavesPool.Push(wave);

    protected override void OnInit()
    {
        base.OnInit();
        _spawnTimer = new Timer(LaunchSpawn, 1);
    }

    private void LaunchSpawn()
    {
        if (!IsActive)
            return;
        _currentWaveIndex = _spawnTimer.ResetInSalvo(
            _currentWaveIndex,
            (Settings.waveCount, Settings.waveDelay, Settings.cooldown)
        );
        SpawnWave();
    }

    private void SpawnWave() => GetBullet().Activate(Center, Heading);

    private SpeakerDamageWave GetBullet() => _wavesPool.TryPop(out SpeakerDamageWave? idle) ? idle : CreateBullet();

    private SpeakerDamageWave CreateBullet()
    {
        var wave = new SpeakerDamageWave(this, AddProp("Sound wave").Add<SoundWave>());
        _waves.Add(wave);
        return wave;
    }
}

using System.Numerics;
using Engine.Scenes;
using Game.Battle.Stats;
using Game.Battle.Units;
using Game.Looks.Things;

namespace Game.Hero.Spells.Machines;

public struct SpeakerSettings()
{
    /// <summary>With every tick that somebody is in a wave.</summary>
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
}

/// <summary>Series of waves that grow on their way. Those that are out go on when the hero stops.</summary>
public sealed class SpeakerWave : AttackSpell<SpeakerSettings>
{
    private readonly List<SpeakerDamageWave> _wavesPool = [];
    private Timer _spawnTimer = null!;
    private int _currentWaveIndex;

    public override void OnUpdate(float deltaTime)
    {
        _spawnTimer.Update(deltaTime);
        foreach (SpeakerDamageWave wave in _wavesPool)
            wave.OnUpdate(deltaTime);
    }

    internal void MakeDamage(Vector3 at, float scale, Vector3 direction) =>
        Strike(at, Settings.radius * scale, Settings.damage, direction: direction);

    protected override void OnInit()
    {
        base.OnInit();
        _spawnTimer = new Timer(LaunchSpawn, 1);
    }

    private void LaunchSpawn()
    {
        if (!IsActive)
            return;
        bool isLast = _currentWaveIndex + 1 >= Settings.waveCount;
        _spawnTimer.Reset(isLast ? Settings.cooldown : Settings.waveDelay);
        _currentWaveIndex = isLast ? 0 : _currentWaveIndex + 1;
        GetWave().Activate(Center, Heading);
    }

    private SpeakerDamageWave GetWave()
    {
        if (_wavesPool.Find(wave => !wave.OnScene) is { } idle)
            return idle;
        var made = new SpeakerDamageWave(this, AddProp("Sound wave").Add<SoundWave>());
        _wavesPool.Add(made);
        return made;
    }
}

using System.Numerics;
using Engine.Drawing;
using Engine.Scenes;
using Game.Battle.Stats;
using Game.Looks;
using Game.Looks.Things;

namespace Game.Hero.Spells.Machines;

public struct JetpackSettings()
{
    public float damage = 10;
    public float tick = 0.1f;
    public float radius = 4;

    /// <summary>Of the flames, such as "FF9A2E".</summary>
    public Colour colour = Colour.FromRgb(Palette.Orange);

    public GroundFire fire;

    /// <summary>Only notes: the flames follow from the radius and the colour.</summary>
    [Optional]
    public bool ovverideFx;

    [Optional]
    public ParticleEffect? fx;
}

/// <summary>Burning ground below the hero. It hurts all the time; the ring shows while there is somebody to fight.</summary>
public sealed class JetpackArea : AttackSpell<JetpackSettings>
{
    private const float GrowTime = 0.5f;

    private GroundRing _visibleArea = null!;
    private Particles _fx = null!;
    private Timer _timer = null!;

    /// <summary>How much of the ring shows, how much did when it last began to grow or shrink, and how far it got since.</summary>
    private float _shown;
    private float _shownBefore;
    private float _change = 1;

    public override void Activate()
    {
        if (IsActive)
            return;
        base.Activate();
        _fx.Play();
        (_shownBefore, _change) = (_shown, 0);
    }

    public override void Diactivate()
    {
        if (!IsActive)
            return;
        base.Diactivate();
        (_shownBefore, _change) = (_shown, 0);
    }

    public override void OnZoneComplated() => Diactivate();

    public override void OnUpdate(float deltaTime)
    {
        _visibleArea.Transform.Position = Center + Vector3.UnitY * 0.1f;
        if (_change < 1)
            SetAreaFxRadius(deltaTime);
        _timer.Update(deltaTime);
    }

    protected override void OnInit()
    {
        _timer = new Timer(MakeDamage, Settings.tick);
        SceneObject area = AddProp("Burning ground");
        area.Transform.Position = Center;
        _visibleArea = area.Add<GroundRing>(ring => ring.Colour = Settings.colour);
        _fx = area.Add<Particles>(flames =>
            (flames.Effect, flames.PlaysOnActivation) = (Flames.Around(Settings.radius, Settings.colour, Settings.fire), false)
        );
    }

    /// <summary>It bursts open, and closes evenly; the flames die when it is closed.</summary>
    private void SetAreaFxRadius(float deltaTime)
    {
        _change = MathF.Min(_change + deltaTime / GrowTime, 1);
        float eased = IsActive ? 1 - (1 - _change) * (1 - _change) : _change;
        _shown = float.Lerp(_shownBefore, IsActive ? 1 : 0, eased);
        _visibleArea.Radius = Settings.radius * _shown;
        if (!IsActive && _change == 1)
            StopFX();
    }

    private void StopFX() => _fx.Stop();

    private void MakeDamage() => Strike(Center, Settings.radius, Settings.damage, DamageType.Fire);
}

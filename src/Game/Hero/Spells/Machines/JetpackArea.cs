using System.Numerics;
using Engine.Drawing;
using Engine.Scenes;
using Game.Battle.Stats;
using Game.Battle.Units;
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
}

/// <summary>Burning ground below the hero. It hurts all the time; the ring shows while there is somebody to fight.</summary>
public sealed class JetpackArea : AttackSpell<JetpackSettings>
{
    private const float GrowTime = 0.5f;

    private GroundRing _visibleArea = null!;
    private Particles _fx = null!;
    private Timer _timer = null!;
    private float _grown;

    public override void Activate()
    {
        base.Activate();
        if (!_fx.IsPlaying)
            _fx.Play();
    }

    public override void Diactivate()
    {
        base.Diactivate();
        _fx.Stop();
    }

    public override void OnUpdate(float deltaTime)
    {
        _grown = Math.Clamp(_grown + (IsActive ? deltaTime : -deltaTime) / GrowTime, 0, 1);
        _visibleArea.Transform.Position = Center + Vector3.UnitY * 0.1f;
        _visibleArea.Radius = Settings.radius * (1 - (1 - _grown) * (1 - _grown));
        _timer.Update(deltaTime);
    }

    protected override void OnInit()
    {
        _timer = new Timer(MakeDamage, Settings.tick);
        SceneObject area = AddProp("Burning ground");
        area.Transform.Position = Center;
        _visibleArea = area.Add<GroundRing>(ring => ring.Colour = Settings.colour);
        _fx = area.Add<Particles>(flames =>
            (flames.Effect, flames.PlaysOnActivation) = (Flames.Around(Settings.radius, Settings.colour), false)
        );
    }

    private void MakeDamage() => Strike(Center, Settings.radius, Settings.damage, DamageType.Fire);
}

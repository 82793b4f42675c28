using System.Numerics;
using Engine.Drawing;
using Engine.Scenes;
using Game.Battle.Lifecycle;
using Game.Battle.Shots;
using Game.Battle.Stats;
using Game.Battle.Units;
using Game.Battle.Views;
using Game.Looks;

namespace Game.Hero.Spells.Bones;

public struct SpiralHeadSettings()
{
    public float damage = 10;

    /// <summary>After all heads are back.</summary>
    public float cooldown = 1;
    public float returnSpeed = 100;

    /// <summary>How far from a head it hurts.</summary>
    public float radius = 2;
    public int headCount = 1;

    /// <summary>Radians by which each follows the one before it.</summary>
    public float offsetBetweenHeads = 0.35f;
    public float skullScale = 3;

    /// <summary>Of the way out.</summary>
    public float moveDuration = 5;

    /// <summary>Outwards.</summary>
    public float movingSpeed = 2;

    /// <summary>Radians a second around the hero.</summary>
    public float frequency = 10;
}

public enum SpiralAttack
{
    OnStartAttack = 0,
    OnEndAttack = 1,
}

/// <summary>A row of skulls leaves the hero on a spiral, biting all it passes, and flies home over everyone's heads.</summary>
public sealed class SpiralDamage : AttackSpell<SpiralHeadSettings>
{
    private const float BiteDelay = 0.1f;
    private const float GrowTime = 0.5f;
    private const float HomeHeight = 6;

    private readonly List<SceneObject> _heads = [];
    private Timer _biteTimer = null!;
    private Vector3 _start;
    private float _time;
    private State _state;

    private enum State
    {
        Resting,
        Launched,
        Returning,
    }

    public override void Diactivate()
    {
        base.Diactivate();
        if (_state != State.Resting)
            Rest();
    }

    public override void OnUpdate(float deltaTime)
    {
        _time += deltaTime;
        switch (_state)
        {
            case State.Resting when IsActive && _time >= Settings.cooldown:
                Launch();
                break;
            case State.Launched:
                Spiral();
                _biteTimer.Update(deltaTime);
                if (_time >= Settings.moveDuration)
                    _state = State.Returning;
                break;
            case State.Returning:
                Return(Settings.returnSpeed * deltaTime);
                break;
        }
    }

    protected override void OnInit()
    {
        _biteTimer = new Timer(Bite, BiteDelay);
        _time = Settings.cooldown;
        for (int i = 0; i < Settings.headCount; i++)
        {
            SceneObject head = AddProp("Skull");
            head.Add<Furnishing>(look => look.Model = new("flying-skull"));
            head.Add<Trail>(trail =>
                (trail.Colour, trail.Width, trail.Lifetime) = (Colour.FromRgb(Palette.Ghost, 0.7f), 0.6f, 0.3f)
            );
            head.ActiveSelf = false;
            _heads.Add(head);
        }
    }

    private void Launch()
    {
        (_state, _time, _start) = (State.Launched, 0, Center);
        Spiral();
        foreach (SceneObject head in _heads)
            head.ActiveSelf = true;
        UnitPart.Aggregator?.Invoke(SpiralAttack.OnStartAttack);
    }

    private void Spiral()
    {
        float scale = float.Lerp(1, Settings.skullScale, MathF.Min(_time / GrowTime, 1));
        for (int i = 0; i < _heads.Count; i++)
        {
            float angle = _time * Settings.frequency - i * Settings.offsetBetweenHeads;
            float far = 2 + _time * Settings.movingSpeed;
            var way = new Vector3(MathF.Sin(angle), 0, MathF.Cos(angle));
            _heads[i]
                .Transform.SetLocal(
                    _start + way * far + Vector3.UnitY * 1.5f,
                    Facing.Towards(new Vector3(way.Z, 0, -way.X)),
                    new Vector3(scale)
                );
        }
    }

    private void Bite()
    {
        foreach (SceneObject head in _heads)
            Strike(head.Transform.Position, Settings.radius, Settings.damage, direction: head.Transform.Forward);
    }

    private void Return(float step)
    {
        Vector3 home = Center + Vector3.UnitY * HomeHeight;
        bool areHome = true;
        foreach (SceneObject head in _heads)
        {
            Vector3 way = home - head.Transform.Position;
            float distance = way.Length();
            if (distance > 1)
                head.Transform.LocalRotation = Facing.Towards(way);
            head.Transform.Position = distance <= step ? home : head.Transform.Position + way * (step / distance);
            areHome &= distance <= step + 1;
        }
        if (areHome)
            Rest();
    }

    private void Rest()
    {
        (_state, _time) = (State.Resting, 0);
        foreach (SceneObject head in _heads)
            head.ActiveSelf = false;
        UnitPart.Aggregator?.Invoke(SpiralAttack.OnEndAttack);
    }
}

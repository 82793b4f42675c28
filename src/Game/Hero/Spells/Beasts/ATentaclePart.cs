using System.Numerics;
using Engine.Motion;
using Engine.Scenes;
using Engine.Worlds;
using Game.Battle.Places;
using Game.Battle.Views;
using Game.Hero.Assembly;
using Toolkit.LocalEvents;

namespace Game.Hero.Spells.Beasts;

/// <summary>
/// One of the tentacles that a part grows. Its spell tells it when to strike, and whom. What is seen of it belongs to the
/// hero's model and whips whenever it strikes.
/// </summary>
public abstract class ATentaclePart : Component
{
    private const string DirectionX = "directionX";
    private const string DirectionZ = "directionZ";
    private const string Attack = "attack";

    /// <summary>Only time passes: it tells when a blow lands.</summary>
    private static readonly BodyKind s_kind = new(
        static (_, _) => { },
        new Act(new Clip(Attack, 0.34f, static (_, _) => { }) { Moments = [new Moment(0.4f, nameof(SurvUnitFeedback.OnAttack))] })
        {
            Trigger = Attack,
        }
    );

    private Animator _animator = null!;
    private PlayerHero? _hero;

    /// <summary>Where something may sit on it; by default at its root.</summary>
    public Transform SubPartAnchor
    {
        get => field ?? Transform;
        set;
    }
    public SubUnitPart? SubUnitPart { get; private set; }

    /// <summary>It hears of its spell's shots.</summary>
    public bool UseLesEvents { get; set; }

    /// <summary>Its own.</summary>
    public LESAggregator? Aggregator { get; private set; }

    /// <summary>Whom it strikes next, or has struck.</summary>
    protected Entity? Target { get; set; }

    /// <summary>On the ground towards its target, or where that was last seen.</summary>
    protected Vector3 Direction { get; private set; }

    public abstract void Init(AAdditionalSpell spell, int level);

    public virtual void AttackTarget(Entity target)
    {
        Target = target;
        DoTentaclesAttack();
    }

    public virtual void SetSkin(int index) { }

    /// <summary>Every battle step, in battle time.</summary>
    public virtual void DoUpdate(float deltaTime)
    {
        UpdateAnimator(deltaTime);
        if (PlaceOfTarget() is not { } place)
            return;
        Direction = GetDirectionToTarget(place);
        SetTentaclesRotationLocal(Direction, Transform.Rotation);
    }

    /// <summary>For those who want to show off.</summary>
    public virtual void ShowFeedback() { }

    public virtual void DoTentaclesAttack()
    {
        _animator.SetTrigger(Attack);
        bool isRight = Vector3.Transform(Vector3.UnitZ, Transform.LocalRotation).X < 0;
        _hero?.Animator?.LashOut(isRight ? 0 : 1);
    }

    public void SetSubPart(SubUnitPart subPart) => SubUnitPart = subPart;

    protected void UpdateAnimator(float deltaTime) => _animator.Advance(deltaTime);

    protected override void WhenCreated()
    {
        _hero = Object.GetInParents<UnitPart>()?.Hero;
        Aggregator = Object.Get<LESAggregator>() ?? Object.Add<LESAggregator>();
        _animator = Object.Add<Animator>(animator => (animator.IsManual, animator.Kind) = (true, s_kind));
        _animator.Reached += _ => Aggregator.Invoke(SurvUnitFeedback.OnAttack);
    }

    private Vector3 GetDirectionToTarget(Vector3 place) => (place - Transform.Position) with { Y = 0 };

    private Vector3? PlaceOfTarget() =>
        Target is { } target
        && _hero is { PlayerSharedData: { IsInBattle: true, ecsWorld: var world } }
        && world.TryUnpack(target, out int enemy)
        && world.Pool<TRS>().Has(enemy)
            ? world.Pool<TRS>().Get(enemy).pos
            : null;

    private void SetTentaclesRotationLocal(Vector3 direction, Quaternion rotation)
    {
        Vector3 turned = Vector3.Transform(direction, rotation);
        float length = turned.Length();
        if (length <= 0)
            return;
        _animator.SetFloat(DirectionX, turned.X / length);
        _animator.SetFloat(DirectionZ, turned.Z / length);
    }
}

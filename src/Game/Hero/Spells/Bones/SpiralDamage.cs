/*
 * Runs a row of biting skulls through three phases: out on the spiral, home to the hero, and rest.
 * Launch starts a tween that moves the target row, and OnUpdate makes each head follow its point.
 * EndSpiral then opens the way for Return, and Rest sets the timer for the next Launch. The phase
 * lies in _isLaunch and _isReturn, where _isLaunch wins if both are set. Deactivating hides the
 * heads but leaves the phase alone, so a flight goes on unseen.
 */
using System.Numerics;
using Engine.Motion;
using Engine.Scenes;

namespace Game.Hero.Spells.Bones;

public struct SpiralHeadSettings()
{
    public float damage = 10;

    /// <summary>After all heads are back.</summary>
    public float cooldown = 1;
    public float returnSpeed = 100;

    /// <summary>How far from a head it hurts.</summary>
    public float radius = 2;

    /// <summary>Until the heads begin to shrink on their way out.</summary>
    public float delayBeforeReturn = 1;
    public int headCount = 1;

    /// <summary>How far apart they fly.</summary>
    public float offsetBetweenHeads = 0.35f;

    /// <summary>Until they part.</summary>
    [Optional]
    public float delayBetweenSpawnHeads = 0.1f;
    public float skullScale = 3;

    /// <summary>Of the way out.</summary>
    public float moveDuration = 5;

    /// <summary>Outwards.</summary>
    public float movingSpeed = 2;

    /// <summary>Turns a second.</summary>
    public float frequency = 10;

    /// <summary>How the way out is spread over its time; evenly if there is none.</summary>
    [Optional]
    public Curve? movingCurve;
}

public enum SpiralAttack
{
    OnStartAttack = 0,
    OnEndAttack = 1,
}

/// <summary>A row of skulls leaves the hero on a spiral, biting all it passes, and flies home over everyone's heads.</summary>
public sealed class SpiralDamage : AttackSpell<SpiralHeadSettings>
{
    private const float Height = 1.5f;
    private const float HomeHeight = 6;

    private readonly List<DamageHead> _heads = [];
    private DamageHeadTargetPoint _targetPoint = null!;
    private Timer _launchTimer = null!;
    private Timer _returnTimer = null!;
    private bool _isLaunch;
    /// <summary>
    /// Can be set while _isLaunch still is: the heads then shrink but stay on the spiral.
    /// </summary>
    private bool _isReturn;

    /// <summary>In battle time.</summary>
    internal Tweens Tweens { get; } = new();

    /// <summary>The middle of the spiral. At rest it goes with the hero.</summary>
    private Transform Middle => _targetPoint.Object.Parent!.Transform;

    public override void Activate()
    {
        if (IsActive)
            return;
        base.Activate();
        // A flight already under way is shown again instead of launching a second one over it.
        if (_isLaunch || _isReturn)
            ShowHeads(true);
        else
            Launch();
    }

    public override void Diactivate()
    {
        base.Diactivate();
        ShowHeads(false);
        // Rest raises this event too when the flight comes home, so listeners can get it twice for
        // one launch.
        UnitPart.Aggregator?.Invoke(SpiralAttack.OnEndAttack);
    }

    public override void OnPlayerDeath() => Diactivate();

    public override void OnZoneComplated() => Diactivate();

    public override void OnUpdate(float deltaTime)
    {
        // Goes first, so that the row has moved before the heads follow it.
        Tweens.Advance(deltaTime);
        // Bites in every phase, each at the place its head reached in the update before.
        foreach (DamageHead head in _heads)
            head.OnUpdate(deltaTime);
        if (_isLaunch)
        {
            _targetPoint.LookAt(Middle.Position);
            for (int i = 0; i < _heads.Count; i++)
                _heads[i].Follow(_targetPoint.TargetPoints[i].Position);
            _launchTimer.Update(deltaTime);
        }
        else if (_isReturn)
            Return(Settings.returnSpeed * deltaTime);
        else
        {
            // Moved at rest alone: the heads are children of the middle, and during a flight they
            // would be dragged along with the hero.
            Middle.Position = Center + Vector3.UnitY * Height;
            _returnTimer.Update(deltaTime);
        }
    }

    internal void Bite(Vector3 at, Vector3 direction) => StrikeOften(at, Settings.radius, Settings.damage, direction);

    protected override void OnInit()
    {
        SceneObject middle = AddProp("Spiral");
        middle.Transform.Position = Center + Vector3.UnitY * Height;
        _targetPoint = middle.AddChild("Row").Add<DamageHeadTargetPoint>();
        // Needs the same count as the loop below, since OnUpdate finds each head's point by the
        // head's index.
        _targetPoint.Init(this, Settings.headCount);
        for (int i = 0; i < Settings.headCount; i++)
        {
            DamageHead head = middle.AddChild("Head").Add<DamageHead>();
            head.Init(this);
            head.Show(false);
            _heads.Add(head);
        }
        _launchTimer = new Timer(StartReturn, 1);
        _returnTimer = new Timer(Launch, 1);
    }

    private void ShowHeads(bool show)
    {
        foreach (DamageHead head in _heads)
            head.Show(show);
    }

    private void Launch()
    {
        // The return timer can end after the spell was switched off; Activate then launches by
        // itself.
        if (!IsActive || _isLaunch)
            return;
        _isLaunch = true;
        ShowHeads(true);
        UnitPart.Aggregator?.Invoke(SpiralAttack.OnStartAttack);
        _targetPoint.OnShow(Settings.offsetBetweenHeads, Settings.delayBetweenSpawnHeads);
        Tween spiral = _targetPoint.Transform.Spiral(
            Vector3.UnitY,
            Settings.movingSpeed,
            Settings.frequency,
            depth: 0,
            Settings.moveDuration,
            Tweens
        );
        if (Settings.movingCurve is { } curve)
            spiral = spiral.With(curve);
        spiral.WhenDone(EndSpiral);
        // Starts the shrinking, not the way home. By default the heads shrink after 1 second and
        // leave the spiral when its 5 seconds are over.
        _launchTimer.Reset(Settings.delayBeforeReturn);
    }

    private void EndSpiral()
    {
        // From here on OnUpdate takes the branch that flies the heads home.
        _isLaunch = false;
        // They would hang in the air if their way out was shorter than the delay.
        if (!_isReturn)
            StartReturn();
    }

    private void StartReturn()
    {
        _isReturn = true;
        foreach (DamageHead head in _heads)
            head.ResetScale();
    }

    private void Return(float step)
    {
        Vector3 home = Center + Vector3.UnitY * HomeHeight;
        foreach (DamageHead head in _heads)
        {
            Vector3 way = home - head.Transform.Position;
            float distance = way.Length();
            // Within one step the head lands exactly on home. This prevents overshooting, and a
            // division by zero for a head that is already there.
            head.Follow(distance <= step ? home : head.Transform.Position + way * (step / distance));
        }
        // The last head decides for the whole row, so headCount must be at least 1; indexing an
        // empty list from its end throws.
        if (Vector3.Distance(_heads[^1].Transform.Position, home) <= 1)
            Rest();
    }

    private void Rest()
    {
        _isReturn = false;
        ShowHeads(false);
        // Row, points and heads all go back to the middle, so the next spiral starts from the hero
        // and not from where this one ended.
        _targetPoint.Transform.SetLocal(Vector3.Zero, Quaternion.Identity, Vector3.One);
        _targetPoint.OnReturn();
        foreach (DamageHead head in _heads)
            head.Transform.SetLocal(Vector3.Zero, Quaternion.Identity, Vector3.One);
        UnitPart.Aggregator?.Invoke(SpiralAttack.OnEndAttack);
        // The cooldown counts from the return, as OnUpdate advances this timer at rest alone.
        _returnTimer.Reset(Settings.cooldown);
    }
}

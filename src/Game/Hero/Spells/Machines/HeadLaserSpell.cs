/*
 * Sweeps a fire beam from one side of the hero's heading to the other, waits, and sweeps again.
 * OnUpdate drives it: while _isReloading is set it counts the delay down and tries StartAttack;
 * otherwise it turns the beam by the sweep's progress, strikes, draws, and calls EndAttack once
 * the progress is full. Hits are measured from Center, while the beam is drawn from the first of
 * the Mouths.
 */
using System.Numerics;
using Engine.Drawing;
using Engine.Worlds;
using Game.Battle.Lifecycle;
using Game.Battle.Space;
using Game.Battle.Stats;
using Game.Looks;
using Toolkit.Utils;

namespace Game.Hero.Spells.Machines;

public struct HeadLaserSettings()
{
    public float damage = 10;

    /// <summary>How wide it sweeps, in degrees.</summary>
    public float moveAngle = 90;
    public float moveDuration = 1;

    /// <summary>Between two sweeps.</summary>
    public float shotDelay = 1;
    public float laserWidth = 1;
    public float laserLength = 10;
}

/// <summary>A beam that sweeps across the nearest enemy and hits each it touches once, or again if they come back.</summary>
public sealed class HeadLaserSpell : AttackSpell<HeadLaserSettings>
{
    private readonly EntitiesHashset _damagedEntities = new();
    private Line _line = null!;
    private Line _core = null!;
    private float _shootCooldownTimeLeft;
    /// <summary>
    /// Progress of the sweep: 0 at its start, 1 or a little more at its end.
    /// </summary>
    private float _currShotAnimT;
    /// <summary>
    /// The heading when the sweep began. It stays fixed, so a hero who turns meanwhile doesn't bend
    /// the sweep.
    /// </summary>
    private Vector3 _aim;
    private bool _isReloading = true;

    /// <summary>A sweep that has begun is brought to its end.</summary>
    public override void PauseAttack() { }

    /// <summary>It goes on from there when the hero fights again.</summary>
    public override void Diactivate()
    {
        base.Diactivate();
        HideVisual();
    }

    /// <summary>
    /// Unlike Diactivate alone, which keeps the progress, death drops a sweep halfway: EndAttack
    /// sets a full delay before the next one.
    /// </summary>
    public override void OnPlayerDeath()
    {
        Diactivate();
        EndAttack();
    }

    public override void OnUpdate(float deltaTime)
    {
        if (!IsActive)
            return;
        if (_isReloading)
        {
            _shootCooldownTimeLeft -= deltaTime;
            // Without an enemy the time left stays at 0 or below, so each later step tries again
            // at once.
            if (_shootCooldownTimeLeft > 0 || !StartAttack())
                return;
        }
        _currShotAnimT += deltaTime / Settings.moveDuration;
        // With a moveAngle of 90, progress 0, 0.5 and 1 turn the aim by -45, 0 and 45 degrees; the
        // cap keeps a long last step from overshooting.
        Vector3 direction = Turn(_aim, (MathF.Min(_currShotAnimT, 1) - 0.5f) * Settings.moveAngle);
        DoDamage(direction);
        UpdateVisual(direction);
        if (_currShotAnimT >= 1)
            EndAttack();
    }

    protected override void OnInit()
    {
        base.OnInit();
        _line = AddProp("Beam").Add<Line>();
        (_line.Width, _line.Glow) = (Settings.laserWidth * 1.6f, 0.35f);
        _core = AddProp("Beam's core").Add<Line>();
        (_core.Colour, _core.Width, _core.Glow) = (Colour.White, Settings.laserWidth * 0.6f, 0.5f);
        // Needs both lines, as it clears their points; it also puts a full delay before the first
        // sweep.
        EndAttack();
    }

    private void EndAttack()
    {
        _isReloading = true;
        _shootCooldownTimeLeft = Settings.shotDelay;
        HideVisual();
    }

    private void HideVisual()
    {
        _line.Points.Clear();
        _core.Points.Clear();
        LookAt(null);
    }

    /// <summary>The head goes with its beam.</summary>
    private void LookAt(Vector3? place)
    {
        if (Hero.Model is not { } model)
            return;
        model.Animator.Gaze.Target = place;
        if (model.HeadAimings is not [var head, ..])
            return;
        if (place is { } aim)
            head.SetRotate(Facing.Towards((aim - Center) with { Y = 0 }));
        else
            head.Stop();
    }

    private bool StartAttack()
    {
        World world = Battle.ecsWorld;
        if (PlaceOf(Battle.nearestEnemy) is null || world.Pool<DestroyTag>().Has(Battle.nearestEnemy!.Value.Id))
            return false;
        (_aim, _line.Colour) = (Heading, Tone);
        _damagedEntities.Init(world);
        (_isReloading, _currShotAnimT) = (false, 0);
        return true;
    }

    private void DoDamage(Vector3 direction)
    {
        if (Battle.ecsPhysics is not { } physics)
            return;
        // The beam has a round end at the hero too.
        float back = Settings.laserWidth / 2;
        // With a width of 1 and a length of 10 the cast begins 0.5 ahead and runs 9.5, so it still
        // ends 10 from Center. A width of twice the length or more would leave nothing, hence the
        // tiny minimum.
        Vector3 start = Center + direction * back;
        HashSet<int> touched = physics.CircleCastLineAll(
            Battle.GetLayers(),
            start.ToVector2XZ(),
            direction.ToVector2XZ(),
            MathF.Max(Settings.laserLength - back, float.Epsilon),
            Settings.laserWidth
        );
        _damagedEntities.Refresh(touched, out HashSet<Entity> newcomers);
        foreach (Entity enemy in newcomers)
        {
            Strike(enemy, Settings.damage, DamageType.Fire);
            if (PlaceOf(enemy) is { } place)
                Flash(place + Vector3.UnitY * 2, 2);
        }
    }

    private void UpdateVisual(Vector3 direction)
    {
        Vector3 start = Mouths[0].Position;
        Vector3 end = (Center + direction * Settings.laserLength) with { Y = Center.Y + 1 };
        _line.Span(start, end);
        _core.Span(start, end);
        LookAt(end);
    }
}

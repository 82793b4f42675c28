/*
 * Sprays rounds of bubbles around the hero on a timer, with a froth effect that follows the hero.
 * Attack cuts the circle into equal sectors and picks a number of bubbles for each, and Blow rolls
 * the size, speed and life of one bubble and shoots it. Pausing is the same as switching off.
 * OnInit has to come first, as the other methods use the timer and the particles that it makes.
 */
using System.Numerics;
using Engine.Drawing;
using Engine.Motion;
using Game.Battle.Shots;
using Game.Battle.Stats;
using Game.Battle.Views;
using Game.Looks.Things;
using Toolkit.Utils;

namespace Game.Hero.Spells.Elements;

public struct BubbleSpellSettings()
{
    public IEntityView? originBullet;
    /// <summary>
    /// One is picked for each bubble, with equal chances if no value is repeated.
    /// </summary>
    public float[] sizes = [0.5f, 0.75f, 1, 1.25f];

    /// <summary>The circle is cut into so many equal pieces, each with bubbles of its own.</summary>
    public int spawnAreaCount = 7;

    /// <summary>From and to, in each piece.</summary>
    public Vector2 bubbleCountInAreaRange = new(1, 5);

    /// <summary>Of a bubble of size 1.</summary>
    public float damage = 10;

    /// <summary>Only a note: large bubbles always hurt more.</summary>
    [Optional]
    public bool affectDamageBySize = true;
    public Vector2 speedRange = new(25, 50);

    [Optional]
    public Curve? speedByLifetimeCurve;
    public float cooldown = 1;
    public Vector2 lifetimeRange = new(1, 2);

    /// <summary>Only a note: a bubble bursts at the first touch.</summary>
    [Optional]
    public float tick = 0.15f;
}

/// <summary>Sprays bubbles of all sizes to all sides.</summary>
public sealed class BubbleSpell : AttackSpell<BubbleSpellSettings>
{
    private Timer _timer = null!;
    private Particles _bubbleFx = null!;

    public override void Activate()
    {
        // Asked before the base call, so that a repeated Activate doesn't start the froth again.
        if (!IsActive)
            _bubbleFx.Play();
        base.Activate();
    }

    public override void PauseAttack() => Diactivate();

    public override void Diactivate()
    {
        base.Diactivate();
        _bubbleFx.Stop();
    }

    public override void OnUpdate(float deltaTime)
    {
        _bubbleFx.Transform.Position = Center;
        _timer.Update(deltaTime);
    }

    protected override void OnInit()
    {
        _timer = new Timer(Attack, 1);
        _bubbleFx = AddProp("Froth").Add<Particles>(froth => (froth.Effect, froth.PlaysOnActivation) = (Froth.Rising, false));
    }

    private void Attack()
    {
        if (!IsActive)
            return;
        float sector = 360f / Settings.spawnAreaCount;
        for (int i = 0; i < Settings.spawnAreaCount; i++)
        {
            // Next leaves out its upper end, hence the + 1: a range of (1, 5) gives 1 to 5
            // bubbles.
            int count = Loop.Chance.Next((int)Settings.bubbleCountInAreaRange.X, (int)Settings.bubbleCountInAreaRange.Y + 1);
            // Each bubble gets a random angle within its own piece: with 7 pieces, the one at i =
            // 2 covers about 102.9 to 154.3 degrees.
            for (int bubble = 0; bubble < count; bubble++)
                Blow((i + Loop.Chance.NextSingle()) * sector);
        }
        _timer.Reset(Settings.cooldown);
    }

    private void Blow(float angle)
    {
        float size = Settings.sizes.GetOneRandom();
        float speed = Settings.speedRange.RandomRange();
        float life = Settings.lifetimeRange.RandomRange();
        // Damage grows with size: 0.5 gives 5 and 1.25 gives 12.5 at a damage of 10.
        StatsCurr stats = BulletStats(speed, size, size * Settings.damage);
        Vector3 from = Center + Vector3.UnitY;
        // Held by reference, so that the curve and duration set below reach this very shot. The
        // range is speed times life: 40 for 1.5 seconds gives 60.
        ref SpawnPhysicsBulletEvent shot = ref Shoot(Settings.originBullet, from, Turn(Heading, angle), stats, speed * life);
        (shot.speedByLifetimeCurve, shot.animDuration) = (Settings.speedByLifetimeCurve, life);
    }
}

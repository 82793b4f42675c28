/*
 * Gives a hero who has learnt two matching skills an extra effect. PlayerPassiveSkills creates the
 * duo through Create and then calls DoUpdate each step and OnSpark for each spark, both only while
 * the hero lives. The base class plays the look and offers Strike, which raises an attack event
 * for each enemy in reach; the subclasses decide when to strike, or heal instead. Content supplies
 * the numbers, and the meaning of Rest depends on the kind.
 */
using System.Numerics;
using Engine.Drawing;
using Engine.Worlds;
using Game.Battle.Fighting;
using Game.Battle.Places;
using Game.Battle.Players;
using Game.Battle.Signals;
using Game.Battle.Space;
using Game.Battle.Stats;
using Game.Battle.Units;
using Game.Battle.Views;
using Game.Kinds;
using Game.Looks;
using Game.Looks.Things;

namespace Game.Hero.Skills;

/// <summary>
/// Each kind needs its arm in SkillDuo.Create, which throws for others.
/// </summary>
public enum SkillDuoKind
{
    Cannonball = 0,
    Porcupine = 1,
    SparkSoup = 2,
    Fireworks = 3,
}

/// <summary>Two skills that together do what neither does alone.</summary>
public sealed record SkillDuoContent(
    SkillDuoKind Kind,
    PassiveSkillType First,
    PassiveSkillType Second,
    string Name,
    string Text,
    float Percent,
    float Radius,
    float Rest
)
{
    /// <summary>None for a skill that has no part in it.</summary>
    public PassiveSkillType? PartnerOf(PassiveSkillType type) =>
        type == First ? Second
        : type == Second ? First
        : null;
}

/// <summary>What a hero has who learnt both. It lasts as long as the hero.</summary>
public abstract class SkillDuo(SkillDuoContent content, ParticleEffect look)
{
    /// <summary>Of a boss such a blow takes so much less.</summary>
    private const float BossShare = 0.05f;

    private readonly SkillLook _look = new(look);

    protected SkillDuoContent Content => content;

    internal static SkillDuo Create(SkillDuoContent content) =>
        content.Kind switch
        {
            SkillDuoKind.Cannonball => new Cannonball(content),
            SkillDuoKind.Porcupine => new Porcupine(content),
            SkillDuoKind.SparkSoup => new SparkSoup(content),
            SkillDuoKind.Fireworks => new Fireworks(content),
            _ => throw new ArgumentOutOfRangeException(nameof(content)),
        };

    /// <summary>Every battle step, in battle time.</summary>
    public virtual void DoUpdate(PlayerHero hero, float deltaTime) => _look.Show(hero, IsSeen(hero));

    /// <summary>
    /// Asked every step; true keeps the look playing as long as DoUpdate is called.
    /// </summary>
    protected virtual bool IsSeen(PlayerHero hero) => true;

    public virtual void OnSpark(PlayerHero hero) { }

    /// <summary>Hits everybody around.</summary>
    /// <param name="burst">Of this colour at each of them.</param>
    /// <returns>How many.</returns>
    protected int Strike(PlayerHero hero, Colour? burst = null)
    {
        PlayerSharedData battle = hero.PlayerSharedData;
        // Without a battle, its physics or its events nobody can be hit, and the caller gets 0.
        if (!battle.IsInBattle || battle.ecsPhysics is not { } physics || EcsEvents.Game is not { } events)
            return 0;
        World world = battle.ecsWorld;
        Pool<BossMarker> bosses = world.Pool<BossMarker>();
        int struck = 0;
        foreach (int victim in physics.OverlapCircle(PhysicsLayer.Enemy, hero.Position, content.Radius))
        {
            // The circle may name an entity that is no longer alive; it is neither hit nor
            // counted.
            if (!world.IsAlive(victim))
                continue;
            struck++;
            // With Percent 40 an ordinary enemy gets a share of 0.4, a boss 0.4 * 0.05 = 0.02.
            float share = content.Percent / 100 * (bosses.Has(victim) ? BossShare : 1);
            // Only announces the blow, so the returned count is of enemies aimed at, not of those
            // killed.
            events.New<AttackSingleTargetEvent>() = new AttackSingleTargetEvent
            {
                target = world.Pack(victim),
                atkData = new AttackData
                {
                    from = hero.Entity,
                    damageInPercents = DamageRule.Name(share),
                    deadAnimType = UnitDeadAnimPreset.Type.Directional,
                },
            };
            // Not every victim need have a position, hence the test before Get. The burst sits one
            // unit above it.
            if (burst is { } colour && world.Pool<TRS>().Has(victim))
                Bursts.Of(hero.Loop).Add(world.Pool<TRS>().Get(victim).pos + Vector3.UnitY, 4, colour);
        }
        return struck;
    }
}

/// <summary>A heavy hero at speed runs over whoever is in his way.</summary>
internal sealed class Cannonball(SkillDuoContent content) : SkillDuo(content, SkillLooks.Comet)
{
    /// <summary>
    /// Time left until the next blow; zero or less means ready.
    /// </summary>
    private float _rest;

    protected override bool IsSeen(PlayerHero hero) => hero.IsMove;

    public override void DoUpdate(PlayerHero hero, float deltaTime)
    {
        base.DoUpdate(hero, deltaTime);
        _rest -= deltaTime;
        // Strike stands last so that it runs only when rested and moving. If it hits nobody the
        // rest doesn't begin, and the next step tries again.
        if (_rest > 0 || !hero.IsMove || Strike(hero) == 0)
            return;
        _rest = Content.Rest;
        // Flattened to the ground, then one Radius ahead of the hero, where the crash is shown.
        Vector3 bump = hero.Position + (hero.Transform.Forward with { Y = 0 }) * Content.Radius;
        Bursts.Of(hero.Loop).Add(bump, Content.Radius * 0.8f, Colour.FromRgb(Palette.Orange));
    }
}

/// <summary>Quills burst out of whoever is bitten.</summary>
internal sealed class Porcupine(SkillDuoContent content) : SkillDuo(content, SkillLooks.Quills)
{
    /// <summary>
    /// Share of health at the step before, 1 being full.
    /// </summary>
    private float _health = 1;
    private float _rest;

    public override void DoUpdate(PlayerHero hero, float deltaTime)
    {
        base.DoUpdate(hero, deltaTime);
        _rest -= deltaTime;
        float before = _health;
        // Remembered even while resting, so a bite taken then doesn't set off a blow later. A fall
        // from 0.8 to 0.7 strikes only if the rest is over at that very step.
        _health = hero.HealthShare;
        if (_health >= before || _rest > 0)
            return;
        // Unlike Cannonball, the rest begins and the burst is shown even if nobody is in reach.
        _rest = Content.Rest;
        Strike(hero);
        Bursts.Of(hero.Loop).Add(hero.Position, Content.Radius, Colour.FromRgb(0xB46BF0), isHollow: true);
    }
}

/// <summary>Sparks are food.</summary>
internal sealed class SparkSoup(SkillDuoContent content) : SkillDuo(content, SkillLooks.Bubbles)
{
    /// <summary>
    /// Percent is the healing here: 2 heals by 0.02 for each spark. Radius and Rest play no part.
    /// </summary>
    public override void OnSpark(PlayerHero hero) => hero.Heal(Content.Percent / 100);
}

/// <summary>Every few sparks go off among the horde.</summary>
internal sealed class Fireworks(SkillDuoContent content) : SkillDuo(content, SkillLooks.Stars)
{
    private int _sparks;

    public override void OnSpark(PlayerHero hero)
    {
        // Rest counts sparks here, not time: with 10, nine sparks only add up and the tenth
        // strikes.
        if (++_sparks < Content.Rest)
            return;
        // The count starts over whether or not anybody was hit.
        _sparks = 0;
        Strike(hero, Colour.FromRgb(Palette.Sun));
    }
}

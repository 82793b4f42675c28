using System.Numerics;
using Engine.Motion;
using Engine.Scenes;
using Engine.Sculpting;
using Game.Kinds;
using Toolkit.LocalEvents;

namespace Game.Hero.Assembly;

/// <summary>How a part gets onto the body.</summary>
public enum SetupBodyPartType
{
    /// <summary>It takes the place of a limb, and moves as that one did.</summary>
    Reskin = 0,

    /// <summary>It is a thing of its own at a place on the body, see <see cref="IHeroSkin.TryGetSkinOverride"/>.</summary>
    Override = 1,
}

/// <param name="LocalRotation">In degrees.</param>
/// <param name="LocalScale">None: as it was made.</param>
public readonly record struct BodyPartCustomTransform(Vector3 LocalPosition, Vector3 LocalRotation, Vector3? LocalScale = null);

/// <summary>
/// A part as the hero wears it. Its object rides on a joint of the body, with the part's spell below it, and goes when the
/// part is taken off.
/// </summary>
public sealed class UnitPart : Component
{
    public PartType PartType { get; private set; }
    public int Level { get; private set; }

    public SetupBodyPartType SetupType { get; set; }

    /// <summary>Pictures and pedestals show one model, so a hero that is only looked at wears everything as a limb.</summary>
    public bool StandsAlone => SetupType == SetupBodyPartType.Override && Hero is { IsGamePlay: true };

    /// <summary>The sculpture that takes the place of the default limb.</summary>
    public ModelKey Model { get; set; }

    /// <summary>Where on that its shots are seen to leave, on the left if there are two; none: in general on its limb.</summary>
    public Vector3? Muzzle { get; set; }

    /// <summary>Where on the body it is; a part of the same limb takes its place.</summary>
    public string Limb => HeroFigure.SlotOf(Model);

    /// <summary>A small thing that comes along, below the joint that <see cref="SubPartParent"/> names.</summary>
    public SubUnitPart? SubPart { get; set; }
    public string SubPartParent { get; set; } = "";

    /// <summary>Where the part's spell stays; none: the spell goes its own way.</summary>
    public Transform? OverrideSpellAnchor { get; set; }

    /// <summary>The hero stands and runs as this part wants it.</summary>
    public bool OverrideAnimation { get; set; }
    public float OverrideIdleAnimationValue { get; set; } = PlayerHero.DefaultIdle;

    /// <summary>A <see cref="Gait"/>.</summary>
    public float OverrideRunAnimationValue { get; set; }

    /// <summary>Counts for parts that are things of their own.</summary>
    public BodyPartCustomTransform? CustomTransform { get; set; }

    /// <summary>It leaves the body soon after it was put on, and follows on its own.</summary>
    public bool IngnorePlayerParent { get; set; }

    /// <summary>None on a template.</summary>
    public PlayerHero? Hero { get; internal set; }
    public LESAggregator? Aggregator => Object.Get<LESAggregator>();
    public ASeparatePart? SeparatePart => Object.Get<ASeparatePart>();
    public UnparentUnitPart? UnparentUnitPart => Object.Get<UnparentUnitPart>();

    /// <summary>Its own, if it moves by itself.</summary>
    public Animator? Animator => Object.Get<Animator>();

    /// <summary>The joint it rides on.</summary>
    public string Bone =>
        Limb switch
        {
            "head" or "hat" => "head",
            "hands" => "handR",
            "legs" => "hips",
            "back" or "shoulders" => "back",
            "knees" => "footR",
            _ => "torso",
        };

    public void Init(PartType partType, int level) => (PartType, Level) = (partType, level);

    public void SetLevel(int level) => Level = level;

    public void SetPlayer(PlayerHero hero)
    {
        if (UnparentUnitPart is not { } follower)
            return;
        follower.SetPlayerHero(hero);
        TryOverridePlayerAnimation(hero);
    }

    /// <returns>False if it has no wishes.</returns>
    public bool TryOverridePlayerAnimation(PlayerHero hero)
    {
        if (!OverrideAnimation)
            return false;
        (hero.currentIdleValue, hero.currentRunValue) = (OverrideIdleAnimationValue, OverrideRunAnimationValue);
        hero.CheckAnimation();
        return true;
    }
}

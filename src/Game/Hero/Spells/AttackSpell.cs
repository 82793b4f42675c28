using System.Numerics;
using Engine.Drawing;
using Engine.Motion;
using Engine.Scenes;
using Engine.Worlds;
using Game.Battle.Places;
using Game.Battle.Players;
using Game.Battle.Shots;
using Game.Battle.Signals;
using Game.Battle.Stats;
using Game.Battle.Views;
using Game.Looks;
using Game.Looks.Sounds;
using Game.Looks.Things;

namespace Game.Hero.Spells;

/// <summary>A spell that hurts. It never touches a unit itself: it raises the events that the battle answers.</summary>
public abstract class AttackSpell<TSettings> : AAdditionalSpell
    where TSettings : struct
{
    /// <summary>What is fired closer together is one sound, or a salvo would drown the room.</summary>
    private const float ShotPause = 0.1f;

    private const int StrikesPerNumber = 4;

    private readonly List<SceneObject> _props = [];
    private uint _strikes;
    private double _lastHeard = double.MinValue;

    public override Type SettingsType => typeof(SpellSettings<TSettings>);

    /// <summary>The numbers of the part's level, as they are now.</summary>
    public TSettings Settings { get; protected set; } = new();

    /// <summary>The same as they came with the part.</summary>
    protected TSettings ReferenceSettings { get; private set; } = new();

    /// <summary>There is somebody to fight.</summary>
    protected bool IsActive { get; private set; }

    protected PlayerSharedData Battle => SpellManager.SharedData;
    protected PlayerHero Hero => SpellManager.Hero;
    protected static EventBus Events => EcsEvents.Game ?? throw new InvalidOperationException("No battle is on.");

    /// <summary>The ground below the hero.</summary>
    protected Vector3 Center => Hero.Position;

    /// <summary>Towards whom the hero fights; it may still be turning there.</summary>
    protected Vector3 Heading
    {
        get
        {
            Vector3 way = PlaceOf(Battle.nearestEnemy) is { } target ? Flat(target - Center) : default;
            return way == default ? Flat(SpellManager.Transform.Forward) : way;
        }
    }

    /// <summary>How its shots sound.</summary>
    protected virtual Effect Voice => Effect.ShotPop;

    /// <summary>Where its shots begin: at both hands, say.</summary>
    protected IReadOnlyList<Transform> Muzzles { get; private set; } = [];

    /// <summary>Where each of them is seen to leave.</summary>
    protected IReadOnlyList<Transform> Mouths { get; private set; } = [];

    public override void Activate() => IsActive = true;

    public override void Diactivate() => IsActive = false;

    protected override void OnSetSettings(ISpellSettings settings)
    {
        if (settings is SpellSettings<TSettings> own)
            Settings = ReferenceSettings = own.data;
    }

    protected override void OnInit()
    {
        Muzzles = UnitPart.Limb switch
        {
            "hands" => [AddMuzzle("handR", 0, 0.25f), AddMuzzle("handL", 0, 0.25f)],
            "knees" => [AddMuzzle("footR", 0, 0.2f), AddMuzzle("footL", 0, 0.2f)],
            "back" or "shoulders" => [AddMuzzle("back", -0.4f, 0.1f), AddMuzzle("back", 0.4f, 0.1f)],
            "head" or "hat" => [AddMuzzle("head", 0, 0.45f)],
            _ => [AddMuzzle("hips", 0, 0.3f)],
        };
        Mouths = UnitPart.Muzzle is { } place
            ? [.. Muzzles.Select((_, i) => AddMouth(place, isRight: i < Muzzles.Count - 1))]
            : Muzzles;
    }

    protected override void WhenDestroyed()
    {
        foreach (SceneObject prop in _props)
            prop.Destroy();
    }

    /// <summary>Something in the scene that lives as long as the spell, and goes its own way.</summary>
    protected SceneObject AddProp(string name)
    {
        SceneObject prop = Object.Scene!.Create(name);
        _props.Add(prop);
        return prop;
    }

    protected Vector3? PlaceOf(Entity? packed) =>
        packed is { } entity && Battle.ecsWorld.TryUnpack(entity, out int id) && Battle.ecsWorld.Pool<TRS>().Has(id)
            ? Battle.ecsWorld.Pool<TRS>().Get(id).pos
            : null;

    /// <summary>Straight ahead, at whoever is in the way. The answer is for whoever wants the shot otherwise.</summary>
    protected ref SpawnPhysicsBulletEvent Shoot(
        IEntityView? bullet,
        Vector3 from,
        Vector3 direction,
        in StatsCurr stats,
        float maxDistance,
        UnitDeadAnimPreset.Type deadType = UnitDeadAnimPreset.Type.None
    )
    {
        Sound(from);
        ref SpawnPhysicsBulletEvent shot = ref Events.New<SpawnPhysicsBulletEvent>();
        shot = new SpawnPhysicsBulletEvent
        {
            originBullet = bullet,
            startPoint = AtTrueSize(from),
            muzzle = MouthAt(from),
            direction = direction,
            stats = stats,
            maxDistance = maxDistance,
            targetDeadType = deadType,
            physicsLayer = Battle.GetLayers(),
            fromEntity = Battle.playerEntity,
            yPos = Center.Y,
        };
        return ref shot;
    }

    /// <summary>Where a place on the hero would be if he weren't drawn larger than he is: a shot must not begin beyond whom he touches.</summary>
    protected Vector3 AtTrueSize(Vector3 place) =>
        Center + (place - Center) * (HeroBuilderService.TrueScale / HeroBuilderService.BattleScale);

    protected static StatsCurr BulletStats(float speed, float size, float damage) =>
        new()
        {
            moveSpeed = speed,
            bodyRadius = size,
            damage = damage,
        };

    /// <summary>After somebody, wherever they go.</summary>
    protected ref SpawnAutoBulletEvent Follow(
        IEntityView? bullet,
        Vector3 from,
        Entity? target,
        in StatsCurr stats,
        float maxDistance
    )
    {
        Sound(from);
        ref SpawnAutoBulletEvent shot = ref Events.New<SpawnAutoBulletEvent>();
        shot = new SpawnAutoBulletEvent
        {
            originBullet = bullet,
            startPoint = AtTrueSize(from),
            muzzle = MouthAt(from),
            direction = PlaceOf(target) is { } place ? Flat(place - from) : Heading,
            target = target,
            stats = stats,
            maxDistance = maxDistance,
            fromEntity = Battle.playerEntity,
        };
        return ref shot;
    }

    /// <summary>Everyone within a circle.</summary>
    protected void Strike(
        Vector3 at,
        float radius,
        float damage,
        DamageType type = DamageType.Physical,
        Vector3? direction = null,
        bool showsDamage = true
    )
    {
        Events.New<AttackCircleEvent>() = new AttackCircleEvent
        {
            atkData = new AttackData
            {
                from = Battle.playerEntity,
                damageType = type,
                damage = damage,
                deadAnimType = type == DamageType.Fire ? UnitDeadAnimPreset.Type.None : UnitDeadAnimPreset.Type.Directional,
                customDmgDirection = direction,
                disableFloatingText = !showsDamage,
            },
            layer = Battle.GetLayers(),
            pos = at,
            radius = radius,
        };
    }

    /// <summary>One enemy, wherever he is.</summary>
    protected void Strike(Entity enemy, float damage, DamageType type, Vector3? direction = null) =>
        Events.New<AttackSingleTargetEvent>() = new AttackSingleTargetEvent
        {
            atkData = new AttackData
            {
                from = Battle.playerEntity,
                damageType = type,
                damage = damage,
                customDmgDirection = direction,
            },
            target = enemy,
        };

    /// <summary>For what strikes dozens of times a second: all its numbers together would hide the fight.</summary>
    protected void StrikeOften(Vector3 at, float radius, float damage, Vector3 direction) =>
        Strike(at, radius, damage, direction: direction, showsDamage: _strikes++ % StrikesPerNumber == 0);

    protected void Sound(Vector3 at)
    {
        if (Clock.Now - _lastHeard < ShotPause)
            return;
        _lastHeard = Clock.Now;
        Hero.Throw();
        Loop.TryGet<GameSounds>()?.PlayAt(Voice, at);
    }

    /// <summary>Of all that flares and trails. Whose side the hero is on shows only in the battle.</summary>
    protected internal Colour Tone => Colour.FromRgb(Hero.IsSteered ? Palette.Own : Palette.Danger);

    protected void Flash(Vector3 at, float radius) => Bursts.Of(Loop).Add(MouthAt(at), radius, Tone);

    /// <summary>For a place that is none of its muzzles: the same.</summary>
    protected Vector3 MouthAt(Vector3 muzzle)
    {
        for (int i = 0; i < Muzzles.Count; i++)
            if (Muzzles[i].Position == muzzle)
                return Mouths[i].Position;
        return muzzle;
    }

    /// <summary>
    /// Towards the enemy from a muzzle, which may be well beside the hero's middle: shots from both hands meet there.
    /// </summary>
    protected Vector3 AimFrom(Vector3 muzzle)
    {
        Vector3 ahead = Heading;
        Vector3 way = PlaceOf(Battle.nearestEnemy) is { } target ? Flat(target - AtTrueSize(muzzle)) : ahead;
        // Somebody between the muzzles is hit all the same; nobody is shot backwards.
        return Vector3.Dot(way, ahead) > 0.1f ? way : ahead;
    }

    /// <summary>Turns about the upward axis, by degrees.</summary>
    protected static Vector3 Turn(Vector3 direction, float angle) =>
        Vector3.Transform(direction, Quaternion.CreateFromAxisAngle(Vector3.UnitY, float.DegreesToRadians(angle)));

    /// <summary>The direction on the ground; none if it points straight up.</summary>
    protected static Vector3 Flat(Vector3 way)
    {
        way.Y = 0;
        return way.LengthSquared() > 1e-6f ? Vector3.Normalize(way) : default;
    }

    /// <param name="place">As it was sculpted, on the left.</param>
    private Transform AddMouth(Vector3 place, bool isRight)
    {
        string bone = UnitPart.Bone;
        if (!isRight && bone.EndsWith('R'))
            bone = bone[..^1] + "L";
        return AddJoint(bone, place with { X = isRight ? -place.X : place.X }).Transform;
    }

    private SceneObject AddJoint(string bone, Vector3? place = null)
    {
        // Below the spell it would turn with the part's own joint.
        SceneObject joint = SpellManager.Object.AddChild($"{UnitPart.PartType}, {bone}");
        joint.Add<BoneAnchor>(follow => (follow.Pose, follow.Bone, follow.Place) = (Hero.Model!.Animator.Pose, bone, place));
        _props.Add(joint);
        return joint;
    }

    private Transform AddMuzzle(string bone, float aside, float ahead)
    {
        SceneObject joint = AddJoint(bone);
        SceneObject muzzle = joint.AddChild("muzzle");
        muzzle.Transform.LocalPosition = new Vector3(aside, 0, ahead);
        return muzzle.Transform;
    }
}

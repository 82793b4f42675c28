/*
 * Measures what a hero's parts do to dummies in a running battle. The constructor builds the
 * battle's container, takes its world and pools, and makes the hero both as a scene object and as
 * an entity. PlaceDummies must come before Measure, which puts a part on, runs the game loop and
 * compares the dummies' summed health. The list of dummies ties the two together: Health sums over
 * it, and Measure fills it up again.
 */
using System.Numerics;
using Engine.Composition;
using Engine.Motion;
using Engine.Scenes;
using Engine.Sculpting;
using Engine.Worlds;
using Game.Battle.Lifecycle;
using Game.Battle.Navigation;
using Game.Battle.Places;
using Game.Battle.Players;
using Game.Battle.Running;
using Game.Battle.Space;
using Game.Battle.Stats;
using Game.Battle.Units;
using Game.Battle.Views;
using Game.Hero;
using Game.Hero.Assembly;
using Game.Hero.Catalogue;
using Game.Hero.Styles;
using Game.Kinds;

namespace Gallery;

/// <summary>A hero that stands still in a real battle, in front of dummies that never fall, and wears one part at a time.</summary>
internal sealed class ShootingRange
{
    /// <summary>
    /// Far more than a part should take away in one measurement, since a dummy that fell would
    /// spoil the sum. Near a million a float moves in steps of 0.0625.
    /// </summary>
    private const float DummyHealth = 1e6f;
    /// <summary>
    /// Seconds that pass uncounted after a part is put on, and again after it is taken off.
    /// </summary>
    private const float WarmUp = 2;

    /// <summary>They are meant for crowds, and so measured against three.</summary>
    private static readonly HashSet<string> s_areaSpells =
    [
        "BonesAttack",
        "BubbleSpell",
        "ElectroGunSpell",
        "FlyingHands",
        "HeadLaserSpell",
        "JetpackArea",
        "RocketLauncher",
        "ScytheSpell",
        "SpeakerWave",
        "SpiderSpell",
        "SpiralDamage",
        "SpiralShotSpell",
        "TailAttackSpell",
    ];

    private readonly GameLoop _loop;
    private readonly Pool<StatsCurr> _stats;
    private readonly List<int> _dummies = [];

    public ShootingRange(GameLoop loop, Scene scene, IReadOnlyList<ModelKey> body)
    {
        _loop = loop;
        // Tweens that the loop already has are kept, so a range can be opened on a loop in use.
        if (loop.TryGet<Tweens>() is null)
            Tweens.Install(loop);
        StylesContent.Of(loop);
        Battle = new Container(scene);
        // The order is fixed: services are bound first, then the container is built, and only then
        // can the world and the rest be resolved.
        BattleServices.Bind(Battle, scene, Gamemode.Floors);
        Battle.Build();
        World = Battle.Resolve<World>();
        _stats = World.Pool<StatsCurr>();
        var bounds = Battle.Resolve<LevelBoundsService>();
        bounds.SetReferenceSettings(new ArenaSpawnSettings { bounds = new Bounds(default, new Vector3(25)) });
        bounds.RefreshBounds();

        Hero = scene.Create("Hero").Add<PlayerHero>();
        Hero.IsGamePlay = true;
        Hero.Init(PartsContent.Of(loop));
        Hero.SetSkin(MainHeroProvider.TemplateOf("Marksman", body), HeroBuilderService.BattleScale);
        int player = Add(default, new StatsBase { hp = 1e6f, bodyRadius = 2 });
        World.Pool<Ref<Transform>>().Add(player).value = Hero.Transform;
        World.Pool<PlayerMarker>().Add(player).playerHero = Hero;
        World.Pool<PlayerDetectTargets>().Add(player) = new() { detectRadius = 30, maxTargetDiffByY = 5 };
        // The same layer that PlaceDummies gives the dummies' bodies; with another one the hero's
        // attacks would not be meant for them.
        World.Pool<DefaultAttackLayer>().Add(player).value = PhysicsLayer.Enemy;
        var heroes = Battle.Resolve<HeroBuilderService>();
        heroes.ForceSetActiveHero(new HeroBuilder(heroes, Hero));
        Hero.PlayerSharedData.ecsPhysics = Battle.Resolve<EcsPhysics>();
        Hero.SetPackedEntity(World, World.Pack(player));
    }

    public Container Battle { get; }
    public World World { get; }
    public PlayerHero Hero { get; }

    /// <summary>Every part that hurts somebody.</summary>
    public static IEnumerable<PartType> Weapons(IBodyPartsDB parts) =>
        Enum.GetValues<PartType>()
            .Where(part =>
                parts.TryGetItem(part, 0, out ItemData item)
                && item.spellSettings.spell?.Value is { } spell
                && spell.SettingsType?.GetGenericArguments()[0].GetField("damage") is not null
            );

    /// <summary>What a part of that level should make in a second: what the player is told.</summary>
    public static float Goal(PartType part, int level, IBodyPartsDB parts) =>
        parts.TryGetItem(part, level, out ItemData item) ? item.AdditionalDamageValue : 0;

    /// <summary>
    /// Spells are matched by the name of their class, so renaming one means changing the set above
    /// too. A part that is found must have a spell, as those from Weapons do; one that is not found
    /// gets a single dummy.
    /// </summary>
    public static int DummiesFor(PartType part, IBodyPartsDB parts) =>
        parts.TryGetItem(part, 0, out ItemData item) && s_areaSpells.Contains(item.spellSettings.spell!.Value!.GetType().Name)
            ? 3
            : 1;

    /// <summary>All at about one distance, as a crowd that closes in.</summary>
    public void PlaceDummies(int count, Func<int, IEntityView?>? view = null)
    {
        // The old dummies are merely asked to go, but the list forgets them at once, so Health
        // counts the new ones alone.
        foreach (int old in _dummies)
            World.Pool<DestroyRequest>().GetOrAdd(old);
        _dummies.Clear();
        for (int i = 0; i < count; i++)
        {
            // Integer division and the alternating sign fan them out from the middle: 0, -0.75,
            // 0.75, -1.5, 1.5 radians for the first five, ten units from the hero.
            float angle = (i + 1) / 2 * (i % 2 == 0 ? 1 : -1) * 0.75f;
            int dummy = Add(
                new Vector3(MathF.Sin(angle), 0, MathF.Cos(angle)) * 10,
                new StatsBase { hp = DummyHealth, bodyRadius = 1.5f }
            );
            World.Pool<UnitMarker>().Add(dummy);
            SceneObject body = Hero.Object.Scene!.Create("Dummy");
            // A plain view on the new object steps in when the caller gives no view or the call
            // returns null. The next line reads the transform back from here, so the view must be
            // stored first.
            World.Pool<Ref<IEntityView>>().Add(dummy).value = view?.Invoke(dummy) ?? body.Add<EntityView>();
            World.Pool<Ref<Transform>>().Add(dummy).value = World.Pool<Ref<IEntityView>>().Get(dummy).value!.transform;
            Battle
                .Resolve<UnitPhysicsAspect>()
                .ApplyTo(dummy, new Vector2(1.5f), NavOccupationLayer.Unit, NavIgnoreLayer.Unit, PhysicsLayer.Enemy);
            _dummies.Add(dummy);
        }
    }

    /// <summary>What the part costs all dummies together in a second.</summary>
    public float Measure(PartType part, int level, float seconds)
    {
        // The part works for the warm-up before health is first read, so getting started does not
        // count. Losing 3000 in 10 seconds gives 300. The seconds must be above zero, or the
        // division has no meaning.
        Hero.SetBodyPart(part, level);
        Run(WarmUp);
        float before = Health();
        Run(seconds);
        float lost = before - Health();
        Hero.SwitchDefault(part);
        // What the part has left behind may still do harm for a while, so health is restored after
        // this and the next measurement starts from full dummies.
        Run(WarmUp);
        foreach (int dummy in _dummies)
            _stats.Get(dummy).hp = DummyHealth;
        return lost / seconds;
    }

    public void Run(float seconds)
    {
        // Rounded, because a quotient that came out as 99.99 would lose a step if it were cut.
        // Less than half a step runs nothing.
        int steps = (int)MathF.Round(seconds / _loop.Clock.FixedDelta);
        for (int i = 0; i < steps; i++)
            _loop.RunFrame(_loop.Clock.FixedDelta);
    }

    private float Health() => _dummies.Sum(dummy => _stats.Get(dummy).hp);

    /// <summary>
    /// Makes what hero and dummies have in common, a place and stats; the callers add the rest to
    /// the entity it returns.
    /// </summary>
    private int Add(Vector3 at, StatsBase stats)
    {
        int entity = World.Create();
        World.Pool<TRS>().Add(entity) = TRSExtentions.DEFAULT_TRS with { pos = at };
        Battle.Resolve<StatsAspect>().ApplyTo(entity, ref stats);
        return entity;
    }
}

/*
 * Opens a battle, sets its bounds, hero and interface, and leaves an Arena component in the scene
 * to keep the fight going. The entries of All go through Open and may then use Call or Attack to
 * stage something particular. From then on EveryStep heals the hero, replaces missing enemies and
 * shoots, while EveryFrame turns pressed keys into enemies or attacks. Both depend on SetUp, which
 * fills in the battle, the attacks and the filter of units.
 */
using System.Collections;
using System.Numerics;
using Engine.Composition;
using Engine.Drawing;
using Engine.Input;
using Engine.Interface;
using Engine.Scenes;
using Engine.Worlds;
using Game.Battle.Navigation;
using Game.Battle.Players;
using Game.Battle.Space;
using Game.Battle.Spawning;
using Game.Battle.Stats;
using Game.Battle.Templates;
using Game.Battle.Units;
using Game.Kinds;
using Game.Looks;
using Game.Start;
using Toolkit.Windows;

namespace Gallery.Exhibits;

/// <summary>
/// A floor to fight on. Digits bring enemies, letters are attacks, WASD steers; the hero shoots at whoever is nearest.
/// </summary>
internal sealed class Arena : Component
{
    private const float Half = 42;
    private const float Health = 1e5f;
    private const string Creatures = "creatures/";

    /// <summary>
    /// The order matters. EveryStep draws from the first eight, and the digits 1 to 9 and 0 pick
    /// the first ten. The list must also stand above All, whose initializer reads it, since static
    /// fields are set from top to bottom.
    /// </summary>
    private static readonly string[] s_enemies =
    [
        "biter",
        "spitter",
        "bloater",
        "beetle",
        "jelly",
        "bat",
        "ram",
        "mushroom",
        "toad-king",
        "crab",
        "keeper",
        "egg",
    ];

    /// <summary>
    /// Numbers after the set-up are the seconds at which pictures are taken. The kills are shown in
    /// eight of them, 0.08 apart, from 1.15 to 1.71.
    /// </summary>
    public static readonly Exhibit[] All =
    [
        new("arena", room => Open(room, 8), 2),
        new("arena/fight", room => Open(room, 60), 2, 4, 4.1f, 7) { Width = 1200, Height = 1200 },
        new(
            "arena/kills",
            room => Open(room, 0).Call("biter", "spitter", "bloater", "jelly", "bat", "ram"),
            [.. Enumerable.Range(0, 8).Select(i => 1.15f + i * 0.08f)]
        ),
        new("arena/attacks", ShowAttacks, 0.9f, 1.3f, 1.8f),
        new("arena/unseen", ShowUnseen, 1.5f),
        new("arena/bosses", room => Open(room, 0).Call("toad-king", "crab"), 1.6f, 2.4f, 4, 5) { Width = 1200, Height = 1200 },
        .. s_enemies.Select(enemy => new Exhibit(
            $"arena/{enemy}",
            room => Open(room, 0, isPeaceful: true).Call(enemy, enemy, enemy),
            1.5f,
            2.5f,
            3,
            3.5f,
            4
        )),
    ];

    /// <summary>
    /// A fixed seed gives the same sequence of places for enemies in each run, so pictures can be
    /// compared.
    /// </summary>
    private readonly Random _chance = new(5);
    private HeroAttacks _attacks = null!;
    private Filter _units = null!;
    private bool _isPeaceful;
    private int _wanted;
    /// <summary>
    /// Counts only the enemies that EveryStep brings, so those called by name or by key don't shift
    /// its sequence.
    /// </summary>
    private int _called;

    public Container Battle { get; private set; } = null!;
    public World World => Battle.Resolve<World>();
    public int Hero { get; private set; }

    /// <param name="enemies">So many ordinary ones are always about.</param>
    /// <param name="isPeaceful">The hero lets them do their worst.</param>
    public static Arena Open(Room room, int enemies, bool isPeaceful = false)
    {
        Container battle = BattleExhibits.OpenBattle(room, Gamemode.Floors);
        room.Visuals.Atmosphere = Atmosphere.Dungeon;
        room.AddFloor(Half * 1.7f, 0x7A6BC4);
        room.Look(new Vector3(0, 62, 42), new Vector3(0, 0, 2), 42);
        var bounds = new Bounds(Vector3.Zero, new Vector3(Half));
        battle.Resolve<LevelBoundsService>().SetReferenceSettings(new ArenaSpawnSettings { bounds = bounds });
        battle.Resolve<LevelBoundsService>().RefreshBounds();
        battle.Resolve<NavObstacleAspect>().ApplyTo(battle.Resolve<World>().Create(), bounds, height: 0, inverse: true);
        int hero = BattleHero.Add(room, battle, Vector3.Zero);
        // The screen is created only if none is registered yet, so an existing one isn't doubled.
        if (!UIEvents.TryGetUIManager<GameScreen>(out _))
            InterfaceRoots.Game.Create(room.Scene);
        room.Scene.AddCanvas("Stick").Add<UIProvider>(stick => stick.Joystick = battle.Resolve<Joystick>());
        // Callers use Call on the returned arena at once, so the callback has to set the battle
        // before that.
        return room
            .Scene.Create("Arena")
            .Add<Arena>(arena =>
            {
                arena._isPeaceful = isPeaceful;
                arena.SetUp(battle, hero, enemies);
            });
    }

    /// <summary>The last one is somewhere else, and the hero is shown where.</summary>
    private static void ShowUnseen(Room room)
    {
        Open(room, 0, isPeaceful: true).Call("spitter");
        // Comes after Open, which points the camera itself, and so replaces that view with a
        // closer one.
        room.Look(new Vector3(0, 40, 20), new Vector3(0, 0, 2), 30);
    }

    /// <summary>Lightning, a bubble that hurts and a leap.</summary>
    private static void ShowAttacks(Room room)
    {
        Arena arena = Open(room, 0, isPeaceful: true);
        arena.Call("beetle", "beetle", "beetle");
        room.Scene.Create("Attacks").StartRoutine(Steps());
        IEnumerator Steps()
        {
            // The first two attacks come at 0.6 and the third at 1.1, so the picture at 0.9 shows
            // the former and those at 1.3 and 1.8 follow the latter.
            yield return new WaitSeconds(0.6f);
            arena.Attack('L');
            arena.Attack('V');
            yield return new WaitSeconds(0.5f);
            arena.Attack('J');
        }
    }

    public void Attack(char key) => _attacks.Do(key);

    public void Call(params string[] names)
    {
        foreach (string name in names)
            Call(name);
    }

    protected override void EveryStep()
    {
        // The show goes on whatever happens to its star.
        Battle.Resolve<StatsAspect>().Curr.Get(Hero).hp = Health;
        // The gap is counted once: with 60 wanted and 55 there, five calls follow. A creature that
        // can't be created is therefore not tried endlessly within one step, and the next step
        // counts anew.
        for (int missing = _wanted - _units.Count; missing > 0; missing--)
            Call(s_enemies[_called++ % 8]);
        if (!_isPeaceful)
            _attacks.ShootNearest();
    }

    protected override void EveryFrame()
    {
        foreach (InputEvent happened in Loop.GetOrCreate<InputState>().Events)
        {
            // Codes longer than one character are skipped, so key[0] below is the whole key.
            if (happened is not { Kind: InputKind.KeyDown, Code: { Length: 1 } key })
                continue;
            if (char.IsDigit(key[0]))
                Call(s_enemies[(key[0] - '1' + 10) % 10]);
            else
                _attacks.Do(key[0]);
        }
    }

    private void SetUp(Container battle, int hero, int enemies)
    {
        (Battle, Hero, _wanted) = (battle, hero, enemies);
        var stats = battle.Resolve<StatsAspect>();
        // A changed copy of the hero's base stats, which takes effect through ApplyTo.
        StatsBase tough = stats.Base.Get(hero) with { hp = Health };
        stats.ApplyTo(hero, ref tough);
        _attacks = new HeroAttacks(battle, hero);
        // World is resolved through Battle, so this works only after the assignment at the top.
        _units = World.Filter<UnitMarker>().Build();
    }

    private void Call(string name)
    {
        float angle = _chance.NextSingle() * MathF.Tau;
        // Lands on a ring around the middle, 0.6 to 0.95 of Half away, which is 25.2 to 39.9.
        // Enemies thus never appear right on top of a hero who stands at the start.
        Vector3 at = new Vector3(MathF.Sin(angle), 0, MathF.Cos(angle)) * (Half * (0.6f + 0.35f * _chance.NextSingle()));
        Battle
            .Resolve<UnitFactory>()
            .TryCreate(
                Battle.Resolve<EntityTemplates>().Get(Creatures + name),
                at,
                Quaternion.Identity,
                new UnitSetupSettings { flags = name is "toad-king" or "crab" ? UnitFlags.Boss : UnitFlags.None }
            );
    }
}

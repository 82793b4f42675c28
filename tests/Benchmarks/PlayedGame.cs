using System.Numerics;
using Engine.Composition;
using Engine.Driving;
using Engine.Input;
using Engine.Storage;
using Engine.Worlds;
using Game.Battle.Loot;
using Game.Battle.Places;
using Game.Battle.Players;
using Game.Battle.Running;
using Game.Battle.Spawning;
using Game.Battle.Stats;
using Game.Battle.Templates;
using Game.Battle.Units;
using Game.Menu.Arena;
using Game.Profile.Saves;
using Game.Shell.Phases;
using Game.Start;
using Toolkit.Events;

namespace Benchmarks;

/// <summary>The real game, brought to where something is worth measuring.</summary>
internal static class PlayedGame
{
    private const int CrowdedFloor = 12;
    private static readonly string[] s_enemies = ["biter", "spitter", "bloater", "beetle", "jelly", "bat", "ram", "mushroom"];

    private static readonly string[] s_horde = ["bat", "bat", "bat", "biter", "bat", "biter", "bat", "jelly"];

    private static Container Battle => ((ABattleSceneModule)DataPhaseMediator.Instance.Module!).ModuleDiContainer;

    /// <summary>Tells later how the battle goes that is on now.</summary>
    public static Func<string> WatchBattle()
    {
        BattleHold hold = Battle.Resolve<BattleHold>();
        Filter living = Battle.Resolve<World>().Filter<UnitMarker>().Build();
        return () => hold.IsHeld ? "IT STOOD STILL" : $"{living.Count} alive";
    }

    /// <summary>In the middle of a fight that nobody can win.</summary>
    public static GameRun StartFight(Vector2 screen, Action<GameRun>? afterFrame = null)
    {
        GameRun game = Start(screen, afterFrame);
        DataPhaseMediator.Instance.SurvivorDataSaved.Heroes.SetNextFloorIndex(CrowdedFloor - 1, affectAllHeroes: true);
        Play(game, afterFrame, "tap FIGHT!", "wait GameFloors 10", "run 1", "stick 0 1 3", "run 3");
        MakeFightLast();
        return game;
    }

    /// <summary>In the arena, with so many monsters round a hero who never falls.</summary>
    public static GameRun StartHorde(Vector2 screen, int monsters)
    {
        GameRun game = Start(screen);
        EventAggregator.Invoke(new ArenaRun());
        Play(game, "wait GameSurvivor 10", "run 2", "stick 0 1 1");
        var world = Battle.Resolve<World>();
        foreach (int hero in world.Filter<PlayerMarker>().Build())
        {
            AddCrowd(monsters, world.Pool<TRS>().Get(hero).pos, s_horde, 75);
            // A level would stop the battle for its choice, and nothing would be left to measure.
            world.Pool<CollectablesCollector>().Remove(hero);
        }
        MakeFightLast();
        Play(game, "run 3");
        return game;
    }

    /// <summary>Enemies fall as they do, and others come in their place; the hero never does.</summary>
    public static void KeepFighting(int enemies)
    {
        var world = Battle.Resolve<World>();
        Vector3 place = default;
        foreach (int hero in world.Filter<PlayerMarker>().Build())
        {
            world.Pool<StatsCurr>().Get(hero).hp = 1e6f;
            place = world.Pool<TRS>().Get(hero).pos;
        }
        int missing = enemies - world.Filter<UnitMarker>().Build().Count;
        if (missing > 0)
            AddCrowd(missing, place);
    }

    /// <summary>Puts so many enemies around the hero.</summary>
    public static void AddCrowd(int count, Vector3 around) => AddCrowd(count, around, s_enemies, 35);

    private static void AddCrowd(int count, Vector3 around, string[] kinds, float radius)
    {
        var chance = new Random(count);
        for (int i = 0; i < count; i++)
        {
            (float x, float z) = MathF.SinCos(chance.NextSingle() * MathF.Tau);
            Battle
                .Resolve<UnitFactory>()
                .TryCreate(
                    Battle.Resolve<EntityTemplates>().Get($"creatures/{kinds[i % kinds.Length]}"),
                    around + new Vector3(x, 0, z) * radius * MathF.Sqrt(chance.NextSingle()),
                    Quaternion.Identity,
                    new UnitSetupSettings()
                );
        }
    }

    /// <param name="record">The file of a player to go on with; without one it is a new player.</param>
    public static GameRun Start(Vector2 screen, Action<GameRun>? afterFrame = null, string? record = null)
    {
        string folder = Directory.CreateTempSubdirectory("gloomhold-").FullName;
        if (record is not null)
            File.Copy(record, Path.Combine(Directory.CreateDirectory(Path.Combine(folder, "Save")).FullName, "userData"));
        var data = new DataFolder(folder);
        AppDomain.CurrentDomain.ProcessExit += (_, _) =>
        {
            data.Dispose();
            Directory.Delete(folder, recursive: true);
        };
        GameRun game = GameStart.Begin(data, seed: 1, hasTestKeys: true);
        game.Frame([new InputEvent(InputKind.Resized, screen)], 0);
        Play(game, afterFrame, "wait MainMenu 10", "run 2");
        return game;
    }

    public static void Play(GameRun game, params string[] steps) => Play(game, null, steps);

    private static void Play(GameRun game, Action<GameRun>? afterFrame, params string[] steps)
    {
        var driver = new Driver(game, save: null, afterFrame is null ? null : () => afterFrame(game));
        foreach (string step in steps)
            if (driver.Do(step) is var answer && !answer.StartsWith("ok", StringComparison.Ordinal))
                throw new InvalidOperationException($"{step}: {answer}");
    }

    /// <summary>Nobody may win before the measurement is over.</summary>
    public static void MakeFightLast()
    {
        var world = Battle.Resolve<World>();
        foreach (int fighter in world.Filter<StatsBase>().With<StatsCurr>().Build())
        {
            world.Pool<StatsBase>().Get(fighter).hp = 1e9f;
            world.Pool<StatsCurr>().Get(fighter).hp = 1e9f;
        }
    }
}

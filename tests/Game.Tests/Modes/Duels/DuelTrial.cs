/*
 * Runs one duel between two heroes in the arena, with a TestBattle in place of the game's menus
 * and scenes. The constructor dresses and spawns both, builds the arena, puts them in their places
 * and settles who steers the player. Afterwards Fight steps the battle until somebody falls or
 * time is up, while WalkEverywhere uses the same steps to walk the player over the floor. Index 0
 * is the player and 1 the opponent throughout, in _heroes as in the result.
 */
using System.Numerics;
using Engine.Input;
using Engine.Motion;
using Engine.Scenes;
using Engine.Worlds;
using Game.Battle.Lifecycle;
using Game.Battle.Movement;
using Game.Battle.Places;
using Game.Battle.Players;
using Game.Battle.Rooms.Maps;
using Game.Battle.Running;
using Game.Battle.Space;
using Game.Battle.Stats;
using Game.Battle.Views;
using Game.Hero;
using Game.Kinds;
using Game.Modes.PvP;
using Game.Modes.PvP.Arena;
using Game.Profile.Saves;
using Game.Shell;
using Game.Tests.Battle;

namespace Game.Tests.Modes.Duels;

/// <summary>Who leads the player's hero.</summary>
internal enum Lead
{
    /// <summary>The computer, as it does the other one.</summary>
    Computer,
    StandsStill,
    Dodges,
}

/// <param name="Loser">0 for the player, 1 for the opponent, -1 if both still stand.</param>
/// <param name="Left">What share of their health both have left.</param>
internal readonly record struct DuelResult(int Loser, float Seconds, float[] Left);

/// <summary>One duel in the real arena, without anything around it.</summary>
internal sealed class DuelTrial
{
    /// <summary>
    /// In seconds of the battle's own time, not of the clock on the wall.
    /// </summary>
    private const float LongestDuel = 90;
    private const int FramesADecision = 10;

    private readonly TestBattle _battle;
    private readonly PlayerHero[] _heroes;
    private readonly Lead _lead;
    private readonly FloorWays _ways;
    private readonly Dodging _dodging;
    /// <summary>
    /// The last way chosen. It is held between decisions and handed back to Dodging with the next
    /// one.
    /// </summary>
    private Vector2 _way;

    public DuelTrial(
        IReadOnlyList<(PartType, int)> player,
        IReadOnlyList<(PartType, int)> opponent,
        Lead lead = Lead.Computer,
        int seed = 1,
        bool swapsPlaces = false,
        float opponentHealth = 0
    )
    {
        _lead = lead;
        GameLoop loop = LoopWithContent.Create();
        // Fists and blades fly by them.
        Tweens.Install(loop);
        loop.Chance.State = (ulong)seed * 7919;
        // Filled in by the lambda below, which TestBattle calls while it is being built; nothing
        // may use it before that.
        AIPlayerService opponents = null!;
        _battle = new TestBattle(
            Gamemode.PvP,
            loop,
            container =>
            {
                container.BindInstance(new SavesService(null!));
                container.BindInstance(opponents = container.Create<AIPlayerService>());
            }
        );
        // Set before anybody spawns. Zero leaves the opponent's health as it is.
        _battle.Get<WaveModefiersService>().SetCurrWaveConfig(new AIGenerationSettings(opponentHealth, 0, 0).ToWaveConfig());
        var heroes = _battle.Get<HeroBuilderService>();
        heroes.ForceSetActiveHero(heroes.CreateHero(HeroesType.Morty));
        foreach ((PartType part, int level) in player)
            heroes.ActiveHero!.Equip(part, level);
        opponents.AddAIPlayer(HeroesType.Morty, opponent);
        // Both heroes must be dressed by now. Their entities are needed from here on, for the
        // places, the target and the dodging.
        var spawn = _battle.Container.Create<PlayerSpawnSystem>();
        spawn.Init();
        spawn.InitAIPlayers();
        _heroes = [heroes.ActiveHero!.Value, opponents.AIPlayers[0].Value];

        PvPLevelView arena = PvPLevelView
            .TemplateOf(ArenaData.Read(GameContent.Of(loop)))
            .Create(_battle.Scene)
            .Require<PvPLevelView>();
        arena.ConvertLevelToEntities(World);
        var bounds = _battle.Get<LevelBoundsService>();
        bounds.SetReferenceSettings(new ArenaSpawnSettings { bounds = arena.WorldLevelBounds });
        for (int i = 0; i < _heroes.Length; i++)
        {
            // With swapped places the player gets point 1 and the opponent point 0.
            arena.TryGetSpawnPoint(swapsPlaces ? 1 - i : i, out Vector3 place);
            _battle.Get<WorldObjectAspect>().ForceSetPosition(_heroes[i].Entity.Id, place);
        }
        // Comes after both have been moved, so that the bounds are worked out with the heroes in
        // place.
        bounds.RefreshBounds();
        if (lead == Lead.Computer)
            LeadByComputer();
        _ways = new FloorWays(new FloorMap(arena.Data!.Map));
        _dodging = new Dodging(World, _ways, mayLeaveRoom: false, _heroes[1].Entity);
    }

    private World World => _battle.World;

    /// <summary>
    /// Time is checked between steps, so a duel may last up to one step longer than asked. The
    /// array in the result holds the shares after the last step.
    /// </summary>
    public DuelResult Fight(float atMost = LongestDuel)
    {
        float seconds = 0;
        float[] left = [1, 1];
        for (int frame = 0; seconds < atMost; frame++)
        {
            if (_lead == Lead.Dodges)
                Dodge(decides: frame % FramesADecision == 0);
            _battle.Step();
            seconds += TestBattle.Delta;
            for (int i = 0; i < left.Length; i++)
                left[i] = HealthOf(_heroes[i]);
            // The player's end counts first, as it does in the game.
            int loser = Array.FindIndex(left, share => share <= 0);
            if (loser >= 0)
                return new DuelResult(loser, seconds, left);
        }
        return new DuelResult(-1, seconds, left);
    }

    /// <summary>Leads the player's hero to each open cell, one beside the other. Returns where he doesn't get.</summary>
    public IReadOnlyList<Vector2> WalkEverywhere()
    {
        // Only for a player who still has his JoystickInput, so not with Lead.Computer. A goal
        // counts as reached within 3 units and as missed after 8 seconds.
        const float Near = 3;
        const float LongEnough = 8;
        var missed = new List<Vector2>();
        FloorMap map = _ways.Map;
        // Row by row and from left to right, so that most goals are close to the one before. After
        // a miss he goes on from wherever he got stuck.
        foreach (var row in map.AllCells().Select(map.PlaceOf).Where(_ways.IsOpen).GroupBy(place => place.Y).ToArray())
        foreach (Vector2 goal in row.OrderBy(place => place.X))
        {
            float seconds = 0;
            for (; Vector2.Distance(Here, goal) > Near && seconds < LongEnough; seconds += TestBattle.Delta)
            {
                Steer(Vector2.Normalize(_ways.To(Here, goal)));
                _battle.Step();
            }
            if (seconds >= LongEnough)
                missed.Add(goal);
        }
        return missed;
    }

    /// <summary>
    /// On the floor the second coordinate is the world's Z, not its Y.
    /// </summary>
    private Vector2 Here => new(_heroes[0].Position.X, _heroes[0].Position.Z);

    private float HealthOf(PlayerHero hero)
    {
        // Whoever is gone or marked for destruction has nothing left, whatever his stats say. The
        // check comes first because a vanished entity has no stats to read.
        if (!World.TryUnpack(hero.Entity, out int entity) || World.Pool<DestroyTag>().Has(entity))
            return 0;
        return World.Pool<StatsCurr>().Get(entity).hp / World.Pool<MaxHealth>().Get(entity).value;
    }

    /// <summary>
    /// Turns the player into a second computer fighter: he loses the joystick, aims at the opponent
    /// and gets a copy of the opponent's MoveAroundTarget. Both must have spawned.
    /// </summary>
    private void LeadByComputer()
    {
        int player = _heroes[0].Entity.Id;
        World.Pool<JoystickInput>().Remove(player);
        World.Pool<TargetEntity>().GetOrAdd(player).value = _heroes[1].Entity;
        World.Pool<MoveAroundTarget>().GetOrAdd(player) = World.Pool<MoveAroundTarget>().Get(_heroes[1].Entity.Id);
    }

    private void Dodge(bool decides)
    {
        // Decides on frames 0, 10, 20 and so on; in between the old way is steered again.
        if (decides)
            _way = _dodging.Choose(Here, _way);
        Steer(_way);
    }

    /// <summary>
    /// Goes in as the left stick of a pad, so the hero is moved by the input a player would give.
    /// </summary>
    private void Steer(Vector2 way) =>
        _battle.Loop.Get<InputState>().BeginFrame([new InputEvent(InputKind.PadAxis, way, PadCodes.LeftStick)]);
}

using System.Numerics;
using Engine.Composition;
using Engine.Input;
using Engine.Interface;
using Engine.Scenes;
using Engine.Worlds;
using Game.Battle.Lifecycle;
using Game.Battle.Places;
using Game.Battle.Running;
using Game.Battle.Stats;
using Game.Battle.Units;
using Game.Hero;
using Game.Kinds;
using Game.Menu.Arena;
using Game.Modes.Survivor;
using Game.Modes.Survivor.Growth;
using Game.Modes.Survivor.Run;
using Game.Profile.Records;
using Game.Profile.Saves;
using Game.Tests.Menu;
using Toolkit.Events;
using Toolkit.Windows;

namespace Game.Tests.Modes;

/// <summary>The real game, led from the menu into the arena, with a bot that runs in circles and away from crowds.</summary>
/// <param name="game">Stands in the menu.</param>
internal sealed class ArenaGame(MenuGame game) : IDisposable
{
    private const float Frame = 0.04f;
    private const float TooNear = 16;

    private const float Orbit = 13;

    private Filter _units = null!;
    private Filter _rings = null!;
    private Pool<TRS> _places = null!;
    private float _time;

    public ArenaGame(int seed = 1)
        : this(new MenuGame(seed)) { }

    public MenuGame Game => game;
    public SurvivorUserData Player => Game.Player;
    public Container Services => ((SurvivorSceneCtrl)DataPhaseMediator.Instance.Module!).ModuleDiContainer;
    public GameLoopStateMachineService Run => Services.Resolve<GameLoopStateMachineService>();
    public World World => Services.Resolve<World>();

    /// <summary>From 1. A later one is entered as if the run had been broken off there.</summary>
    public int FirstWave { get; init; } = 1;
    public PlayerHero Hero => Run.HeroPlayer!;
    public int Kills => Services.Resolve<BattleStatisticsService>().Player_TotalKills;
    public int Alive => _units.Count;

    /// <summary>The hero's health, from 0 to 1.</summary>
    public float HealthLeft =>
        World.TryUnpack(Hero.Entity, out int hero) && World.Pool<StatsCurr>().Has(hero)
            ? World.Pool<StatsCurr>().Get(hero).hp / World.Pool<MaxHealth>().Get(hero).value
            : 0;

    public float SecondsPlayed => _time;

    public HeroData HeroData =>
        Player.Heroes.TryGetCurrentHeroData(out HeroData? data) ? data : throw new InvalidOperationException();

    public double Coins => Player.currenciesData.currencies.GetValueOrDefault(CurrencyType.GameSoft);

    /// <param name="floors">That the player has won.</param>
    /// <param name="worn">In place of what the hero has on.</param>
    public void Enter(int floors, params (PartType Type, int Level)[] worn)
    {
        HeroData.floorsCompleted = floors;
        Game.Loop.Scenes.Unloaded += Dress;
        EventAggregator.Invoke(new ArenaRun());
        Game.RunUntil(() =>
            DataPhaseMediator.Instance.Module is SurvivorSceneCtrl { IsDestroyed: false } && Game.Scene == "GameSurvivor"
        );
        Game.Loop.Scenes.Unloaded -= Dress;
        Game.Run(2);
        _units = World.Filter<UnitMarker>().With<TRS>().Without<DestroyTag>().Build();
        _rings = World.Filter<BossArenaMarker>().Without<DestroyTag>().Build();
        _places = World.Pool<TRS>();
        _time = 0;

        // The menu writes down what its own hero wears when it closes.
        void Dress(Scene left)
        {
            if (FirstWave > 1)
            {
                Player.LvlData.LaunchedPhaseData.WaveIndexStarted = FirstWave - 1;
                DataPhaseMediator.Instance.LocationData.ColdLaunch = false;
            }
            if (worn.Length == 0)
                return;
            HeroData.EquipedItems.Clear();
            HeroData.EquipedItems.AddRange(worn.Select(part => new SurvivorUserData.CellItemSave(part.Type, part.Level, 0)));
        }
    }

    /// <summary>Lets the bot play until the run is over or something has come about; false if it takes too long.</summary>
    public bool Play(Func<bool>? until = null, float atMost = 900)
    {
        for (float end = _time + atMost; _time < end; _time += Frame)
        {
            if (Run.GameplayState == GameplayState.Ended || until?.Invoke() == true)
                return true;
            // Nothing is played while a choice is open.
            for (int i = 0; i < 200 && Run.GameplayState != GameplayState.Ended && Choose(); i++)
                Game.Loop.RunFrame(Frame);
            Steer();
            Game.Loop.RunFrame(Frame);
        }
        return false;
    }

    /// <summary>Which of the cards the bot takes.</summary>
    public Func<IReadOnlyList<ARogueLikeButton>, ARogueLikeButton> Taste { get; set; } = static cards => cards[0];

    public void StandStill() => Steer(Vector2.Zero);

    public void Steer(Vector2 tilt) =>
        Game.Loop.Get<InputState>().BeginFrame([new InputEvent(InputKind.PadAxis, tilt, PadCodes.LeftStick)]);

    public void Dispose() => Game.Dispose();

    /// <inheritdoc cref="MenuGame.Kill"/>
    public void GoOnAfterKill(Action? otherwise = null)
    {
        Game.Kill(otherwise);
        Game.Tap("Confirm");
        Game.RunUntil(() => Game.Scene == "GameSurvivor");
        Steer(Vector2.UnitX);
        Game.RunUntil(() => Run.GameplayState == GameplayState.Running);
    }

    /// <returns>Whether there is one.</returns>
    public bool Choose()
    {
        if (UIEvents.IsWindowOpen(GameScreen.PassiveAbilityRewardOffer))
            UIEvents.HideWindow(GameScreen.PassiveAbilityRewardOffer);
        if (!Services.Resolve<LevelUpRunner>().IsChoosing)
            return false;
        if (UIEvents.IsWindowOpen(GameScreen.HealReward))
            Game.TapAll("Heal");
        foreach (Canvas canvas in Stage.Of(Game.Loop).Canvases)
            if (canvas.Object.GetInChildren<ChoiceCards>() is { IsLocked: false, Cards.Count: > 0 } row)
            {
                Taste(row.Cards).Button.Click();
                break;
            }
        return true;
    }

    private void Steer()
    {
        Vector3 here = Hero.Position;
        (float sine, float cosine) = MathF.SinCos(_time * 0.5f);
        Vector2 wish = new(cosine, sine);
        // In a ring of teeth he keeps off the teeth.
        if (_rings.TryGetFirst(out int ring))
        {
            Vector3 from = here - World.Pool<BossArenaMarker>().Get(ring).bounds.Center;
            Vector2 outwards = new(from.X, from.Z);
            float radius = MathF.Max(outwards.Length(), 1);
            wish = new Vector2(-outwards.Y, outwards.X) / radius - outwards / radius * ((radius - Orbit) / 4);
        }
        foreach (int unit in _units)
        {
            Vector3 away = here - _places.Get(unit).pos;
            float distance = MathF.Max(new Vector2(away.X, away.Z).Length(), 0.1f);
            if (distance < TooNear)
                wish += new Vector2(away.X, away.Z) / distance * (1.5f * (TooNear - distance) / TooNear);
        }
        if (wish.Length() > 1)
            wish = Vector2.Normalize(wish);
        Steer(wish);
    }
}

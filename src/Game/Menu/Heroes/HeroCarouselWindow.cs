using System.Numerics;
using Engine.Interface;
using Engine.Motion;
using Engine.Scenes;
using Game.Hero;
using Game.Hero.Roster;
using Game.Kinds;
using Game.Looks.Sounds;
using Game.Shell.WorldWindows;
using Toolkit.Windows;

namespace Game.Menu.Heroes;

/// <summary>Lets heroes roll past like a slot machine until the newly won one stops in the middle and says hello.</summary>
public sealed class HeroCarouselWindow : WorldUIWindowBase
{
    private const float Height = 2.1f;

    private static readonly Vector3 s_outOfSight = new(-9999);

    /// <summary>The last ones come slower and slower.</summary>
    private static readonly float[] s_lastDelays = [0.26f, 0.34f, 0.45f];

    private readonly List<PlayerHero> _heroes = [];
    private readonly List<FakeRollItem> _roller = [];
    private HeroesService _heroService = null!;
    private HeroBuilderService _heroBuilderService = null!;
    private PlayerHero? _unlockedHero;
    private HeroesType _type;
    private bool _isWelcomed;

    public Label HeroName_tField { get; set; } = null!;
    public Label Greeting { get; set; } = null!;
    public Button CloseBtn { get; set; } = null!;

    /// <summary>As large as the window, for those who can't wait.</summary>
    public Button SkipBtn { get; set; } = null!;
    public RollPath Path { get; set; } =
        new(Curve.Straight((0, 8), (1, -8)), Curve.Smooth((0, 0.6f), (0.5f, 0), (1, 0.6f)), Curve.Flat(0));

    /// <summary>Seconds from one side to the other.</summary>
    public float MoveItemTime { get; set; } = 0.9f;
    public int TotalFakeHeroes { get; set; } = 10;

    /// <summary>At least so many that each is back at the start when its next turn comes.</summary>
    public int TotalUniqueHeroes { get; set; } = 5;
    public float DelayBetweenItems { get; set; } = 0.2f;

    public void Construct(HeroesService heroService, HeroBuilderService heroBuilderService) =>
        (_heroService, _heroBuilderService) = (heroService, heroBuilderService);

    public override void OnCreated()
    {
        base.OnCreated();
        CloseBtn.Clicked.Add(OnSelectUnlockedHero);
        SkipBtn.Clicked.Add(StopRolling);
        RegisterDataListener<CarouselData>(ShowUnlockedHero);
    }

    public override void OnClosing()
    {
        base.OnClosing();
        // A menu that ends closes its windows too, and there is no tab to turn to any more.
        if (_isWelcomed)
            UIEvents.SendData(
                MainMenu.HeroSelect,
                new RefreshLevelSelector(
                    InvokeRefresh: true,
                    SelectIndex: true,
                    HeroIndex: _heroService.HeroIndex(_type),
                    ActivateCurrentHeroAndMoveToMerge: true
                )
            );
        _isWelcomed = false;
    }

    public override void OnClosed()
    {
        base.OnClosed();
        _roller.Clear();
        RemoveUnlockedHero();
    }

    protected override void EveryFrame()
    {
        if (_roller.Count == 0)
            return;
        int before = _roller.Count;
        // Later ones are ticked first: where two share a hero, the one that set off earlier has him.
        for (int i = _roller.Count - 1; i >= 0; i--)
            if (!_roller[i].Tick(Clock.RealDelta))
                _roller.RemoveAt(i);
        if (_roller.Count == 0)
            OnStopCarousel();
        else if (_roller.Count < before)
            Loop.TryGet<GameSounds>()?.Play(Effect.RollTick);
    }

    private void ShowUnlockedHero(CarouselData data)
    {
        if (_heroService.GetHeroAsset(data.UnlockedHero) is not { } asset)
            return;
        RemoveUnlockedHero();
        _roller.Clear();
        _type = data.UnlockedHero;
        SetArrived(false);
        if (_heroes.Count == 0)
            CreateFakeHeroes();
        float start = 0;
        for (int i = 0; i < TotalFakeHeroes && _heroes.Count > 0; i++)
        {
            _roller.Add(new FakeRollItem(Path, _heroes[i % _heroes.Count].Transform, MoveItemTime, false, start));
            int left = TotalFakeHeroes - i;
            start += left <= s_lastDelays.Length ? s_lastDelays[^left] : DelayBetweenItems;
        }
        _unlockedHero = PlaceContent(_heroBuilderService.CreateFakeHero(_type).Value);
        _roller.Add(new FakeRollItem(Path, _unlockedHero.Transform, MoveItemTime, finishOnCenter: true, start));
        HeroName_tField.Text = asset.Data.info.heroName;
    }

    private void CreateFakeHeroes()
    {
        List<HeroesType> kinds = [.. _heroService.HeroesMenu.Where(hero => hero != _type)];
        while (_heroes.Count < TotalUniqueHeroes && _heroes.Count < kinds.Count)
        {
            int drawn = Loop.Chance.Next(kinds.Count);
            _heroes.Add(PlaceContent(_heroBuilderService.CreateFakeHero(kinds[drawn]).Value));
            kinds.RemoveAt(drawn);
        }
    }

    private PlayerHero PlaceContent(PlayerHero hero)
    {
        // Whoever wears lightning on his head leaps below his name all the same.
        hero.Object.Add<RoomForHero>(room => (room.Height, room.HasGround) = (Height, true));
        SetContent(hero, new PrefabInfo { localPosition = s_outOfSight });
        return hero;
    }

    /// <summary>All are where they belong at once.</summary>
    private void StopRolling()
    {
        if (_roller.Count == 0)
            return;
        foreach (PlayerHero hero in _heroes)
            hero.Transform.LocalPosition = s_outOfSight;
        _roller[^1].PlaceOnCenter();
        _roller.Clear();
        OnStopCarousel();
    }

    private void OnStopCarousel()
    {
        SetArrived(true);
        _unlockedHero?.Animator?.SetBool("celebrate", true);
        Loop.TryGet<GameSounds>()?.Play(Effect.HeroWon);
    }

    private void SetArrived(bool hasArrived)
    {
        CloseBtn.Object.ActiveSelf = HeroName_tField.Object.ActiveSelf = Greeting.Object.ActiveSelf = hasArrived;
        SkipBtn.Object.ActiveSelf = !hasArrived;
    }

    private void OnSelectUnlockedHero()
    {
        _isWelcomed = true;
        CloseWindow();
    }

    private void RemoveUnlockedHero()
    {
        if (_unlockedHero is not null)
            DestroyContentItem(_unlockedHero);
        _unlockedHero = null;
    }
}

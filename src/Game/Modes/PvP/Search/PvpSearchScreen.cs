/*
 * Runs the search for a duel rival as a timed show. Construct supplies the services, OnCreated
 * wires the data listener and the cancel button, and OnOpening fills the cards, shows the player's
 * hero and starts the Search routine. Search draws random users, keeps the last one, publishes him
 * and stands his hero opposite the player's. Search ends with onCompletedSearch and Cancel with
 * onGivenUp; both clear _onCompletedData first, so one opening calls at most one of them.
 */
using System.Collections;
using System.Numerics;
using Engine.Diagnostics;
using Engine.Drawing;
using Engine.Interface;
using Engine.Motion;
using Engine.Scenes;
using Game.Hero;
using Game.Hero.Roster;
using Game.Kinds;
using Game.Looks.Sounds;
using Game.Profile.Records;
using Game.Profile.Saves;
using Game.Shell.WorldWindows;
using Toolkit.LocalEvents;
using Toolkit.Utils;
using Toolkit.Windows;

namespace Game.Modes.PvP.Search;

/// <param name="onCompletedSearch">Both stand face to face.</param>
/// <param name="onGivenUp">The player would rather not.</param>
public readonly record struct OnSearchCompleted(Action onCompletedSearch, Action onGivenUp);

/// <summary>Lets rivals flicker by until one stays, and puts him face to face with the player's hero.</summary>
public sealed class PvpSearchScreen : WorldUIWindowBase
{
    /// <summary>
    /// Anchor indexes for Show: they choose where in the window's scene a hero stands.
    /// </summary>
    private const int RivalPlace = 0;
    private const int PlayerPlace = 1;
    private const float EntranceTime = 0.45f;

    private DataProvider<AIPlayerService> _aiPlayerService = null!;
    private HeroBuilderService _heroBuilderService = null!;
    private HeroesService _heroService = null!;
    private HeroCostume? _costume;
    private FakeUsersData _fakeUsersData = null!;
    private OnSearchCompleted? _onCompletedData;
    private int _playerRatingValue;

    // How the window looks in each of its moments.
    public enum SearchStage
    {
        Opened,
        Found,
        Closed,
    }

    /// <summary>How many rivals flicker by; the highest number is never drawn, unless both are the same.</summary>
    public int MinFakeUserCount { get; set; } = 10;
    public int MaxFakeUserCount { get; set; } = 10;
    public float DelayBetweenShowUserName { get; set; } = 0.25f;
    public float DelayBeforeLauchPvpMode { get; set; } = 2;

    public PvpHeroInfo MainHeroInfo { get; set; } = null!;
    public PvpHeroInfo FakeUserInfo { get; set; } = null!;
    public Button CancelButton { get; set; } = null!;
    public LESAggregator Aggregator { get; set; } = null!;

    public override bool IsRecieveDataBeforeOpen => true;

    public void Construct(
        DataProvider<AIPlayerService> aiPlayerService,
        HeroBuilderService heroBuilderService,
        HeroesService heroService,
        HeroCostume? costume = null
    )
    {
        (_aiPlayerService, _heroBuilderService) = (aiPlayerService, heroBuilderService);
        (_heroService, _costume) = (heroService, costume);
    }

    public override void OnCreated()
    {
        base.OnCreated();
        _fakeUsersData = FakeUsersData.Of(Loop);
        RegisterDataListener<OnSearchCompleted>(data => _onCompletedData = data);
        CancelButton.Clicked.Add(Cancel);
        if (WorldContainer is { } stage)
            Aggregator.AddComponent(stage.LesAggregator);
    }

    public override void OnOpening()
    {
        base.OnOpening();
        // Read once per opening. The player's card, the first rival's rating and the base for
        // RandomRating all use this value.
        _playerRatingValue = _heroService.ActiveHeroPvpRate;
        MainHeroInfo.SetRaitingValue(_playerRatingValue);
        FakeUserInfo.SetFakeUserData(_fakeUsersData.GetRandomUser(), showAnim: true);
        FakeUserInfo.SetRaitingValue(_playerRatingValue);
        CancelButton.Interactable = true;
        Aggregator.Invoke(SearchStage.Opened);
        ShowPlayer();
        StartRoutine(Search());
    }

    public override void OnClosed()
    {
        base.OnClosed();
        // Ends a search that is still running, so that it can't put in a hero after the content is
        // destroyed below.
        StopRoutines();
        Aggregator.Invoke(SearchStage.Closed);
        DestroyAllContentItems();
    }

    private void ShowPlayer()
    {
        if (!_heroService.TryGetCurrentHeroData(out _, out HeroData? data, out HeroesType type))
            return;
        // The player borrows the rival's record: with no flag in it, the card hides its flag
        // image.
        MainHeroInfo.SetFakeUserData(
            new RandomUser(null, HeroBuilderService.PortraitOfActiveHero(Loop), "You", _playerRatingValue),
            showAnim: false
        );
        PlayerHero hero = _heroBuilderService.CreateFakeHero(type, data.EquipedItems).Value;
        _costume?.PutOn(hero.BodyConstructor);
        Show(hero, PlayerPlace);
    }

    /// <summary>
    /// With the default values, 10 rivals at 0.25 seconds take 2.5 seconds, the switch 0.25 and the
    /// last look 2, so the fight starts after about 4.75 seconds. Each wait is a point where
    /// StopRoutines can end the search.
    /// </summary>
    private IEnumerator Search()
    {
        int count = MaxFakeUserCount > MinFakeUserCount ? Loop.Chance.Next(MinFakeUserCount, MaxFakeUserCount) : MinFakeUserCount;
        for (int i = 0; i < count; i++)
        {
            FakeUserInfo.SetFakeUserData(_fakeUsersData.GetRandomUser(), showAnim: true);
            FakeUserInfo.SetRaitingValue(RandomRating());
            Loop.TryGet<GameSounds>()?.Play(Effect.RollTick);
            yield return new WaitSeconds(DelayBetweenShowUserName);
        }
        Aggregator.Invoke(SearchStage.Found);
        // The one who stays is the last drawn: in the loop above or, if count is 0, in OnOpening.
        if (_fakeUsersData.TryGetLastUser(out RandomUser rival))
        {
            // Name and flag stay as drawn. The rating is rolled anew, and the portrait is that of
            // the prepared enemy, or the drawn avatar if no such portrait is found.
            rival = rival with { ratingValue = RandomRating(), avatar = PortraitOfRival() ?? rival.avatar };
            // Handed on before the start action runs, with the same rating that the card shows.
            DataPhaseMediator.Instance.pvp_LastFakeUser = rival;
            UIEvents.SendData(GameScreen.PvPDefault, rival);
            FakeUserInfo.SetFakeUserData(rival, showAnim: false);
            FakeUserInfo.SetRaitingValue(rival.ratingValue);
        }
        FakeUserInfo.SwitchPosition();
        Loop.TryGet<GameSounds>()?.Play(Effect.HeroWon);
        yield return new WaitSeconds(DelayBetweenShowUserName);
        ShowRival();
        // The cancel button still works during this wait, so the player can back out after seeing
        // his rival.
        yield return new WaitSeconds(DelayBeforeLauchPvpMode);
        CancelButton.Interactable = false;
        // Taken before the field is cleared and before closing, whose OnClosed stops the routines.
        // No yield follows, so this same step still reaches the call below.
        Action? start = _onCompletedData?.onCompletedSearch;
        _onCompletedData = null;
        // Gone before its scene goes, or its camera would stay.
        CloseWindow(forceClose: true);
        start?.Invoke();
    }

    /// <summary>
    /// Without a value in the provider, the rival's rating equals the player's.
    /// </summary>
    private int RandomRating() => _aiPlayerService.Value?.GetRandomRating(_playerRatingValue) ?? _playerRatingValue;

    private void ShowRival()
    {
        if (_aiPlayerService.Value is not { } opponents)
        {
            Log.Error("PVP enemy is not found!");
            return;
        }
        opponents.GetNextEnemyInfo(out HeroesType type, out var equipment);
        Show(_heroBuilderService.CreateFakeHero(type, ItemsOf(equipment)).Value, RivalPlace);
    }

    /// <summary>Whoever flickers by has any face; whoever stays has the one that fights.</summary>
    private Surface? PortraitOfRival() =>
        _aiPlayerService.Value?.GetNextEnemyInfo(out HeroesType type, out var equipment) == true
        && _heroService.TryGetHeroAsset(type, out HeroAsset? asset)
            ? HeroBuilderService.PortraitOf(Loop, asset, ItemsOf(equipment))
            : null;

    private static IEnumerable<SurvivorUserData.CellItemSave> ItemsOf(IEnumerable<(PartType Type, int Level)> equipment) =>
        equipment.Select(static part => new SurvivorUserData.CellItemSave(part.Type, part.Level, 0));

    /// <summary>
    /// The hero goes in at scale 0 and grows to full size in 0.45 seconds, going slightly beyond it
    /// on the way because of OutBack.
    /// </summary>
    private void Show(PlayerHero hero, int place)
    {
        SetContent(hero, new PrefabInfo { customAnchorIndex = place, localScale = Vector3.Zero });
        hero.Transform.ScaleTo(1, EntranceTime).With(Ease.OutBack);
    }

    /// <summary>
    /// The action is taken before the field is cleared, so a second press finds nothing to call.
    /// The search is stopped before closing, or it could go on to start the fight, and the caller
    /// is told last.
    /// </summary>
    private void Cancel()
    {
        Action? giveUp = _onCompletedData?.onGivenUp;
        _onCompletedData = null;
        StopRoutines();
        CloseWindow();
        giveUp?.Invoke();
    }
}

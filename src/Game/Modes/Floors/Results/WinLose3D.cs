using System.Collections;
using System.Numerics;
using Engine.Interface;
using Engine.Motion;
using Engine.Scenes;
using Engine.Sculpting;
using Game.Battle.Views;
using Game.Hero;
using Game.Hero.Roster;
using Game.Kinds;
using Game.Looks;
using Game.Looks.Sounds;
using Game.Menu.Customize;
using Game.Merge;
using Game.Modes.Floors.Chest;
using Game.Modes.Floors.Rewards;
using Game.Profile.Records;
using Game.Profile.Remote;
using Game.Profile.Saves;
using Game.Profile.Streak;
using Game.Shell.Effects;
using Game.Shell.Indicators;
using Game.Shell.Mediation;
using Game.Shell.Popups;
using Game.Shell.WorldWindows;
using Toolkit.Animations;
using Toolkit.Events;
using Toolkit.LocalEvents;
using Toolkit.Routines;
using Toolkit.Texts;
using Toolkit.Windows;

namespace Game.Modes.Floors.Results;

/// <summary>The end of a floor: the hero, what the run has brought, and the way to take it. Offers come before that.</summary>
public sealed class WinLose3D : WorldUIWindowBase
{
    /// <summary>As long as coins fly.</summary>
    private const float TransferTime = 1.1f;

    /// <summary>The chest's bar comes after the hint on the streak.</summary>
    private const float AfterHint = 0.1f;
    private const float PodiumScale = 0.75f;
    private const float FriendScale = 0.3f;

    private HeroesService _heroesService = null!;
    private HeroBuilderService _heroBuilder = null!;
    private CurrenciesService _currencies = null!;
    private WinStreakService? _streak;
    private HeroCostume? _costume;
    private PetsService? _petsService;
    private EntityView? _companion;
    private PopupsService? _popups;
    private IInformer[] _informers = [];
    private Routine? _flow;
    private readonly List<PlayerHero> _friends = [];
    private PlayerHero? _hero;
    private CurrencyPack? _reward_x1;
    private CurrencyPack _reward_xAd;
    private bool _isWinMode;
    private bool _isClaimed;

    /// <summary>Leaves room for the titles above, even in mid-jump.</summary>
    public PrefabInfo HeroPlace { get; set; } = new() { localPosition = new Vector3(0, 0.78f, 0), localScale = new(0.67f) };

    /// <summary>At the podium's foot, as there is no room on it beside a hero with wide parts.</summary>
    public Vector3 CompanionPlace { get; set; } = new(1, 0.54f, 0.3f);

    public string LevelMess { get; set; } = "Floor {#}";
    public string WinMess { get; set; } = "Victory!";
    public string EndOfRoadTitle { get; set; } = "You did it!";
    public Label WinTitle { get; set; } = null!;

    /// <summary>Says that there is more to come.</summary>
    public SceneObject EndOfRoad { get; set; } = null!;
    public Label LevelCompleteNr { get; set; } = null!;
    public SceneObject ShownOnWin { get; set; } = null!;
    public SceneObject ShownOnLoss { get; set; } = null!;

    /// <summary>All that tells of the run. Offers have the screen to themselves.</summary>
    public SceneObject Result { get; set; } = null!;
    public RewardList Rewards { get; set; } = null!;
    public ClaimButtons Claims { get; set; } = null!;
    public UIParticle FxTransfer { get; set; } = null!;

    /// <summary>Moves the streak as a whole.</summary>
    public CoroutineAnimation WinStreakAnimation { get; set; } = null!;
    public UIWinStreakIndicator WinStreakIndicator { get; set; } = null!;
    public WinStreakInform WinStreakInformer { get; set; } = null!;

    /// <summary>Seconds until hints come up.</summary>
    public float DelayInformsShow { get; set; }

    /// <summary>Seconds until the hero comes, and with it all that waits for it. At 0 he is there at once.</summary>
    public float DelayScreen { get; set; }
    public SceneObject[] ItemsViewDelayedByScreen { get; set; } = [];

    public BodySkinOffer BodySkins { get; set; } = null!;
    public PetOffer Pets { get; set; } = null!;

    public CasinoChestProgression CasinoChestProgressionInformer { get; set; } = null!;
    public LESDoEventSelector? CasinoOnOpen { get; set; }
    public LESDoEventSelector? CasinoOnClose { get; set; }

    public void Construct(
        HeroesService heroesService,
        HeroBuilderService heroBuilder,
        CurrenciesService currencies,
        WinStreakService? streak = null,
        PopupsService? popups = null,
        HeroCostume? costume = null,
        PetsService? pets = null
    )
    {
        (_heroesService, _heroBuilder, _currencies) = (heroesService, heroBuilder, currencies);
        (_streak, _popups, _costume, _petsService) = (streak, popups, costume, pets);
    }

    public override void OnCreated()
    {
        base.OnCreated();
        RegisterDataListener<FloorDoneData>(done =>
        {
            _flow?.Stop();
            _flow = StartRoutine(OnDataHandler(done));
        });
        Claims.X1ClaimBtn.Btn.Clicked.Add(ClameX1Reward);
        Claims.XADClaimBtn.Btn.Clicked.Add(ClaimX2Reward);
        _informers = [WinStreakInformer, CasinoChestProgressionInformer];
        FxTransfer.Picture = PartPictures.Of(Loop).Get(new ModelKey("coin"));
        SceneObject podium = Loop.Lasting.Create("Podium");
        podium.Add<Furnishing>(floor => floor.Model = new ModelKey("podium"));
        SetContent(podium, new PrefabInfo { localPosition = HeroPlace.localPosition, localScale = new Vector3(PodiumScale) });
    }

    public override void OnClosing()
    {
        base.OnClosing();
        UIEvents.SendData(GameScreen.Floors_WinLose_3D, default(WinLose3DCloseData));
    }

    public override void OnClosed()
    {
        base.OnClosed();
        Rewards.Clear();
        RemoveHero();
        _friends.ForEach(friend => DestroyContentItem(friend));
        _friends.Clear();
        Pets.Remove(this);
    }

    private IEnumerator OnDataHandler(FloorDoneData done)
    {
        (_isWinMode, _isClaimed) = (done.Win, false);
        WinLoseConfig delays = WinLoseConfig.Of(Loop);
        foreach (IInformer informer in _informers)
            informer.Close(useAnim: false);
        RemoveHero();
        Result.ActiveSelf = false;
        yield return BodySkins.Run(done.BodySkinReward, this, delays.delayAppearLoseReward);
        yield return Pets.Run(done.PetReward, done.PetLoadFrom, done.PetLoadTo, this, delays.delayAppearLoseReward);
        Result.ActiveSelf = true;

        LevelCompleteNr.AppendFormat(LevelMess, done.CurrentFloorNr, char1: '#').End();
        WinTitle.Text = done.IsEndOfRoad ? EndOfRoadTitle : WinMess;
        EndOfRoad.ActiveSelf = done.IsEndOfRoad;
        if (done.IsEndOfRoad)
            InviteFriends();
        (ShownOnWin.ActiveSelf, ShownOnLoss.ActiveSelf) = (done.Win, !done.Win);
        OpenInformers(done);
        ShowStreak();
        TellNextBattle(done);
        ShowRewards(done, delays.delayAppearClaimX1);
        HandleDelayScreen(done);
    }

    private void OpenInformers(FloorDoneData done)
    {
        if (done is { Win: true, HideClaimAdReward: true } && _streak is not null)
            // Under the number it speaks of, which a first streak shows a step later.
            WinStreakInformer.Open(DelayInformsShow + WinStreakIndicator.DelayBetweenStates);
        if (done is { Win: true, CasinoChestReward.sectorLength: > 0 })
            CasinoChestProgressionInformer.Open(
                DelayInformsShow + AfterHint,
                done.CasinoChestReward,
                Result.Transform,
                CasinoOnOpen,
                CasinoOnClose,
                WorldContainer?.LesAggregator
            );
    }

    private void ShowStreak()
    {
        int level = _streak?.GetCurrentWinStreakLevel() ?? 0;
        int old = _streak?.OldWinStreakLevel ?? 0;
        WinStreakAnimation.Object.ActiveSelf = level > 0 || old > 0;
        if (!WinStreakAnimation.Object.ActiveSelf)
            return;
        WinStreakAnimation.Play();
        WinStreakIndicator.UpdateViewer(old, level);
    }

    /// <summary>For whoever shows the way back into battle.</summary>
    private void TellNextBattle(FloorDoneData done)
    {
        HeroBattleWaveAmountData next = _heroesService.GetBattleAmountData(refreshStreakData: false);
        (next.nextNrToBattle, next.HideChunkBar) = (done.CurrentFloorNr + (done.Win ? 1 : 0), !done.Win);
        EventAggregator.Invoke(next);
        _heroesService.BattleProgressor = false;
    }

    private void ShowRewards(FloorDoneData done, float delayAppearClaimX1)
    {
        Rewards.Show(done, DelayScreen, _informers);
        // The tokens are the player's already; the menu lets them fly to their places.
        DataPhaseMediator.Instance.bag_content_transported = new BackpackContent([
            .. done.RewardCurrencyPack.Where(pack => pack.type != CurrencyType.GameSoft),
        ]);
        _reward_x1 = null;
        foreach (CurrencyPack pack in done.RewardCurrencyPack)
            if (pack.type == CurrencyType.GameSoft)
                _reward_x1 = pack;
        _reward_xAd = done.RewardCurrencyPack_afterAD;
        Claims.Show(done, _reward_x1, delayAppearClaimX1);
    }

    /// <summary>Hints have the player's eye first: a chest's bar until it is gone, the streak's as long as it shows.</summary>
    private void HandleDelayScreen(FloorDoneData done)
    {
        CasinoChestProgression chest = CasinoChestProgressionInformer;
        if (DelayScreen <= 0 && !chest.IsOpened)
        {
            ShowDelayed(done);
            return;
        }
        foreach (SceneObject item in ItemsViewDelayedByScreen)
            item.ActiveSelf = false;
        // He is glad from the first moment on, whatever else there is to look at.
        if (DelayScreen <= 0)
            InsertHero(done.CasinoChestReward.Reward);
        Tween timer = default;
        if (chest.IsOpened)
            chest.OnClose += () => ShowDelayed(done);
        else
            timer = Loop.Get<Tweens>().Wait(DelayScreen, () => ShowDelayed(done)).For(this);
        if (!WinStreakInformer.IsOpened)
            return;
        WinStreakInformer.OnShow += () => Hold(true);
        WinStreakInformer.OnClose += () => Hold(false);

        void Hold(bool isHeld)
        {
            timer.IsPaused = isHeld;
            chest.Pause(isHeld);
        }
    }

    private void ShowDelayed(FloorDoneData done)
    {
        if (done.IsPetOnItsWay && Pets.InsertPet(done.PetReward, done.PetLoadFrom, done.PetLoadTo, this))
            RemoveHero();
        // A chest may have brought a friend or a skin in the meantime.
        else if (_hero is null || done.CasinoChestReward.Reward is { RewardType: RewardsType.Pet or RewardsType.BodySkin })
            InsertHero();
        foreach (SceneObject item in ItemsViewDelayedByScreen)
            item.ActiveSelf = true;
        Claims.BeginDelay();
    }

    /// <param name="surprise">Not to be seen on him yet.</param>
    private void InsertHero(ARewardData? surprise = null)
    {
        RemoveHero();
        _heroesService.TryGetCurrentHeroData(out _, out HeroData? data, out HeroesType type);
        _hero = _heroBuilder.CreateFakeHero(type, data?.EquipedItems).Value;
        // He may have been offered another one meanwhile, and taken it.
        if (surprise is BodySkin skin && skin.BodySkinReward == _costume?.Source())
            _hero.BodyConstructor?.SetBodySkin(skin.Before);
        else
            _costume?.PutOn(_hero.BodyConstructor);
        _hero.Object.Add<RoomForHero>(room => (room.Height, room.HasGround) = (2.25f, true));
        SetContent(_hero, HeroPlace);
        _hero.Animator?.SetBool(_isWinMode ? "celebrate" : "death", true);
        InsertCompanion(surprise as Pet);
    }

    /// <summary>All heroes that the player has won on the way stand round the podium.</summary>
    private void InviteFriends()
    {
        HeroesType[] guests =
        [
            .. _heroesService.HeroesMenu.Where(hero =>
                hero != _heroesService.ActiveHeroType && _heroesService.IsHeroUnlocked(hero)
            ),
        ];
        for (int i = 0; i < guests.Length; i++)
        {
            PlayerHero friend = _heroBuilder.CreateFakeHero(guests[i]).Value;
            // Every other one on the left, in rows of four as on a stand.
            (int row, int outer) = (i / 4, i / 2 % 2);
            float side = (0.78f + 0.32f * outer) * (i % 2 == 0 ? -1 : 1);
            var place = new Vector3(side, 0.5f + 0.55f * row, -0.5f - 0.3f * row);
            SetContent(friend, new PrefabInfo { localPosition = place, localScale = new Vector3(FriendScale) });
            friend.Animator?.SetBool("celebrate", true);
            _friends.Add(friend);
        }
    }

    private void RemoveHero()
    {
        if (_hero is not null)
            DestroyContentItem(_hero);
        _hero = null;
        if (_companion is not null)
            DestroyContentItem(_companion);
        _companion = null;
    }

    /// <summary>The pet is glad with the hero, and stays with him when there is nothing to be glad about.</summary>
    /// <param name="surprise">Not to be seen beside him yet.</param>
    private void InsertCompanion(Pet? surprise)
    {
        PetItemData? pet = null;
        _petsService?.TryGetFirstActivePet(out pet);
        if (surprise is not null && surprise.PetType == pet?.type)
            pet = _petsService?.DataAsset.Items.OfType<PetItemData>().FirstOrDefault(item => item.type == surprise.Before);
        if (pet?.prefab is not { } prefab)
            return;
        _companion = SetContent(
            prefab,
            new PrefabInfo(isPrefab: true) { localPosition = CompanionPlace, localScale = new(0.14f) }
        );
        _companion.Animator?.SetBool("celebrate", _isWinMode);
    }

    private void ClameX1Reward()
    {
        if (_isClaimed)
            return;
        TransferReward(Claims.X1ClaimBtn.Btn);
        AdsManager.showInterstitial(_isWinMode ? AdConstants.END_LEVEL : AdConstants.FAIL_LEVEL);
    }

    private void ClaimX2Reward()
    {
        _popups.AskForPresent(
            AdConstants.MULTIPLY_LEVEL_EARN,
            isEarned =>
            {
                if (!isEarned || _isClaimed || IsDestroyed)
                    return;
                // On top of the plain reward, which is paid and saved in the same step.
                _currencies.Transfer(_reward_xAd.type, _reward_xAd.amount - (_reward_x1?.amount ?? 0));
                TransferReward(Claims.XADClaimBtn.Btn);
            }
        );
    }

    /// <summary>The reward is paid and saved at once. What flies after that is only for the eye.</summary>
    private void TransferReward(Button from)
    {
        _isClaimed = true;
        foreach (IInformer informer in _informers)
            (informer.OnClose, informer.OnShow) = (null, null);
        Claims.Lock();
        _currencies.Claim();
        Rect coins = FxTransfer.Object.Require<Rect>();
        coins.At(from.Object.Require<Rect>().AnchoredPosition.X, coins.AnchoredPosition.Y);
        FxTransfer.Play();
        Loop.TryGet<GameSounds>()?.Play(Effect.Coin);
        this.DoWait(TransferTime).ContinueWith(CloseWindow);
    }
}

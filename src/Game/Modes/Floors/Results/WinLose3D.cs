using System.Collections;
using System.Numerics;
using Engine.Interface;
using Engine.Scenes;
using Engine.Sculpting;
using Game.Hero;
using Game.Hero.Roster;
using Game.Looks;
using Game.Looks.Sounds;
using Game.Merge;
using Game.Merge.Effects;
using Game.Modes.Floors.Rewards;
using Game.Modes.Floors.Streak;
using Game.Screens;
using Game.Screens.World;
using Game.Shell.Mediation;
using Game.Shell.Records;
using Game.Shell.Saves;
using Game.Toolkit.Texts;
using Game.Toolkit.Windows;

namespace Game.Modes.Floors.Results;

/// <summary>The end of a floor: the hero, what the run has brought, and one button that takes it.</summary>
public sealed class WinLose3D : WorldUIWindowBase
{
    /// <summary>As long as coins fly.</summary>
    private const float TransferTime = 1.1f;

    /// <summary>Leaves room for the titles above, even in mid-jump.</summary>
    private const float HeroScale = 0.67f;
    private const float PodiumScale = 0.75f;
    private static readonly Vector3 s_heroPosition = new(0, 0.78f, 0);

    private HeroesService _heroesService = null!;
    private HeroBuilderService _heroBuilder = null!;
    private WinStreakService _streak = null!;
    private SavesService _saves = null!;
    private PlayerHero? _hero;
    private bool _isWinMode;
    private bool _isClaimed;

    public Label LevelCompleteNr { get; set; } = null!;
    public RewardList Rewards { get; set; } = null!;
    public SceneObject StreakBlock { get; set; } = null!;
    public UIWinStreakIndicator WinStreakIndicator { get; set; } = null!;

    /// <summary>Explains the streak to those who are new to it.</summary>
    public SceneObject StreakHint { get; set; } = null!;
    public Button ClaimButton { get; set; } = null!;
    public Label ClaimCaption { get; set; } = null!;
    public UIParticle FxTransfer { get; set; } = null!;
    public SceneObject ShownOnWin { get; set; } = null!;
    public SceneObject ShownOnLoss { get; set; } = null!;

    public void Construct(
        HeroesService heroesService,
        HeroBuilderService heroBuilder,
        WinStreakService streak,
        SavesService saves
    ) => (_heroesService, _heroBuilder, _streak, _saves) = (heroesService, heroBuilder, streak, saves);

    public override void OnCreated()
    {
        base.OnCreated();
        RegisterDataListener<FloorDoneData>(Show);
        ClaimButton.Clicked.Add(Claim);
        FxTransfer.Picture = PartPictures.Of(Loop).Get(new ModelKey("coin"));
        SceneObject podium = Loop.Lasting.Create("Podium");
        podium.Add<Furnishing>(floor => floor.Model = new ModelKey("podium"));
        SetContent(podium, new PrefabInfo { localPosition = s_heroPosition, localScale = new Vector3(PodiumScale) });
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
    }

    private void Show(FloorDoneData done)
    {
        (_isWinMode, _isClaimed) = (done.Win, false);
        ClaimButton.Interactable = true;
        LevelCompleteNr.AppendFormat("Floor {#}", done.CurrentFloorNr, char1: '#').End();
        double coins = done.RewardCurrencyPack.Where(pack => pack.type == CurrencyType.GameSoft).Sum(pack => pack.amount);
        ClaimCaption.AppendFormat("Claim {#}", Math.Floor(coins), numFormat: ShortNumFormat.Truncate, char1: '#').End();
        (ShownOnWin.ActiveSelf, ShownOnLoss.ActiveSelf) = (done.Win, !done.Win);
        ShowStreak(done);
        InsertHero();
        Rewards.Show(done);
        // The tokens are the player's already; the menu lets them fly to their places.
        DataPhaseMediator.Instance.bag_content_transported = new BackpackContent([
            .. done.RewardCurrencyPack.Where(pack => pack.type != CurrencyType.GameSoft),
        ]);
    }

    private void ShowStreak(FloorDoneData done)
    {
        int level = _streak.GetCurrentWinStreakLevel();
        StreakBlock.ActiveSelf = level > 0 || _streak.OldWinStreakLevel > 0;
        StreakHint.ActiveSelf = done is { Win: true, HideClaimAdReward: true };
        if (StreakBlock.ActiveSelf)
            WinStreakIndicator.UpdateViewer(_streak.OldWinStreakLevel, level);
    }

    private void InsertHero()
    {
        RemoveHero();
        _heroesService.TryGetCurrentHeroData(out _, out HeroData? data, out HeroesType type);
        _hero = _heroBuilder.CreateFakeHero(type, data?.EquipedItems).Value;
        SetContent(_hero, new PrefabInfo { localPosition = s_heroPosition, localScale = new Vector3(HeroScale) });
        _hero.Animator?.SetBool(_isWinMode ? "celebrate" : "death", true);
    }

    private void RemoveHero()
    {
        if (_hero is not null)
            DestroyContentItem(_hero);
        _hero = null;
    }

    /// <summary>The reward is paid and saved with the tap. What flies after that is only for the eye.</summary>
    private void Claim()
    {
        if (_isClaimed)
            return;
        _isClaimed = true;
        ClaimButton.Interactable = false;
        _saves.Claim();
        AdsManager.showInterstitial(_isWinMode ? AdConstants.END_LEVEL : AdConstants.FAIL_LEVEL);
        FxTransfer.Play();
        Loop.TryGet<GameSounds>()?.Play(Effect.Coin);
        StartRoutine(CloseMe());
    }

    private IEnumerator CloseMe()
    {
        yield return new WaitSeconds(TransferTime);
        CloseWindow();
    }
}

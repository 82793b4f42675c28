/*
 * Fills the panel about the hero in view and switches its buttons by the given state. OnCreated
 * wires the buttons once; the window and the view states then set the callbacks and call Show or
 * Hide. Show keeps the phase in _current, writes the texts through Describe and decides what is in
 * sight. A press on the locker button comes back through Unlock, which takes the hero from
 * _current. The left and right callbacks must be set before Show, as it shows the arrows by them.
 */
using Engine.Diagnostics;
using Engine.Interface;
using Engine.Scenes;
using Game.Hero.Roster;
using Game.Hero.Styles;
using Game.Kinds;
using Game.Looks;
using Game.Menu.QuestRewards;
using Game.Shell.Popups;
using Game.Shell.Texts;
using Toolkit.Animations;
using Toolkit.Windows;

namespace Game.Menu.Heroes;

/// <summary>Speaks of the hero in the middle: who he is, and how he is won or chosen.</summary>
public sealed class UIActiveLevelInfo : Component, IWindowCreatedHandler
{
    private PopupsService _popupsService = null!;
    private HeroesService _heroService = null!;
    private Action? _startPhaseAction;
    private Action? _selectPhaseAction;
    private Action? _leftActAction;
    private Action? _rightActAction;
    private Action? _questRewardsClaimAction;
    private Action<HeroesType>? _unlockAction;
    /// <summary>
    /// The phase of the last Show, null included; Hide leaves it alone. Unlock needs it because the
    /// locker button tells only whether the shards suffice, not for whom.
    /// </summary>
    private PhaseInfo? _current;
    /// <summary>
    /// Remembered from the last rewards data, because the claim button is switched in Show and Hide
    /// and not when the data comes.
    /// </summary>
    private bool _hasArena;

    /// <summary>
    /// Selected brings the buttons for one hero, Scroll leaves words and strip while the row is on
    /// its way, NewActAvailable swaps them for the overview text and its own button.
    /// </summary>
    public enum State
    {
        Selected = 0,
        Scroll = 1,
        NewActAvailable = 2,
    }

    /// <summary>What the panel says; it comes and goes as one.</summary>
    public SceneObject Words { get; set; } = null!;

    /// <summary>Their faces, of no use where all are in sight.</summary>
    public SceneObject Strip { get; set; } = null!;

    /// <summary>Over all of them, side by side.</summary>
    public Label OverviewText { get; set; } = null!;
    public Label NameText { get; set; } = null!;

    /// <summary>A line about his character.</summary>
    public Label ZoneLabel { get; set; } = null!;
    public Label FavouriteText { get; set; } = null!;
    public Image FavouriteToken { get; set; } = null!;
    public Label UnlockAtText { get; set; } = null!;
    public Button StartPhaseButton { get; set; } = null!;
    public Button SelectPhaseType2Button { get; set; } = null!;
    public Button LeftActButton { get; set; } = null!;
    public Button RightActButton { get; set; } = null!;
    public UIShardsLockerButton ShardHeroLockerButton { get; set; } = null!;

    /// <summary>Leads to what the arena owes, and shows by its mark that it does.</summary>
    public Button QuestRewardsClaimButton { get; set; } = null!;
    public SceneObject QuestRewardsSignClaim { get; set; } = null!;

    /// <summary>None: the words are simply there.</summary>
    public CoroutineAnimation? OnShowAnimation { get; set; }

    public void Construct(PopupsService popupsService, HeroesService heroService) =>
        (_popupsService, _heroService) = (popupsService, heroService);

    public void OnCreated()
    {
        // The handlers read the fields at each press, so a callback can be replaced or set to null
        // later without adding a second handler.
        StartPhaseButton.Clicked.Add(() => _startPhaseAction?.Invoke());
        SelectPhaseType2Button.Clicked.Add(() => _selectPhaseAction?.Invoke());
        LeftActButton.Clicked.Add(() => _leftActAction?.Invoke());
        RightActButton.Clicked.Add(() => _rightActAction?.Invoke());
        QuestRewardsClaimButton.Clicked.Add(() => _questRewardsClaimAction?.Invoke());
        QuestRewardsClaimButton.Object.ActiveSelf = QuestRewardsSignClaim.ActiveSelf = false;
        ShardHeroLockerButton.onClick = Unlock;
    }

    public void SetStartPhaseCallback(Action? start) => _startPhaseAction = start;

    /// <summary>Without a left or a right there is no such arrow.</summary>
    public void SetSelectPhaseCallback(Action? select, Action? left, Action? right) =>
        (_selectPhaseAction, _leftActAction, _rightActAction) = (select, left, right);

    public void SetQuestRewardClaimCallback(Action? claim) => _questRewardsClaimAction = claim;

    /// <summary>Takes the shards and hands the hero over.</summary>
    public void SetUnlockCallback(Action<HeroesType>? unlock) => _unlockAction = unlock;

    public void OnQRClaimer(QuestRewardClaimerData rewards)
    {
        _hasArena = rewards.IsOpen;
        QuestRewardsSignClaim.ActiveSelf = rewards.HasUnclaimedRewards;
    }

    public void Show(PhaseInfo? phase, State state)
    {
        // Stored before the null check: after a null phase the panel keeps its last look, but
        // Unlock finds no hero and does nothing.
        _current = phase;
        if (phase is null)
        {
            Log.Warning("Show - phaseInfo is null");
            return;
        }
        bool isSelected = state == State.Selected;
        Words.ActiveSelf = state != State.NewActAvailable;
        OverviewText.Object.ActiveSelf = state == State.NewActAvailable;
        Strip.ActiveSelf = state != State.NewActAvailable;
        Describe(phase);
        UnlockAtText.Object.ActiveSelf = !phase.isOpen;
        // A hero whose price can be paid gets the invitation to win him, any other the message of
        // his phase. For an open hero the label is already switched off, so the text doesn't
        // matter.
        UnlockAtText.Text = _heroService.IsAffordable(phase.AssignedHero) ? MenuTexts.Of(Loop).WinHero : phase.UnlockMess;
        StartPhaseButton.Object.ActiveSelf = isSelected && phase.isOpen;
        SelectPhaseType2Button.Object.ActiveSelf = state == State.NewActAvailable;
        // An arrow needs a callback as well as the state. If CanGetPrevPhase is false,
        // LevelSelectedState passes null for the left, and no left arrow appears.
        LeftActButton.Object.ActiveSelf = isSelected && _leftActAction is not null;
        RightActButton.Object.ActiveSelf = isSelected && _rightActAction is not null;
        QuestRewardsClaimButton.Object.ActiveSelf = isSelected && _hasArena;
        // Only a closed hero in the middle has a price to show. Hiding in all other cases also
        // removes the button that the hero before him may have left.
        if (isSelected && !phase.isOpen)
            ShardHeroLockerButton.Show(
                _heroService.HeroShardsAmount(phase.AssignedHero),
                _heroService.HeroShardsToUnlockAmount(phase.AssignedHero),
                phase.HeroShardsSprite
            );
        else
            ShardHeroLockerButton.Hide();
        if (state != State.Selected)
            return;
        OnShowAnimation?.Play();
    }

    /// <summary>
    /// Strip, callbacks and _current stay as they are, so the faces remain in sight while the row
    /// moves.
    /// </summary>
    public void Hide()
    {
        Words.ActiveSelf = OverviewText.Object.ActiveSelf = false;
        foreach (Button button in (Button[])[StartPhaseButton, SelectPhaseType2Button, LeftActButton, RightActButton])
            button.Object.ActiveSelf = false;
        QuestRewardsClaimButton.Object.ActiveSelf = false;
        ShardHeroLockerButton.Hide();
    }

    private void Describe(PhaseInfo phase)
    {
        NameText.Text = phase.LevelName;
        // A hero without an asset gets his name only; the lines below it are not written.
        if (!_heroService.TryGetHeroAsset(phase.AssignedHero, out HeroAsset? hero))
            return;
        ZoneLabel.Text = hero.Data.info.description;
        // The first complect counts as his favourite, so the hero's data must hold at least one.
        if (!_heroService.TryGetStyleComplectByType(hero.Data.complects[0], out ItemComplect favourite))
            return;
        MenuTexts texts = MenuTexts.Of(Loop);
        FavouriteToken.Surface = PartPictures.Of(Loop).Get(favourite.openCost.type.Model());
        FavouriteText.Text = (_heroService.IsStyleOpen(favourite.type) ? texts.AtHomeIn : texts.FindsFirst).Replace(
            "{$}",
            favourite.visualInfo.name
        );
    }

    /// <summary>
    /// The locker button passes true while it is in its Active state. The callback set by the
    /// window still does the buying itself and can be refused.
    /// </summary>
    private void Unlock(bool hasEnough)
    {
        if (_current is not { } phase)
            return;
        if (hasEnough)
            _unlockAction?.Invoke(phase.AssignedHero);
        else
            _popupsService.ShowNotification(NotificationPreset.HeroShardsNotEnough);
    }
}

/*
 * Offers passive skills as cards, with two rewarded extras: taking them all, or getting another
 * offer. Listeners store what is sent, OnOpening decides which extras are visible, and
 * FillingScreen fills the slots of learnt skills and starts the cards. A picked card and TakeAll
 * both end in Choose, which locks the input, updates the slots, rests, closes the window and then
 * reports the choice. A reroll runs FillingScreen again on whatever offer is stored by then.
 */
using Engine.Interface;
using Engine.Motion;
using Game.Hero.Skills;
using Game.Kinds;
using Game.Looks.Sounds;
using Game.Shell.Mediation;
using Game.Shell.Popups;
using Toolkit.Windows;

namespace Game.Modes.Survivor.Growth;

/// <summary>A new level: one of three skills is to be picked, and the fight waits for it.</summary>
public sealed class UIChoosePassiveSkillScreen : UIWindowBase
{
    /// <summary>To see what was picked.</summary>
    private const float Rest = 0.5f;

    private PopupsService? _popupService;
    private ChoisePassiveSkillData? _data;
    private SavedPassiveSkillData? _savedData;
    private Action? _reroll;
    private bool _isFirstShow;

    public ChoiceCards Cards { get; set; } = null!;
    public Button TakeAllButton { get; set; } = null!;
    public Button RerollButton { get; set; } = null!;
    public UsingPassiveSkiilBar[] UsingPassives { get; set; } = [];

    public override bool IsRecieveDataBeforeOpen => true;
    public override bool MustBeRead => true;

    private PassiveSkillsData Skills => PassiveSkillsData.Of(Loop);

    public void Construct(PopupsService? popupService = null) => _popupService = popupService;

    public override void OnCreated()
    {
        RegisterDataListener<ChoisePassiveSkillData>(data => _data = data);
        RegisterDataListener<SavedPassiveSkillData>(data => _savedData = data);
        RegisterDataListener<SavedShowCount>(data => _isFirstShow = !data.IsShowing);
        RegisterDataListener<OnReroll>(data => _reroll = data.RerollAction);
        Cards.Picked += card =>
        {
            var skill = (PassiveSkillRogueLikeButton)card;
            skill.OnSelect();
            Choose([skill.Type]);
        };
        TakeAllButton.Clicked.Add(TakeAll);
        RerollButton.Clicked.Add(UseReroll);
    }

    public override void OnOpening()
    {
        // The assignment is also the condition, so an offer is tracked just when its button is
        // shown. On a first show both extras stay hidden, even if their actions were sent.
        if (RerollButton.Object.ActiveSelf = !_isFirstShow && _reroll is not null)
            AdsManager.trackRewardedOffer(AdConstants.PASSIVE_SKILL_REROLL);
        if (TakeAllButton.Object.ActiveSelf = !_isFirstShow && _data?.TakeAllAction is not null)
            AdsManager.trackRewardedOffer(AdConstants.PASSIVE_SKILL_GET_ALL);
        Cards.CentreBelow();
        FillingScreen();
    }

    /// <summary>Whoever closes it from outside has ended the choice.</summary>
    public override void OnClosed()
    {
        // Stops the wait started by Choose, so a window closed during the rest reports no choice.
        Loop.Get<Tweens>().KillAll(this);
        Cards.Clear();
        _data = null;
    }

    private void FillingScreen()
    {
        if (_data is null)
            return;
        foreach (UsingPassiveSkiilBar slot in UsingPassives)
            slot.Clear();
        // Without saved data the comparison with null is false and the loop is skipped. Saved
        // levels count from 0 and slots from 1, so a saved 2 is shown as 3. There must be at least
        // as many slots as saved skills.
        for (int i = 0; i < _savedData?.SkillTypes.Length; i++)
            UsingPassives[i]
                .Fill(_savedData.SkillTypes[i], Skills.GetInfo(_savedData.SkillTypes[i]).Icon, _savedData.SkillLevels[i] + 1);
        var cards = new PassiveSkillRogueLikeButton[_data.SkillTypes.Length];
        for (int i = 0; i < cards.Length; i++)
        {
            cards[i] = Cards.AddSkillCard();
            PassiveSkillType type = _data.SkillTypes[i];
            // Looks for a duo between the offered skill and those already learnt. Without one the
            // partner's name stays empty, and the card doesn't use it.
            SkillDuoContent? duo = Skills.DuoWith(type, _savedData?.SkillTypes ?? []);
            string partner = duo?.PartnerOf(type) is { } other ? Skills.GetInfo(other).SkillName : "";
            cards[i].SetSkillType(type, _data.SkillLevels[i], Skills.GetInfo(type), duo, partner);
        }
        // The first show spins longer: its third card takes 1.75 + 2 × 0.25 = 2.25 seconds, later
        // ones 0.5 + 2 × 0.1 = 0.7.
        Cards.Show(cards, _isFirstShow ? ScreenTimings.First : ScreenTimings.Later, Skills.AllIcons, Skills.AllHeaders);
    }

    private void Choose(IReadOnlyList<PassiveSkillType> chosen)
    {
        // The local copy outlives the closing: OnClosed clears _data, yet SelectSkillAction is
        // called after CloseWindow.
        if (_data is not { } data)
            return;
        Cards.IsLocked = true;
        (TakeAllButton.Interactable, RerollButton.Interactable) = (false, false);
        Loop.TryGet<GameSounds>()?.Play(Effect.Chosen);
        foreach (PassiveSkillType kind in chosen)
            ShowAsOwned(kind);
        Loop.Get<Tweens>()
            .Wait(
                Rest,
                () =>
                {
                    (TakeAllButton.Interactable, RerollButton.Interactable) = (true, true);
                    CloseWindow();
                    data.SelectSkillAction(chosen);
                }
            )
            .For(this)
            .InRealTime();
    }

    private void ShowAsOwned(PassiveSkillType kind)
    {
        // Changes just the slots on screen. A learnt skill goes up a level, a new one takes the
        // first empty slot at level 1, and with no slot free nothing is shown.
        if (Array.Find(UsingPassives, slot => slot.SkillType == kind) is { } known)
        {
            known.UpgradeLevel();
            known.Object.Transform.PunchScale(0.3f, 0.3f).InRealTime();
        }
        else if (Array.Find(UsingPassives, static slot => slot.SkillType is null) is { } free)
        {
            free.Fill(kind, Skills.GetInfo(kind).Icon, 1);
            free.Object.Transform.PunchScale(0.3f, 0.3f).InRealTime();
        }
    }

    private void TakeAll() =>
        AskForPresent(
            AdConstants.PASSIVE_SKILL_GET_ALL,
            () =>
            {
                _data?.TakeAllAction?.Invoke();
                // The cards may still be spinning when the reward arrives, so each is brought to
                // its result and marked before the rest begins.
                foreach (ARogueLikeButton card in Cards.Cards)
                {
                    card.FinishSpin();
                    card.Mark.ActiveSelf = true;
                }
                // The whole offer goes through as one choice: three skills update up to three
                // slots, but the window closes and reports once.
                Choose(_data?.SkillTypes ?? []);
            }
        );

    /// <summary>The service sends another offer while the window stays open.</summary>
    private void UseReroll() =>
        AskForPresent(
            AdConstants.PASSIVE_SKILL_REROLL,
            () =>
            {
                _reroll?.Invoke();
                // Read again after the call, because the listener may have replaced _reroll
                // meanwhile; none hides the button.
                RerollButton.Object.ActiveSelf = _reroll is not null;
                Cards.CentreBelow();
                FillingScreen();
            }
        );

    private void AskForPresent(string placement, Action given)
    {
        // No advertisement starts once a choice has locked the cards or the offer is gone.
        if (Cards.IsLocked || _data is null)
            return;
        AdsManager.showRewarded(
            placement,
            isEarned =>
            {
                // Without the reward the offer is left as it was, and a single card can still be
                // picked.
                if (isEarned)
                    given();
                else
                    _popupService.TellNotReady();
            }
        );
    }
}

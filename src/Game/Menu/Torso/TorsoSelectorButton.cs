/*
 * Runs one card in the window of skins: it works out the skin's state, announces it to the card's
 * layout and answers taps. SetData must come first, since everything else goes through the window
 * it stores. A tap first tries to put the skin on; failing that, a skin won by presents asks for
 * one, and when it is earned UpdateView counts it and works out the state again. Wearing a skin
 * goes back through the window, which refreshes the other cards.
 */
using Engine.Drawing;
using Engine.Interface;
using Engine.Scenes;
using Game.Kinds;
using Game.Menu.Customize;
using Game.Shell.Mediation;
using Game.Shell.Popups;
using Toolkit.LocalEvents;

namespace Game.Menu.Torso;

public enum SelectorStateType
{
    Available = 0,

    /// <summary>Presents bring it.</summary>
    ReadyToAvailable = 1,
    Equiped = 2,
    Block = 3,
}

/// <summary>The card of a skin. A tap puts it on, or opens the next present for it.</summary>
public sealed class TorsoSelectorButton : Component
{
    private const string Placement = AdConstants.NEW_PLAYER_TORSO;

    private PopupsService? _popupsService;
    private TorsoMenuSelector _torsoMenuSelector = null!;
    private int _targetAdCount;
    private int _showAdCount;
    private TorsoPartUnlockType _typeUnlock;

    public Button Button { get; set; } = null!;
    public LESAggregator Aggregator { get; set; } = null!;
    public Label AdCountText { get; set; } = null!;
    public Label Way { get; set; } = null!;
    public Image[] Icons { get; set; } = [];
    public Label[] Names { get; set; } = [];

    public BodySkinType SkinType { get; private set; }
    public SelectorStateType CurrentState { get; private set; }

    /// <summary>
    /// Read from the window each time and not kept, because the window replaces its data whenever a
    /// new menu sends some. It must have arrived before a card is set up.
    /// </summary>
    private TorsoButtonData Services => _torsoMenuSelector.ServicesData!;

    public void Construct(PopupsService? popupsService) => _popupsService = popupsService;

    /// <summary>
    /// Meant to run once per card, as each call adds another Tap to the button. Window, unlock type
    /// and way must be set before UpdateView, which reads them directly or through the callbacks it
    /// sets off.
    /// </summary>
    public void SetData(in TorsoData data, TorsoMenuSelector window)
    {
        (SkinType, _torsoMenuSelector) = (data.skinType, window);
        (_targetAdCount, _typeUnlock) = (data.unlockValue, data.typeUnlock);
        Way.Text = data.way;
        foreach (Label name in Names)
            name.Text = data.name;
        SetPicture(data.skinImage);
        Button.Clicked.Add(Tap);
        UpdateView(showReward: false);
    }

    public void SetPicture(Surface picture)
    {
        foreach (Image icon in Icons)
            icon.Surface = picture;
    }

    /// <summary>
    /// Keeps the state and runs the callbacks registered for it, which is what redraws the card.
    /// </summary>
    public void Announce(SelectorStateType state)
    {
        CurrentState = state;
        Aggregator.Invoke(state);
    }

    /// <param name="showReward">A present has just been opened for it.</param>
    public void UpdateView(bool showReward)
    {
        // Skins not won by presents, and those already owned, need no counting: they are either
        // available or blocked.
        if (_typeUnlock != TorsoPartUnlockType.Reward || Services.checkAvailable(SkinType))
        {
            Announce(Services.checkAvailable(SkinType) ? SelectorStateType.Available : SelectorStateType.Block);
            return;
        }
        // The present is reported before the count is read, so that the number below already
        // includes it.
        if (showReward)
            Services.onWatchReward(SkinType);
        _showAdCount = Services.getRewardCount(SkinType);
        // It may have become cheaper since the player began.
        if (_showAdCount < _targetAdCount)
        {
            // With 5 wanted and 3 opened the card says "Click 2x".
            AdCountText.Text = $"Click {_targetAdCount - _showAdCount}x";
            Announce(SelectorStateType.ReadyToAvailable);
            return;
        }
        // Reached once enough presents are counted, with or without a new one; the skin is
        // reported as available before the card shows it.
        Services.onSkinAvailable(SkinType);
        Announce(SelectorStateType.Available);
    }

    private void Tap()
    {
        if (TryWear())
            return;
        if (_typeUnlock != TorsoPartUnlockType.Reward)
        {
            // Only a skin without a stated way gets a message; otherwise the card already says
            // where it comes from.
            if (Way.Text.Length == 0)
                UICustomizeContentView.TellOfSecret();
            return;
        }
        _popupsService.AskForPresent(
            Placement,
            isEarned =>
            {
                if (!isEarned)
                {
                    _popupsService.TellNotReady();
                    return;
                }
                // Has to come before the second try: it reports the present and, with the last
                // one, makes the skin available.
                UpdateView(showReward: true);
                // The last one puts it on, as in the wardrobe.
                TryWear();
            }
        );
    }

    private bool TryWear()
    {
        if (!Services.onEquip(SkinType))
            return false;
        // Replaces the state this card announced before with Equiped, and takes that mark from the
        // card worn until now.
        _torsoMenuSelector.ShowWorn(this);
        return true;
    }
}

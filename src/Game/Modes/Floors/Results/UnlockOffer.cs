using System.Collections;
using Engine.Interface;
using Engine.Scenes;
using Game.Menu.Customize;
using Game.Modes.EndGame;
using Game.Profile.Saves;
using Game.Shell.Mediation;
using Game.Shell.Popups;
using Toolkit.LocalEvents;

namespace Game.Modes.Floors.Results;

/// <summary>Asks whether the player wants what is shown, for an advertisement, or leaves it.</summary>
public sealed class UnlockOffer : Component
{
    private SavesService? _saves;
    private bool? _choice;

    /// <summary>The words and buttons, hidden until there is something to choose.</summary>
    public SceneObject BtnContainer { get; set; } = null!;
    public ButtonInfo ClaimAdBtn { get; set; } = null!;
    public Button LeaveBtn { get; set; } = null!;

    /// <summary>Fired on the window's stage as the question comes.</summary>
    public LESDoEventSelector? LoadEventOnFullFilled { get; set; }

    public void Construct(SavesService? saves = null) => _saves = saves;

    /// <summary>Goes on until the player has chosen, and the advertisement is over.</summary>
    /// <param name="service">Keeps what the player owns. None: whatever is chosen changes nothing.</param>
    /// <param name="place">Where the advertisement is shown.</param>
    /// <param name="delayLeave">In seconds.</param>
    public IEnumerator Ask<T>(
        T item,
        CustomizeService? service,
        string place,
        float delayLeave,
        PopupsService? popups,
        LESAggregator? stage
    )
        where T : struct, Enum
    {
        _choice = null;
        BtnContainer.ActiveSelf = true;
        ClaimAdBtn.Say(null);
        ClaimAdBtn.SetButtonState(interactable: true, bubble: true);
        LeaveBtn.Interactable = true;
        ButtonInfo.DelayShow(LeaveBtn, delayLeave);
        if (stage is not null)
            LoadEventOnFullFilled?.DoEvent(stage, oneCallPerFrame: true);
        try
        {
            while (_choice is null)
                yield return null;
            LeaveBtn.Interactable = false;
            ClaimAdBtn.SetButtonState(interactable: false, bubble: false);
            if (service?.IsUnlocked(item) == false)
            {
                if (_choice == false)
                    service.SetUnlockState(item, isUnlocked: false);
                else if (!AdsManager.isRewardedAvailable(place))
                    popups.TellNotReady();
                else
                    yield return Watch(item, service, place);
            }
        }
        finally
        {
            BtnContainer.ActiveSelf = false;
        }
    }

    protected override void WhenCreated()
    {
        BtnContainer.ActiveSelf = false;
        ClaimAdBtn.Btn.Clicked.Add(() => _choice ??= true);
        LeaveBtn.Clicked.Add(() => _choice ??= false);
    }

    private IEnumerator Watch<T>(T item, CustomizeService service, string place)
        where T : struct, Enum
    {
        bool isOver = false;
        AdsManager.showRewarded(
            place,
            isEarned =>
            {
                isOver = true;
                if (!isEarned)
                    return;
                service.SetUnlockState(item, isUnlocked: true);
                service.TrySelectItem(item);
                _saves?.SaveCachedData();
            }
        );
        while (!isOver)
            yield return null;
    }
}

/*
 * Puts an offer and its refusal on screen and reports the choice as true or false to the callback
 * given on activation. The button handlers are wired once, on creation, while texts and callback
 * change with each activation. Either answer hides both buttons before the callback runs.
 */
using Engine.Interface;
using Engine.Scenes;
using Game.Profile.Streak;
using Toolkit.Texts;

namespace Game.Modes.Floors.Chest;

/// <summary>Two answers to one question: more of it for an advertisement, or as it is.</summary>
public sealed class AdOfferButtonsManager : Component
{
    private Action<bool>? _onAnswer;

    public AdOffer Accept { get; set; } = null!;
    public Button DeclineBtn { get; set; } = null!;
    public Label DeclineField { get; set; } = null!;

    /// <param name="pointer">In braces it stands for the numbers.</param>
    public void Activate(
        string acceptMess,
        string declineMess,
        char pointer,
        double offerValue,
        double declineOfferValue,
        Action<bool> onAnswer
    )
    {
        Accept.Activate(acceptMess, (float)offerValue, pointer);
        DeclineField.AppendFormat(declineMess, declineOfferValue, numFormat: ShortNumFormat.Truncate, char1: pointer).End();
        _onAnswer = onAnswer;
        Object.ActiveSelf = true;
    }

    public void Deactivate()
    {
        // From here on a further click finds no callback and reports nothing.
        _onAnswer = null;
        Accept.Deactivate();
        Object.ActiveSelf = false;
    }

    protected override void WhenCreated()
    {
        Accept.OnClick = () => Answer(isAccepted: true);
        Accept.Init();
        DeclineBtn.Clicked.Add(() => Answer(isAccepted: false));
    }

    private void Answer(bool isAccepted)
    {
        // Taken out first because Deactivate clears the field. The callback comes last, so it may
        // activate the buttons again for another question without having them hidden right after.
        Action<bool>? onAnswer = _onAnswer;
        Deactivate();
        onAnswer?.Invoke(isAccepted);
    }
}

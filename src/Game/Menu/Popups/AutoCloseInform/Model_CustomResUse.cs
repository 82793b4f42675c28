/*
 * Fades a message in, lets it stay, fades it out and reports OnDone last.
 */
namespace Game.Menu.Popups.AutoCloseInform;

/// <summary>Says quietly that something was used up.</summary>
public sealed class Model_CustomResUse : AFadingModel
{
    public override void Show(string message, float timeOnScreen)
    {
        // Stops what an earlier message had scheduled, so its end can't close this one.
        SetAsHidden();
        SetText(message);
        FadeAllItems(isIn: true);
        After(
            timeOnScreen,
            () =>
            {
                FadeAllItems(isIn: false);
                After(FadeOutTime, () => OnDone?.Invoke());
            }
        );
    }
}

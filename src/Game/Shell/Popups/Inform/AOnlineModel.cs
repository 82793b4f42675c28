/*
 * Switches between a checking view and an offline view. Show and the button both start
 * VerifyConnection, whose result leads either to WhenOnline or to the offline view.
 */
using Engine.Scenes;

namespace Game.Shell.Popups.Inform;

/// <summary>Stays until the player is online. Its button tries again.</summary>
public abstract class AOnlineModel : Model
{
    /// <summary>Shown during a check.</summary>
    public SceneObject? VerifyObj { get; set; }

    /// <summary>Shown when there is no connection.</summary>
    public SceneObject? PopupObj { get; set; }

    public override void Show(string title, string mess, IDataInformer? dataInformer)
    {
        SetTexts(title, mess);
        VerifyConnection();
    }

    public void VerifyConnection()
    {
        // Set before the check starts, so that it can't cover the result of a check that answers
        // at once.
        ShowInternetChecker();
        InternetConnection
            .Of(Loop)
            .CheckConnection(isConnected =>
            {
                if (isConnected)
                    WhenOnline();
                else
                    ShowNoInternetPopup();
            });
    }

    public void ShowInternetChecker() => Switch(isChecking: true);

    public void ShowNoInternetPopup() => Switch(isChecking: false);

    /// <summary>
    /// The checking view is still on when this is called; the derived design decides whether to
    /// close or to check again.
    /// </summary>
    protected abstract void WhenOnline();

    /// <summary>
    /// Replaces the closing of the base design: the button can't dismiss the message.
    /// </summary>
    protected override void WhenButtonClicked() => VerifyConnection();

    private void Switch(bool isChecking)
    {
        VerifyObj?.ActiveSelf = isChecking;
        PopupObj?.ActiveSelf = !isChecking;
    }
}

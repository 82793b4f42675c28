/*
 * Shows a question with two answers. Show shakes the board and passes the rest to AssignData,
 * which sets the texts and opens the question for an answer. The additional data is left to
 * designs that override Show.
 */
namespace Game.Shell.Popups.Confirmation;

/// <summary>The plain question.</summary>
public class Model : AQuestionModel
{
    public virtual void Show(
        string title,
        string mess,
        string confirmTitle,
        string declineTitle,
        Action? onConfirm,
        Action? onDecline,
        IConfirmationData? additionalData
    )
    {
        Shake();
        AssignData(title, mess, confirmTitle, declineTitle, onConfirm, onDecline);
    }

    /// <summary>
    /// Apart from Show, so that a derived design can ask without the shake.
    /// </summary>
    protected void AssignData(
        string title,
        string mess,
        string confirmTitle,
        string declineTitle,
        Action? onConfirm,
        Action? onDecline
    )
    {
        SetTexts(title, mess);
        Ask(confirmTitle, declineTitle, onConfirm, onDecline);
    }
}

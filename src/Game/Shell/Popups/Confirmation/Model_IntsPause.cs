/*
 * Puts the length of the break into the question and into a label of its own, then asks through
 * AssignData, without the shake of the plain question.
 */
using System.Globalization;
using Engine.Interface;

namespace Game.Shell.Popups.Confirmation;

/// <summary>Offers a break from advertisements and says how long it lasts.</summary>
public sealed class Model_IntsPause : Model
{
    private const string Amount = "{#}";

    public Label? TimeDescription { get; set; }

    public override void Show(
        string title,
        string mess,
        string confirmTitle,
        string declineTitle,
        Action? onConfirm,
        Action? onDecline,
        IConfirmationData? additionalData
    )
    {
        // With other data or none, the message keeps its placeholder and the label its last text.
        if (additionalData is IntsPauseTime pause)
        {
            string time = Minutes(pause.RemainSecondsAmount);
            mess = mess.Replace(Amount, time, StringComparison.Ordinal);
            TimeDescription?.Text = $"{time} mins";
        }
        AssignData(title, mess, confirmTitle, declineTitle, onConfirm, onDecline);
    }

    /// <summary>
    /// Gives 120 seconds as "2", 90 as "1:30" and 65 as "1:05"; the seconds are left out only when
    /// they are zero.
    /// </summary>
    private static string Minutes(int seconds)
    {
        (int minutes, int rest) = Math.DivRem(seconds, 60);
        string whole = minutes.ToString(CultureInfo.InvariantCulture);
        return rest == 0 ? whole : whole + rest.ToString(":00", CultureInfo.InvariantCulture);
    }
}

using Engine.Interface;
using Toolkit.Texts;

namespace Game.Shell.Popups.Confirmation;

/// <summary>Offers to remove all advertisements, with some money on top.</summary>
public sealed class Model_InApp_NoAds : Model
{
    public Label? RewardField { get; set; }

    /// <summary>With the replacer key in braces for the amount.</summary>
    public string RewardMess { get; set; } = "+{#}";
    public char ReplacerKey { get; set; } = '#';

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
        if (additionalData is ConfirmationInAppNoAddsData offer)
            RewardField
                .AppendFormat(RewardMess, offer.SoftReward.amount, numFormat: ShortNumFormat.Truncate, char1: ReplacerKey)
                .End();
        AssignData(title, mess, confirmTitle, declineTitle, onConfirm, onDecline);
    }
}

using Game.Shell.Indicators;

namespace Game.Shell.Popups.CountDowner;

/// <summary>Reminds the player of the win streak that is at stake.</summary>
public sealed class ReviveWinStrike : ACountDownerModel
{
    public UIWinStreakIndicator? WinStreakIndicator { get; set; }

    public override void Show(in CountDownerConfirmationData data)
    {
        base.Show(data);
        if (data.AdditionalData is CountDownerStrikeData strike)
            WinStreakIndicator?.UpdateViewer(strike.StrikeLevel, strike.StrikeLevel);
    }
}

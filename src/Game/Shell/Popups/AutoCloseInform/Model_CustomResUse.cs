using Toolkit.LocalEvents;

namespace Game.Shell.Popups.AutoCloseInform;

/// <summary>Says quietly that something was used up.</summary>
public sealed class Model_CustomResUse : AFadingModel
{
    /// <summary>Hears, if there is one, that the note begins to go.</summary>
    public LESAggregator? Aggregator { get; set; }
    public LESDoEventSelector? OnClosedScreen { get; set; }

    public override void Show(string message, float timeOnScreen)
    {
        SetAsHidden();
        SetText(message);
        FadeAllItems(isIn: true, FadeInTime);
        After(
            timeOnScreen,
            () =>
            {
                FadeAllItems(isIn: false, FadeOutTime);
                Aggregator?.Invoke(OnClosedScreen);
                After(FadeOutTime, () => OnDone?.Invoke());
            }
        );
    }
}

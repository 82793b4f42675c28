using Engine.Diagnostics;
using Engine.Scenes;

namespace Game.Shell.Mediation;

/// <summary>How the game asks for advertisements, always with a place from <see cref="AdConstants"/>.</summary>
public static class AdsManager
{
    /// <summary>Raised after each interstitial that was asked for, shown or not.</summary>
    public static event Action? OnInterstitialShown
    {
        add => Here.OnInterstitialShown += value;
        remove => Here.OnInterstitialShown -= value;
    }

    /// <summary>While the player has a break from interstitials, asking for one does nothing.</summary>
    public static bool SkipInterstitials_timeable
    {
        get => Here.IsOnBreak;
        set => Here.IsOnBreak = value;
    }

    /// <summary>For whoever tests the game: none is ready.</summary>
    public static bool SkipInterstitials
    {
        get => Here.SkipInterstitials;
        set => Here.SkipInterstitials = value;
    }

    /// <inheritdoc cref="SkipInterstitials"/>
    public static bool SkipRewards
    {
        get => Here.SkipRewards;
        set => Here.SkipRewards = value;
    }

    /// <summary>Whether "watch this and get more" may be offered. Where all is given freely, it would only trap the hasty.</summary>
    public static bool ShowsAdvertisements => NetworkMediator.ShowsAdvertisements;

    /// <summary>Whether there was one to show when the last was asked for.</summary>
    public static bool WasInterstitialReady => Here.WasInterstitialReady;

    private static State Here => GameLoop.Current.GetOrCreate<State>();

    public static bool isRewardedAvailable(string place) => Varnel.isRewardedAvailable(place);

    public static bool isRewardedPlacementAvailable(string place) => Varnel.isRewardedPlacementAvailable(place);

    public static bool isInterstitialAvailable(string place) => Varnel.isInterstitialAvailable(place);

    /// <summary>The callback hears once whether the reward was earned.</summary>
    public static void showRewarded(string place, Action<bool>? onClose) => Varnel.showRewarded(place, onClose);

    public static void showInterstitial(string place)
    {
        if (SkipInterstitials_timeable)
            return;
        Here.WasInterstitialReady = isInterstitialAvailable(place);
        Varnel.showInterstitial(place);
        Here.TellShown();
    }

    public static void showAppOpenAd(string place) => NetworkMediator.ShowAppOpenAd(place);

    public static void trackRewardedOffer(string place) => Varnel.trackRewardedOffer(place);

    public static void trackInterstitialOffer(string place) => Varnel.trackInterstitialOffer(place);

    private sealed class State
    {
        public event Action? OnInterstitialShown;

        public bool IsOnBreak { get; set; }
        public bool WasInterstitialReady { get; set; }
        public bool SkipInterstitials { get; set; }
        public bool SkipRewards { get; set; }

        public void TellShown() => Faults.CallEach(OnInterstitialShown);
    }
}

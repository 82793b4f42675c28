using Engine.Diagnostics;
using Engine.Scenes;
using Engine.Storage;
using Game.Profile.Remote;

namespace Game.Shell.Mediation;

/// <summary>Why interstitials rest for a while.</summary>
public enum InterCDType
{
    FirstAppStart = 0,
    AppStart = 1,
    AfterInter = 2,
    AfterReward = 3,
}

/// <summary>When the next interstitial may come, in real time. That moment never moves forward again.</summary>
internal sealed class InterstitialRest(GameLoop loop)
{
    /// <summary>Its being there tells that the game was started before.</summary>
    private const string Marker = "dat01.s";

    private double _nextInterstitionalTime;
    private bool _isAppLoaded;

    public bool IsOver => loop.Clock.RealNow >= _nextInterstitionalTime;

    public void Begin(InterCDType reason, GlobalAdsConfig? rules)
    {
        if (rules is null)
            return;
        int seconds = reason switch
        {
            InterCDType.FirstAppStart => rules.interstitional.skipAfterFirstAppStart,
            InterCDType.AppStart => rules.interstitional.skipAfterAppStart,
            InterCDType.AfterInter => rules.interstitional.skipAfterInterstitional,
            _ => rules.interstitional.skipAfterReward,
        };
        _nextInterstitionalTime = Math.Max(_nextInterstitionalTime, loop.Clock.RealNow + seconds);
    }

    /// <summary>Only the first call counts.</summary>
    public void BeginWithStart(GlobalAdsConfig? rules)
    {
        if (_isAppLoaded)
            return;
        _isAppLoaded = true;
        Begin(WasStartedBefore() ? InterCDType.AppStart : InterCDType.FirstAppStart, rules);
    }

    private bool WasStartedBefore()
    {
        if (loop.TryGet<DataFolder>() is not { } data)
            return false;
        string path = data.PathOf(Marker);
        if (data.Files.Exists(path))
            return true;
        try
        {
            data.Files.Write(path, []);
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            Log.Warning($"{Marker} can't be written: {e.Message}");
        }
        return false;
    }
}

/// <summary>How long rewarded advertisements stay open, by place.</summary>
internal sealed class AdTimer(GameLoop loop)
{
    private readonly Dictionary<string, double> _currAds = [];

    /// <summary>Whole seconds, once it is over.</summary>
    public string Measure(ADType kind, AdNews news, string place)
    {
        if (kind != ADType.Reward)
            return "0";
        if (news == AdNews.Shown)
            _currAds.TryAdd(place, loop.Clock.RealNow);
        else if (_currAds.Remove(place, out double begun))
            return FormattableString.Invariant($"{loop.Clock.RealNow - begun:0}");
        return "0";
    }
}

using Game.Profile.Remote;

namespace Game.Shell.Mediation;

public enum ADType
{
    Reward = 0,
    Interstitial = 1,
    Banner = 2,
    AppOpen = 3,
}

public enum AdNews
{
    Loaded,
    LoadFailed,
    Shown,
    ShowFailed,
    Clicked,

    /// <summary>Watched long enough.</summary>
    Earned,
    Closed,
    Paid,
}

/// <param name="Revenue">In US dollars.</param>
public readonly record struct AdInfo(string Place = "", string Network = "", string Unit = "", double Revenue = 0);

/// <summary>Whoever shows advertisements. It may answer late, twice or never; it speaks on the main thread.</summary>
public interface IAdPort
{
    event Action<ADType, AdNews, AdInfo>? Happened;

    /// <summary>False for one that only grants what is asked for: then nothing may be offered for watching.</summary>
    bool ShowsAdvertisements { get; }

    Task<bool> Start();

    /// <param name="unitId">Empty when the settings name none.</param>
    bool IsSetUp(ADType kind, string unitId);

    /// <summary>Comes before the first banner is loaded.</summary>
    void PlaceBanner(GlobalAdsConfig.Banner look);

    void Load(ADType kind);

    bool IsReady(ADType kind);

    void Show(ADType kind, string place);

    void Hide(ADType kind);
}

/// <summary>Shows nothing and asks nobody: what would be earned by watching is a gift.</summary>
public sealed class GiftPort : IAdPort
{
    public event Action<ADType, AdNews, AdInfo>? Happened;

    public bool ShowsAdvertisements => false;

    public Task<bool> Start() => Task.FromResult(true);

    public bool IsSetUp(ADType kind, string unitId) => kind == ADType.Reward;

    public void PlaceBanner(GlobalAdsConfig.Banner look) { }

    public void Load(ADType kind) { }

    public bool IsReady(ADType kind) => kind == ADType.Reward;

    public void Show(ADType kind, string place)
    {
        if (kind == ADType.Reward)
            Happened?.Invoke(kind, AdNews.Earned, new AdInfo(place));
    }

    public void Hide(ADType kind) { }
}

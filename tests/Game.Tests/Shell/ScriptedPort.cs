using Game.Profile.Remote;
using Game.Shell.Mediation;

namespace Game.Tests.Shell;

/// <summary>Shows advertisements only as far as a test tells it to.</summary>
internal sealed class ScriptedPort : IAdPort
{
    public event Action<ADType, AdNews, AdInfo>? Happened;

    public List<ADType> Loads { get; } = [];
    public GlobalAdsConfig.Banner Banner { get; private set; }
    public int Shows { get; private set; }
    public int Openings { get; private set; }
    public bool IsOnline { get; set; } = true;
    public bool ShowsAdvertisements => true;

    public Task<bool> Start() => Task.FromResult(true);

    public bool IsSetUp(ADType kind, string unitId) => true;

    public void PlaceBanner(GlobalAdsConfig.Banner look) => Banner = look;

    public void Load(ADType kind) => Loads.Add(kind);

    public bool IsReady(ADType kind) => IsOnline;

    public void Show(ADType kind, string place)
    {
        if (kind == ADType.AppOpen)
            Openings++;
        else
            Shows++;
    }

    public void Hide(ADType kind) { }

    public void Tell(ADType kind, AdNews news, AdInfo? info = null) => Happened?.Invoke(kind, news, info ?? new AdInfo("place"));
}

using Engine.Diagnostics;

namespace Game.Shell.Popups.Rewards;

/// <summary>Shows each reward in the view that is made for its preset.</summary>
public sealed class Model : AbaseModel
{
    private ARewardable? _shown;

    public Dictionary<RewardPreset, ARewardable> Presets { get; } = [];

    public override void Init()
    {
        foreach (ARewardable view in Presets.Values)
        {
            view.OnCreated();
            view.Close();
        }
    }

    public void Show(in RewardsData data)
    {
        if (data.DataReward is null || !Presets.TryGetValue(data.presetType, out ARewardable? view))
        {
            Log.Error($"No view can show the reward {data.presetType}.");
            if (_shown is null)
                OnDone?.Invoke();
            return;
        }
        OnLeft();
        _shown = view;
        // Before the reward is looked at: a view that can't show it closes at once.
        view.OnClose = OnDone;
        view.ApplyData(data);
    }

    public override void OnLeft()
    {
        ARewardable? left = _shown;
        _shown = null;
        left?.OnClose = null;
        left?.Close();
    }
}

using System.Numerics;
using Engine.Diagnostics;
using Game.Shell.Popups.Informers;

namespace Game.Shell.Popups.WaveInform;

/// <summary>Hands each piece of news to the banner that is made for it. The popup is open as long as any banner can be seen.</summary>
public sealed class Model : AbaseModel
{
    public Dictionary<BattleNotificationPreset, AWaveInformer> Presets { get; } = [];

    public override void Init()
    {
        foreach (AWaveInformer informer in Presets.Values)
        {
            informer.Close();
            informer.Closed = CloseIfEmpty;
        }
    }

    public void Show(BattleNotificationPreset presetType, IDataInformer? data, float timeOnScreen)
    {
        Transform.LocalScale = Vector3.One;
        if (data is not null && Presets.TryGetValue(presetType, out AWaveInformer? informer))
        {
            informer.ApplyData(data, timeOnScreen);
            return;
        }
        Log.Error($"No banner can show {presetType}.");
        CloseIfEmpty();
    }

    /// <summary>Out of sight until the next piece of news, whatever banners are up.</summary>
    public void SetAsHidden() => Transform.LocalScale = Vector3.Zero;

    public override void OnLeft()
    {
        foreach (AWaveInformer informer in Presets.Values)
            if (informer.Object.ActiveSelf)
                informer.Close();
    }

    private void CloseIfEmpty()
    {
        if (!Presets.Values.Any(informer => informer.Object.ActiveSelf))
            OnDone?.Invoke();
    }
}

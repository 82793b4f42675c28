/*
 * Keeps one count-down question at a time over the backdrop. Show picks the model by preset, each
 * model's OnDone leads through CloseManager to the popup's, and OnLeft clears up.
 */
using Engine.Diagnostics;
using Engine.Scenes;

namespace Game.Shell.Popups.CountDowner;

/// <summary>Shows the question that a preset names, over a common backdrop.</summary>
public sealed class DesignManager : AbaseModel
{
    private ACountDownerModel? _shown;

    public SceneObject? Back { get; set; }
    public Dictionary<CountDownerConfirmationPreset, ACountDownerModel> Presets { get; } = [];

    public override void Init()
    {
        foreach (ACountDownerModel model in Presets.Values)
        {
            model.Init();
            // Every question starts hidden, with no timer running.
            model.Close();
            model.OnDone = () => CloseManager(model);
        }
        Back?.ActiveSelf = false;
    }

    public void Show(in CountDownerConfirmationData data)
    {
        if (!Presets.TryGetValue(data.presetType, out ACountDownerModel? model))
        {
            Log.Error($"No count-down question is made for {data.presetType}; it counts as declined.");
            // A question already on screen stays; only a popup with nothing to show is closed.
            if (_shown is null)
                OnDone?.Invoke();
            data.onDecline?.Invoke();
            return;
        }
        // The replaced question is hidden without an answer. The same model is kept, and its Show
        // starts the timer anew.
        if (_shown != model)
            _shown?.Close();
        _shown = model;
        Back?.ActiveSelf = true;
        model.Show(data);
    }

    /// <summary>It stays in sight while the popup closes.</summary>
    public void CloseManager(ACountDownerModel model)
    {
        model.StopTimer();
        OnDone?.Invoke();
    }

    public override void OnLeft()
    {
        ACountDownerModel? left = _shown;
        // Forgotten and hidden before the last call, which declines an open question: the asker
        // may react by showing another, and that one must not be wiped.
        _shown = null;
        left?.Close();
        Back?.ActiveSelf = false;
        left?.OnLeft();
    }
}

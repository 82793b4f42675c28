using Engine.Drawing;
using Engine.Interface;
using Engine.Motion;
using Game.Modes.EndGame;

namespace Game.Modes.Floors.Results;

/// <summary>What a floor has paid. The card waits for whatever else is said about the run.</summary>
public sealed class RewardItem : ARewardItem
{
    private int _informersLeft;
    private Tween _wait;

    public bool UseBorder { get; set; } = true;

    /// <param name="border">None: the card has no border.</param>
    /// <param name="amount">None is shown if it is negative.</param>
    /// <param name="addedOrder">The place in the list, from 0.</param>
    /// <param name="informers">The card waits for those that are open now.</param>
    public void UpdateData(
        Surface? icon,
        PanelLook? border,
        double amount,
        float delayView,
        int addedOrder,
        IReadOnlyList<IInformer> informers
    )
    {
        _wait = Fill(icon, UseBorder ? border : null, amount, delayView, addedOrder);
        _informersLeft = 0;
        foreach (IInformer informer in informers)
        {
            if (!informer.IsOpened)
                continue;
            _informersLeft++;
            informer.OnClose += GoOn;
        }
        _wait.IsPaused = _informersLeft > 0;
    }

    private void GoOn() => _wait.IsPaused = --_informersLeft > 0;
}

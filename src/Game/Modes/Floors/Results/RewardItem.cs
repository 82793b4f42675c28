using System.Numerics;
using Engine.Drawing;
using Engine.Interface;
using Engine.Motion;
using Engine.Scenes;
using Game.Looks.Sounds;
using Toolkit.Texts;

namespace Game.Modes.Floors.Results;

/// <summary>One card of a list of rewards. They spring up one after another.</summary>
public sealed class RewardItem : Component
{
    private const float Seconds = 0.4f;

    /// <summary>Each card sounds a little higher than the last.</summary>
    private static readonly int[] s_steps = [0, 3, 5, 8, 10, 12];

    private int _informersLeft;
    private Tween _wait;

    public bool UseBorder { get; set; } = true;
    public Panel? Border { get; set; }
    public Image Icon { get; set; } = null!;
    public Label Amount { get; set; } = null!;
    public float DelayNextItem { get; set; } = 0.25f;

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
        Icon.Surface = icon;
        if (Border is not null)
            (Border.Enabled, Border.Look) = (UseBorder && border is not null, border ?? Border.Look);
        Amount.Object.ActiveSelf = amount >= 0;
        Amount.AppendShortNum(Math.Floor(amount)).End();
        Transform.LocalScale = Vector3.Zero;
        _wait = Loop.Get<Tweens>().Wait(delayView + DelayNextItem * addedOrder, () => Appear(addedOrder)).For(Object);
        WaitFor(informers);
    }

    private void WaitFor(IReadOnlyList<IInformer> informers)
    {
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

    private void Appear(int addedOrder)
    {
        Transform.ScaleTo(1, Seconds).With(Ease.OutBack);
        Loop.TryGet<GameSounds>()
            ?.Play(Effect.PickUp, pitch: GameSounds.Higher(s_steps[Math.Min(addedOrder, s_steps.Length - 1)]));
    }
}

using System.Numerics;
using Engine.Drawing;
using Engine.Interface;
using Engine.Motion;
using Engine.Scenes;
using Game.Looks.Sounds;
using Toolkit.Texts;

namespace Game.Modes.EndGame;

/// <summary>One card of a list of rewards. They spring up one after another.</summary>
public abstract class ARewardItem : Component
{
    private const float Seconds = 0.4f;

    /// <summary>Each card sounds a little higher than the last.</summary>
    private static readonly int[] s_steps = [0, 3, 5, 8, 10, 12];

    public Panel? Border { get; set; }
    public Image Icon { get; set; } = null!;
    public Label Amount { get; set; } = null!;
    public float DelayNextItem { get; set; } = 0.25f;

    /// <param name="border">None: the card has no border.</param>
    /// <param name="amount">None is shown if it is negative.</param>
    /// <param name="order">The place in the list, from 0.</param>
    /// <returns>The wait until the card springs up.</returns>
    protected Tween Fill(Surface? icon, PanelLook? border, double amount, float delay, int order)
    {
        Icon.Surface = icon;
        if (Border is not null)
            (Border.Enabled, Border.Look) = (border is not null, border ?? Border.Look);
        Amount.Object.ActiveSelf = amount >= 0;
        Amount.AppendAmount(Math.Floor(amount)).End();
        Transform.LocalScale = Vector3.Zero;
        return Loop.Get<Tweens>().Wait(delay + DelayNextItem * order, () => Appear(order)).For(Object);
    }

    private void Appear(int order)
    {
        Transform.ScaleTo(1, Seconds).With(Ease.OutBack);
        Loop.TryGet<GameSounds>()?.Play(Effect.PickUp, pitch: GameSounds.Higher(s_steps[Math.Min(order, s_steps.Length - 1)]));
    }
}

using System.Numerics;
using Engine.Drawing;
using Engine.Interface;
using Engine.Motion;
using Engine.Scenes;
using Game.Looks.Sounds;
using Game.Toolkit.Texts;

namespace Game.Modes.Floors.Results;

/// <summary>One card of a list of rewards. They spring up one after another.</summary>
public sealed class RewardItem : Component
{
    private const float DelayNextItem = 0.25f;
    private const float Seconds = 0.4f;

    /// <summary>Each card sounds a little higher than the last.</summary>
    private const float PitchStep = 0.07f;

    public Panel Border { get; set; } = null!;
    public Image Icon { get; set; } = null!;
    public Label Amount { get; set; } = null!;

    /// <param name="addedOrder">The place in the list, from 0.</param>
    public void UpdateData(Surface icon, PanelLook border, double amount, float delayView, int addedOrder)
    {
        (Icon.Surface, Border.Look) = (icon, border);
        Amount.AppendShortNum(Math.Floor(amount)).End();
        Transform.LocalScale = Vector3.Zero;
        float delay = delayView + DelayNextItem * addedOrder;
        Transform.ScaleTo(1, Seconds).With(Ease.OutBack).After(delay);
        Loop.Get<Tweens>()
            .Wait(delay, () => Loop.TryGet<GameSounds>()?.Play(Effect.PickUp, pitch: 1 + PitchStep * addedOrder))
            .For(Object);
    }
}

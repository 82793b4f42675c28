using Engine.Drawing;
using Engine.Interface;
using Engine.Motion;
using Engine.Scenes;
using Toolkit.Animations;
using Toolkit.Texts;

namespace PvP;

/// <summary>One line of what a duel has paid.</summary>
public sealed class RewardItem : Component
{
    public Image Border { get; set; } = null!;
    public Image Icon { get; set; } = null!;
    public Label Amount { get; set; } = null!;
    public CoroutineAnimation? Entrance { get; set; }
    public float DelayNextItem { get; set; } = 0.25f;

    /// <param name="border">None: the line has no border.</param>
    /// <param name="order">The place in the list, from 0: they come one after another.</param>
    public void UpdateData(Surface sprite, Surface? border, double amount, int order)
    {
        if (Entrance is { } entrance)
        {
            Amount.Object.ActiveSelf = false;
            entrance.ResetAnim();
            Loop.Get<Tweens>().Wait(DelayNextItem * order, Appear).For(Object);
        }
        (Border.Enabled, Border.Surface) = (border is not null, border);
        Icon.Surface = sprite;
        Amount.AppendShortNum(amount, ShortNumFormat.Truncate).End();
    }

    private void Appear()
    {
        Entrance?.Play();
        Amount.Object.ActiveSelf = true;
    }
}

/*
 * Fades one face of the purchase panel in or out and writes its price; fading in takes the panel's
 * shared FadeTime, fading out the duration that the caller passes.
 */
using Engine.Interface;
using Engine.Scenes;
using Toolkit.Animations;
using Toolkit.Texts;

namespace Game.Merge.Purchase;

/// <summary>One of the two faces of an <see cref="ItemPurchasePanel"/>.</summary>
public sealed class PurchaseSubCanvas : Component
{
    public CanvasGroup Group { get; set; } = null!;
    public Label CostText { get; set; } = null!;

    public void Activate() => Group.FadeTo(1, ItemPurchasePanel.FadeTime);

    public void Diactivate(float duration) => Group.FadeTo(0, duration);

    public void UpdateCost(double cost) => CostText.AppendShortNum(cost).Append(" <SPRITE=0>").End();
}

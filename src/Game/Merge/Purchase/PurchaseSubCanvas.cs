using Engine.Interface;
using Engine.Scenes;
using Toolkit.Animations;
using Toolkit.Texts;

namespace Game.Merge.Purchase;

/// <summary>One of the two faces of an <see cref="ItemPurchasePanel"/>.</summary>
public sealed class PurchaseSubCanvas : Component
{
    private const float ShowTime = 0.15f;

    public CanvasGroup Group { get; set; } = null!;
    public Label CostText { get; set; } = null!;

    public void Activate()
    {
        Object.ActiveSelf = true;
        Group.FadeTo(1, ShowTime);
    }

    public void Diactivate(float duration) => Group.FadeTo(0, duration);

    public void UpdateCost(double cost) => CostText.AppendShortNum(cost).Append(" <SPRITE=0>").End();
}

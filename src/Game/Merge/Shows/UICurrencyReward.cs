/*
 * Fills an OfferWindow with a chest that springs up and a line such as "+50", written from the
 * reward's value whenever Follow gets new data.
 */
using System.Numerics;
using Engine.Motion;
using Engine.Scenes;
using Engine.Sculpting;
using Game.Looks;
using Game.Shell.WorldWindows;
using Toolkit.Texts;

namespace Game.Merge.Shows;

/// <summary>Offers the player a heap of coins.</summary>
public sealed class UICurrencyReward : OfferWindow
{
    private const float GrowTime = 0.45f;

    protected override void Follow(RewardBodyItemData data) => Text.Append("+").AppendAmount(data.rewardValue).End();

    protected override void ShowContent()
    {
        SceneObject chest = Object.Scene!.Create("Chest");
        chest.Add<Furnishing>(shown => shown.Model = new ModelKey("chest"));
        SetContent(chest, new PrefabInfo { localPosition = new Vector3(0, 0.5f, 0), localScale = new Vector3(0.2f) });
        // Comes after SetContent, so that the chest grows from the 0.2 set there to 2.1; OutBack
        // carries it slightly past that before it settles.
        chest.Transform.ScaleTo(2.1f, GrowTime).With(Ease.OutBack);
    }
}

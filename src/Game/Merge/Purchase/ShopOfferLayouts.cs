/*
 * Builds the shop's two gift pop-ups, one for items and one for currency, from a single layout.
 * Offer wraps Build in a template for a given window type, and Build lays out the board, then
 * hands the text label and both buttons to the window.
 */
using Engine.Interface;
using Engine.Scenes;
using Engine.Sculpting;
using Game.Looks;
using Game.Merge.Table;
using Game.Shell.Popups;
using Game.Shell.Texts;
using static Game.Shell.FlatWindows;

namespace Game.Merge.Purchase;

/// <summary>What the merge shop gives away when the money is short.</summary>
internal static class ShopOfferLayouts
{
    public static readonly Template Items = Offer<BattleShopRewardItemsPopUp>("dice");
    public static readonly Template Currency = Offer<BattleShopRewardCurrencyPopUp>("coin");

    /// <summary>
    /// Build fills only members of the common base, so a further offer needs just its own window
    /// type and picture key.
    /// </summary>
    private static Template Offer<T>(string picture)
        where T : BattleShopRewardPopUp, new() => PopUp<T>((body, window) => Build(body, window, new ModelKey(picture)));

    private static void Build(SceneObject body, BattleShopRewardPopUp window, ModelKey picture)
    {
        (SceneObject board, Label title, Label text) = body.AddBoard("Gift", Style.Good);
        title.Says(texts => texts.GiftTitle);
        Image shown = board.AddImage(Icons.Star, 250);
        shown.Object.Add<ModelPicture>(it => it.Model = picture);
        shown.Object.Require<Rect>().At(-130, 60);
        text.Look = Style.Title with { Size = 110 };
        text.Object.Require<Rect>().Sized(360, 160).At(150, 60);
        text.Object.Add<CoinSymbol>();
        window.Text = text;

        window.CloseButton = board.AddTextButton("No thanks", Style.Tool, Style.Caption, 396, 156).Says(texts => texts.GiftNo);
        window.CloseButton.Object.Require<Rect>().PinTo(0, 0).At(48, 54);
        window.CloseButton.Object.Add<BackKey>();
        // Looked up among the button's children, so the button must be built first.
        window.CloseButtonText = window.CloseButton.Object.GetInChildren<Label>()!;
        window.GetButton = board.AddTextButton("Yes, please", Style.Main, Style.Caption, 396, 156).Says(texts => texts.GiftYes);
        window.GetButton.Object.Add<ConfirmKey>();
        // Mirrors the refusing button: pinned at 1 instead of 0, with -48 for 48.
        window.GetButton.Object.Require<Rect>().PinTo(1, 0).At(-48, 54);
    }
}

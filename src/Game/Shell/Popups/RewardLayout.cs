/*
 * Builds the reward popup: one body with two views, the Offline board made here and the boosters
 * made by BoostersLayout. A single Model under DesignType.Default holds both and picks one by
 * RewardPreset. Its Init hooks up the buttons and closes both views, so their fields have to be
 * filled before that.
 */
using Engine.Interface;
using Engine.Scenes;
using Engine.Sculpting;
using Game.Looks;
using Game.Shell.Popups.Rewards;

namespace Game.Shell.Popups;

/// <summary>Good news and nothing to decide: the amount is the largest thing on the board.</summary>
internal static class RewardLayout
{
    public static void Build(SceneObject root, RewardPopup popup)
    {
        root.AddShade();
        SceneObject body = root.AddChild("Body").Add<Rect>().Stretch().Object;
        popup.Pop(body);
        (SceneObject board, Label title, Label text) = body.AddBoard("Offline", Style.Good);
        text.Object.Require<Rect>().Sized(800, 100).At(0, 190);
        Image coins = board.AddImage(Icons.Star, 200);
        coins.Object.Require<Rect>().At(-170, 20);
        coins.Object.Add<ModelPicture>(picture => picture.Model = new ModelKey("coin"));
        Label amount = board.AddLabel("", Style.Shout, 440, 160);
        amount.Object.Require<Rect>().At(130, 20);
        Button claim = board.AddTextButton("", Style.Main, Style.Title, 480, 156);
        claim.Object.Name = "Claim";
        // Both keys take the plain reward; the advertisement has no key here and needs a press of
        // its own button.
        claim.Object.Add<BackKey>();
        claim.Object.Add<ConfirmKey>();
        claim.Object.Require<Rect>().PinTo(0.5f, 0).At(0, 54);
        Button more = board.AddTextButton("", Style.Main, Style.Title, 420, 156);
        more.Object.Name = "Claim more";
        // Both buttons start in the middle, and ApplyData spreads them when there is an
        // advertisement. At -250 the claim button, 480 wide, reaches from -490 to -10; at 250 this
        // one, 420 wide, from 40 to 460. Wider buttons could overlap.
        more.Object.Require<Rect>().PinTo(0.5f, 0).At(0, 54);
        Offline offline = board.Add<Offline>(view =>
        {
            (view.TitleField, view.MessField, view.AmountField) = (title, text, amount);
            (view.AdBtn, view.AdField) = (more, more.Object.GetInChildren<Label>()!);
            (view.ClaimBtn, view.ClaimField, view.Icon) = (
                claim,
                claim.Object.GetInChildren<Label>(),
                coins.Object.Require<Rect>()
            );
        });
        BoostersManager boosters = BoostersLayout.AddTo(body);
        popup.Models.Add(
            new(
                DesignType.Default,
                body.Add<Model>(model =>
                {
                    // The key must match the presetType of the request, or Show finds no view.
                    model.Presets.Add(RewardPreset.Offline, offline);
                    model.Presets.Add(RewardPreset.Boosters, boosters);
                })
            )
        );
    }
}

/*
 * Builds the panel with a coin and the player's GameSoft balance, which UICurrencyView is set up
 * to show. It is pinned to the left edge in the tall layout and to the right in the wide one,
 * where wideX moves it further inwards.
 */
using Engine.Interface;
using Engine.Scenes;
using Game.Kinds;
using Game.Looks;

namespace Game.Menu;

internal static class CoinPill
{
    /// <summary>How many coins the player has: in every window at the same place, where they look for it.</summary>
    public static UICurrencyView AddCoins(this SceneObject root, out Rect coin, string name = "Coins", float wideX = 0)
    {
        SceneObject pill = root.AddPanel(name, Style.Pill, 290, 78)
            .Stand(
                tall => tall.PinTo(0, 1).At(50, -44).Sized(290, 78),
                wide => wide.PinTo(1, 1).At(-WideMenu.Margin - wideX, -WideMenu.Margin).Sized(240, 78)
            )
            .Object;
        coin = pill.AddModel("coin", 104).PinTo(0, 0.5f).At(-24, 0);
        Label balance = pill.AddLabel("", Style.Number);
        // The larger left margin keeps the number clear of the coin.
        balance.Object.Require<Rect>().Stretch(84, 20, 0, 4);
        return pill.Add<UICurrencyView>(view =>
            (view.ValueText, view.Type, view.RoundNumbers) = (balance, CurrencyType.GameSoft, false)
        );
    }
}

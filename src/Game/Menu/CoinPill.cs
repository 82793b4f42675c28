using Engine.Interface;
using Engine.Scenes;
using Game.Kinds;
using Game.Looks;

namespace Game.Menu;

internal static class CoinPill
{
    /// <summary>How many coins the player has: in every window at the same place, where they look for it.</summary>
    public static UICurrencyView AddCoins(this SceneObject root, out Rect coin, string name = "Coins")
    {
        SceneObject pill = root.AddPanel(name, Style.Pill, 290, 78).PinTo(0, 1).At(50, -44).Object;
        coin = pill.AddModel("coin", 104).PinTo(0, 0.5f).At(-24, 0);
        Label balance = pill.AddLabel("", Style.Number);
        balance.Object.Require<Rect>().Stretch(84, 20, 0, 4);
        return pill.Add<UICurrencyView>(view =>
            (view.ValueText, view.Type, view.RoundNumbers) = (balance, CurrencyType.GameSoft, false)
        );
    }
}

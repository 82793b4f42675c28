/*
 * Makes the templates for the two windows of the merge tab through one generic helper, which lays
 * down the stretched rect, the canvas and the window component, then lets a callback fill them in.
 * One window only gets its tab type; the other gets its buttons, price and coin balance. Controls
 * the window works with are stored in its properties as they are made.
 */
using Engine.Interface;
using Engine.Scenes;
using Engine.Sculpting;
using Game.Menu;
using Game.Merge;
using Game.Toolkit.Windows;

namespace Game.Looks.Windows;

/// <summary>The two windows of the merge tab: the frame of the board, and what is pressed around it.</summary>
internal static class MergeTabLayout
{
    public static readonly Template Info = Window<UIMergeWindow>((_, window) => window.TabType = MainMenu.SelectedItemInfo);

    public static readonly Template Main = Window<UIMainMerge>(
        (root, window) =>
        {
            window.FightButton = root.AddTextButton("FIGHT!", Style.Main, Style.Shout, 640, 184);
            window.FightButton.Object.Require<Rect>().PinTo(1, 0).At(-40, 46);
            window.FightCaption = window.FightButton.Object.GetInChildren<Label>()!;

            SceneObject part = root.AddButton("Part", Style.Action, 330, 170).Object;
            part.Require<Rect>().PinTo(0, 0).At(40, 54);
            // The button is 170 high and shared by two rows: the margins leave 74 for this title
            // at the top and 60 for the price below it, which also starts 110 from the left to
            // make room for the coin.
            part.AddLabel("New part", Style.Caption with { Size = 50 }).Object.Require<Rect>().Stretch(20, 20, 12, 84);
            AddModel(part, "coin", 68).PinTo(0, 0).At(66, 22);
            window.CostText = part.AddLabel("", Style.Price);
            window.CostText.Object.Require<Rect>().Stretch(110, 50, 84, 26);
            window.PurchaseButton = part.Require<Button>();

            SceneObject pill = root.AddPanel("Coins", Style.Pill, 290, 78).PinTo(0, 1).At(50, -44).Object;
            AddModel(pill, "coin", 104).PinTo(0, 0.5f).At(-24, 0);
            Label balance = pill.AddLabel("", Style.Number);
            balance.Object.Require<Rect>().Stretch(84, 20, 0, 4);
            // The balance goes to its own view and not to the window, unlike the price.
            pill.Add<UICurrencyView>(view => (view.Text, view.Type) = (balance, CurrencyType.GameSoft));
        }
    );

    /// <summary>
    /// Returns the rect still unplaced, so the caller has to pin it.
    /// </summary>
    private static Rect AddModel(SceneObject to, string model, float size)
    {
        Image image = to.AddImage(Icons.Star, size);
        image.Object.Add<ModelPicture>(picture => picture.Model = new ModelKey(model));
        return image.Object.Require<Rect>();
    }

    private static Template Window<T>(Action<SceneObject, T> build)
        where T : UIWindowBase, new() =>
        new(
            typeof(T).Name,
            root =>
            {
                root.Add<Rect>().Stretch();
                root.Add<Canvas>();
                root.Add<T>(window => build(root, window));
            }
        );
}

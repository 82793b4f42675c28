using Engine.Interface;
using Engine.Scenes;
using Game.Menu;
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
        }
    );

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

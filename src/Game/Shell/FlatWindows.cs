using Engine.Interface;
using Engine.Scenes;
using Toolkit.Windows;

namespace Game.Shell;

/// <summary>Makes the template of a window that fills the screen with a canvas of its own.</summary>
internal static class FlatWindows
{
    public static Template Window<T>(string name, Action<SceneObject, T> build)
        where T : UIWindowBase, new() =>
        new(
            name,
            root =>
            {
                root.Add<Rect>().Stretch();
                root.Add<Canvas>();
                root.Add<T>(window => build(root, window));
            }
        );
}

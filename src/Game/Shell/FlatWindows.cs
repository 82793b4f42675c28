using Engine.Interface;
using Engine.Scenes;
using Game.Looks;
using Game.Shell.Popups;
using Toolkit.Windows;

namespace Game.Shell;

/// <summary>The one way to make a flat window: a template that fills the screen with a canvas of its own.</summary>
internal static class FlatWindows
{
    public static Template Window<T>(Action<SceneObject, T> build)
        where T : UIWindowBase, new() => Window(typeof(T).Name, build);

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

    /// <summary>All that is put on its body pops up together, over a shade.</summary>
    public static Template PopUp<T>(Action<SceneObject, T> build)
        where T : UIWindowBase, new() => PopUp(0.62f, build);

    /// <param name="shade">How dark it gets behind.</param>
    public static Template PopUp<T>(float shade, Action<SceneObject, T> build)
        where T : UIWindowBase, new() =>
        Window<T>(
            (root, window) =>
            {
                if (shade < 1)
                    root.AddShade(shade);
                else
                    root.AddSky();
                SceneObject body = root.AddChild("Body").Add<Rect>().Stretch().Object;
                window.Pop(body);
                build(body, window);
            }
        );
}

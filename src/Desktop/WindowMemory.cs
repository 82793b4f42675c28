using Engine.Devices;
using Engine.Storage;

namespace Desktop;

/// <summary>Opens the window where the player left it.</summary>
internal static class WindowMemory
{
    public static Window Open(Preferences preferences, string title, (int Width, int Height) first, (int, int)? size)
    {
        (int width, int height) =
            size ?? (preferences.GetInt("Window.Width", first.Width), preferences.GetInt("Window.Height", first.Height));
        Window window = Window.OpenOnDesktop(title, width, height);
        WindowPlace given = window.Place;
        window.Place = new WindowPlace(
            preferences.GetInt("Window.X", given.X),
            preferences.GetInt("Window.Y", given.Y),
            width,
            height
        );
        window.IsFullScreen = preferences.GetInt("Window.FullScreen") == 1;
        return window;
    }

    public static void Keep(Preferences preferences, Window window)
    {
        preferences.SetInt("Window.FullScreen", window.IsFullScreen ? 1 : 0);
        if (window.IsFullScreen)
            return;
        WindowPlace place = window.Place;
        preferences.SetInt("Window.X", place.X);
        preferences.SetInt("Window.Y", place.Y);
        preferences.SetInt("Window.Width", place.Width);
        preferences.SetInt("Window.Height", place.Height);
    }
}

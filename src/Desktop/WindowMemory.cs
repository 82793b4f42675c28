/*
 * Restores the desktop window from the preferences and writes its state back when the game quits.
 * Open creates the window at its first size, then moves, maximises and switches it to full screen;
 * Keep runs from a quitting hook. Both must use the same preference names, or a value is saved and
 * never found again.
 */
using Engine.Devices;
using Engine.Storage;

namespace Desktop;

/// <summary>Opens the window where the player left it.</summary>
internal static class WindowMemory
{
    private const int Smallest = 100;
    private const int Largest = 10_000;

    public static Window Open(Preferences preferences, string title, (int Width, int Height) first, (int, int)? size)
    {
        Window window = Window.OpenOnDesktop(title, first.Width, first.Height);
        window.SetIcon(Path.Combine(AppContext.BaseDirectory, "icon.png"));
        WindowPlace given = window.Place;
        float scale = window.ScaleFor(first.Width, first.Height);
        (int width, int height) =
            size ?? (Side("Window.Width", (int)(first.Width * scale)), Side("Window.Height", (int)(first.Height * scale)));
        // Without a remembered position the window grows evenly about its centre: given X 300 and
        // width 1280, a width of 1600 puts X at 300 - 320 / 2 = 140.
        window.Place = new WindowPlace(
            preferences.GetInt("Window.X", given.X - (width - given.Width) / 2),
            preferences.GetInt("Window.Y", given.Y - (height - given.Height) / 2),
            width,
            height
        );
        // A size from the command line beats a remembered maximised state, which would hide it.
        if (size is null && preferences.GetInt("Window.Maximised") == 1)
            window.Maximise();
        window.IsFullScreen = preferences.GetInt("Window.FullScreen") == 1;
        return window;

        // Nobody could find a window of one pixel again.
        int Side(string name, int otherwise) =>
            preferences.GetInt(name, otherwise) is >= Smallest and <= Largest and var side ? side : otherwise;
    }

    public static void Keep(Preferences preferences, Window window)
    {
        preferences.SetInt("Window.FullScreen", window.IsFullScreen ? 1 : 0);
        preferences.SetInt("Window.Maximised", window.IsMaximised ? 1 : 0);
        WindowPlace place = window.Place;
        preferences.SetInt("Window.X", place.X);
        preferences.SetInt("Window.Y", place.Y);
        preferences.SetInt("Window.Width", place.Width);
        preferences.SetInt("Window.Height", place.Height);
    }
}

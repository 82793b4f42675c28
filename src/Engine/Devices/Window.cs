using System.Text.RegularExpressions;
using Engine.Input;
using SDL;
using Silk.NET.OpenGL;
using static SDL.SDL3;

namespace Engine.Devices;

/// <summary>A place on the desktop, in window units (which a dense screen shows as several pixels each).</summary>
public readonly record struct WindowPlace(int X, int Y, int Width, int Height);

/// <summary>
/// The game's window with its OpenGL 3.3 context. An offscreen one needs no display and draws the same pictures.
/// Sizes and pointer places are in drawable pixels, whatever the density of the screen.
/// </summary>
public sealed unsafe class Window : IDisposable
{
    /// <summary>Beyond any desktop, yet small enough to reckon with.</summary>
    private const int Farthest = 100_000;

    /// <summary>The height of a title bar where the desktop doesn't tell, as on macOS.</summary>
    private const int UsualTitle = 28;

    private readonly SDL_Window* _window;
    private readonly SDL_GLContextState* _context;
    private readonly WindowEvents _events;
    private WindowPlace _place;
    private WindowPlace _placeBefore;

    private Window(SDL_Window* window, SDL_GLContextState* context, bool isOffscreen)
    {
        _window = window;
        _context = context;
        IsOffscreen = isOffscreen;
        _events = new WindowEvents(this);
        Gl = GL.GetApi(static name => SDL_GL_GetProcAddress(name));
        _place = ReadPlace();
    }

    public GL Gl { get; }
    public bool IsOffscreen { get; }
    public int Width => SizeInPixels().Width;
    public int Height => SizeInPixels().Height;

    /// <summary>Drawable pixels in one window unit.</summary>
    public float Density => SDL_GetWindowPixelDensity(_window) is > 0 and var density ? density : 1;

    /// <summary>
    /// Where the window is and how large, for the next start to put it there again. While it is maximised or full-screen, it is
    /// where it goes back to.
    /// </summary>
    public WindowPlace Place
    {
        get
        {
            // Maximised or over the full screen it may have been sent to another one.
            var noted = new SDL_Rect
            {
                x = _place.X,
                y = _place.Y,
                w = _place.Width,
                h = _place.Height,
            };
            SDL_Rect old,
                screen;
            return
                (IsMaximised || IsFullScreen)
                && SDL_GetDisplayBounds(SDL_GetDisplayForRect(&noted), &old)
                && SDL_GetDisplayBounds(SDL_GetDisplayForWindow(_window), &screen)
                ? _place with
                {
                    X = _place.X + screen.x - old.x,
                    Y = _place.Y + screen.y - old.y,
                }
                : _place;
        }
        set
        {
            // The screen it stood on may be gone, or smaller now.
            var wanted = new SDL_Rect
            {
                x = Math.Clamp(value.X, -Farthest, Farthest),
                y = Math.Clamp(value.Y, -Farthest, Farthest),
                w = value.Width,
                h = value.Height,
            };
            SDL_Rect screen;
            if (!SDL_GetDisplayUsableBounds(SDL_GetDisplayForRect(&wanted), &screen))
                screen = wanted;
            // By the title bar it is moved and closed.
            int title;
            if (!SDL_GetWindowBordersSize(_window, &title, null, null, null))
                title = UsualTitle;
            screen.y += title;
            screen.h -= title;
            int width = Math.Min(value.Width, screen.w);
            int height = Math.Min(value.Height, screen.h);
            int x = Math.Clamp(value.X, screen.x, screen.x + screen.w - width);
            int y = Math.Clamp(value.Y, screen.y, screen.y + screen.h - height);
            SDL_SetWindowSize(_window, width, height);
            SDL_SetWindowPosition(_window, x, y);
            _place = new WindowPlace(x, y, width, height);
        }
    }

    /// <summary>It is maximised, or was before it became full-screen.</summary>
    public bool IsMaximised { get; private set; }

    public bool IsFullScreen
    {
        get => (SDL_GetWindowFlags(_window) & SDL_WindowFlags.SDL_WINDOW_FULLSCREEN) != 0;
        set => SDL_SetWindowFullscreen(_window, value);
    }

    /// <summary>Nobody sees what would be drawn.</summary>
    public bool IsMinimised => (SDL_GetWindowFlags(_window) & SDL_WindowFlags.SDL_WINDOW_MINIMIZED) != 0;

    /// <summary>Pictures a second that the window's screen shows.</summary>
    public float RefreshRate
    {
        get
        {
            SDL_DisplayMode* mode = SDL_GetCurrentDisplayMode(SDL_GetDisplayForWindow(_window));
            return mode != null && mode->refresh_rate > 0 ? mode->refresh_rate : 60;
        }
    }

    public static Window OpenOnDesktop(string title, int width, int height) => Open(title, width, height, offscreen: false);

    public static Window OpenOffscreen(int width, int height) => Open("", width, height, offscreen: true);

    /// <summary>
    /// By how much to enlarge a window of this size, so that it looks as large as on a plain screen: on Windows by 2 where all
    /// is shown at 200 %. Its frame still fits on the screen.
    /// </summary>
    public float ScaleFor(int width, int height)
    {
        const float Share = 0.9f;
        SDL_DisplayID display = SDL_GetDisplayForWindow(_window);
        float scale = SDL_GetDisplayContentScale(display) is > 0 and var known ? known : 1;
        SDL_Rect screen;
        return SDL_GetDisplayUsableBounds(display, &screen)
            ? Math.Min(scale, Share * Math.Min((float)screen.w / width, (float)screen.h / height))
            : scale;
    }

    /// <summary>A message in a box of the desktop's own, for when there is no window of the game's. Waits until it is closed.</summary>
    public static void Tell(string title, string message)
    {
        // On Linux the box grows as wide as the longest line, beyond the screen; elsewhere it breaks lines by itself.
        if (OperatingSystem.IsLinux())
            message = Regex.Replace(message, "(?=.{81})(.{1,80}) ", "$1\n");
        SDL_ShowSimpleMessageBox(SDL_MessageBoxFlags.SDL_MESSAGEBOX_ERROR, title, message, null);
    }

    /// <summary>The picture by which the desktop shows the game among others, from a PNG file. The game does without one, too.</summary>
    public void SetIcon(string file)
    {
        SDL_Surface* icon = SDL_LoadPNG(file);
        if (icon == null)
            return;
        SDL_SetWindowIcon(_window, icon);
        SDL_DestroySurface(icon);
    }

    /// <summary>Shakes the gamepads that can.</summary>
    public void Rumble(float seconds) => _events.Rumble(seconds);

    public void Maximise()
    {
        SDL_MaximizeWindow(_window);
        IsMaximised = true;
    }

    public void Resize(int width, int height)
    {
        SDL_SetWindowSize(_window, width, height);
        SDL_SyncWindow(_window);
    }

    /// <summary>Adds what happened since the last call to <paramref name="events"/>.</summary>
    public void Poll(List<InputEvent> events)
    {
        _events.Poll(events);
        NotePlace();
    }

    /// <summary>Shows what was drawn. On a desktop this may wait for the screen; never rely on it to pace the game.</summary>
    public void Swap() => SDL_GL_SwapWindow(_window);

    public void Dispose()
    {
        _events.Dispose();
        Gl.Dispose();
        SDL_GL_DestroyContext(_context);
        SDL_DestroyWindow(_window);
        SDL_QuitSubSystem(SDL_InitFlags.SDL_INIT_VIDEO | SDL_InitFlags.SDL_INIT_GAMEPAD);
    }

    private static Window Open(string title, int width, int height, bool offscreen)
    {
        // The driver without a display exists on Linux only; elsewhere a hidden window does the same.
        bool hidden = offscreen && !OperatingSystem.IsLinux();
        if (offscreen && !hidden)
            SDL_SetHintWithPriority(SDL_HINT_VIDEO_DRIVER, "offscreen"u8, SDL_HintPriority.SDL_HINT_OVERRIDE);
        else
            SDL_ResetHint(SDL_HINT_VIDEO_DRIVER);
        if (!SDL_InitSubSystem(SDL_InitFlags.SDL_INIT_VIDEO))
            throw new DeviceException($"No display to open a window on ({SDL_GetError()}).");
        // Without gamepads the game still plays.
        SDL_InitSubSystem(SDL_InitFlags.SDL_INIT_GAMEPAD);

        SDL_GL_SetAttribute(SDL_GLAttr.SDL_GL_CONTEXT_MAJOR_VERSION, 3);
        SDL_GL_SetAttribute(SDL_GLAttr.SDL_GL_CONTEXT_MINOR_VERSION, 3);
        SDL_GL_SetAttribute(SDL_GLAttr.SDL_GL_CONTEXT_PROFILE_MASK, (int)SDL_GLProfile.SDL_GL_CONTEXT_PROFILE_CORE);
        if (OperatingSystem.IsMacOS())
            SDL_GL_SetAttribute(SDL_GLAttr.SDL_GL_CONTEXT_FLAGS, (int)SDL_GLContextFlag.SDL_GL_CONTEXT_FORWARD_COMPATIBLE_FLAG);
        SDL_GL_SetAttribute(SDL_GLAttr.SDL_GL_DEPTH_SIZE, 24);

        SDL_WindowFlags flags = SDL_WindowFlags.SDL_WINDOW_OPENGL;
        flags |= hidden ? SDL_WindowFlags.SDL_WINDOW_HIDDEN : 0;
        flags |= offscreen ? 0 : SDL_WindowFlags.SDL_WINDOW_RESIZABLE | SDL_WindowFlags.SDL_WINDOW_HIGH_PIXEL_DENSITY;
        SDL_Window* window = SDL_CreateWindow(title, width, height, flags);
        SDL_GLContextState* context = window == null ? null : SDL_GL_CreateContext(window);
        if (context == null)
        {
            string reason = SDL_GetError() ?? "unknown reason";
            if (window != null)
                SDL_DestroyWindow(window);
            SDL_QuitSubSystem(SDL_InitFlags.SDL_INIT_VIDEO | SDL_InitFlags.SDL_INIT_GAMEPAD);
            throw new DeviceException($"This machine can't draw with OpenGL 3.3 ({reason}).");
        }
        SDL_GL_SetSwapInterval(offscreen ? 0 : 1);
        return new Window(window, context, offscreen);
    }

    private void NotePlace()
    {
        if (IsFullScreen || IsMinimised)
            return;
        IsMaximised = (SDL_GetWindowFlags(_window) & SDL_WindowFlags.SDL_WINDOW_MAXIMIZED) != 0;
        if (IsMaximised)
            return;
        // Some desktops enlarge the window a moment before they call it maximised: a place counts once it lasts.
        WindowPlace now = ReadPlace();
        if (now == _placeBefore)
            _place = now;
        _placeBefore = now;
    }

    private WindowPlace ReadPlace()
    {
        int x,
            y,
            width,
            height;
        SDL_GetWindowPosition(_window, &x, &y);
        SDL_GetWindowSize(_window, &width, &height);
        return new WindowPlace(x, y, width, height);
    }

    private (int Width, int Height) SizeInPixels()
    {
        int width,
            height;
        SDL_GetWindowSizeInPixels(_window, &width, &height);
        return (width, height);
    }
}

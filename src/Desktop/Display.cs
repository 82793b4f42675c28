using Engine.Devices;
using Engine.Devices.Graphics;
using Engine.Drawing;
using Engine.Driving;

namespace Desktop;

/// <summary>A window and what draws into it.</summary>
internal sealed class Display(Window window) : IDisposable
{
    private readonly OpenGlGraphics _graphics = new(window.Gl);
    private readonly Picture _picture = new();

    public Window Window => window;

    /// <summary>No card draws, but the processor.</summary>
    public bool IsSlow => _graphics.IsSoftware;

    /// <param name="keeper">Without one the picture is as good as the game wants it, however long that takes.</param>
    public void Show(GameRun run, QualityKeeper? keeper = null)
    {
        run.Show(_picture);
        // Nobody pulls at an unseen window: it follows what the playthrough says.
        if (window.IsOffscreen && (window.Width, window.Height) != (_picture.Width, _picture.Height))
            window.Resize(_picture.Width, _picture.Height);
        _graphics.KeepsPicture = keeper is null;
        if (keeper is not null)
            _picture.Quality = keeper.Allow(_picture.Quality);
        _graphics.Draw(_picture);
        window.Swap();
    }

    /// <summary>Models come to be when they are first asked for, so a picture worth keeping takes two looks. Only the second is drawn.</summary>
    public void Save(GameRun run, string path)
    {
        run.Show(_picture);
        run.Settle();
        Show(run);
        _graphics.Save(path);
    }

    public void Dispose()
    {
        _graphics.Dispose();
        window.Dispose();
    }
}

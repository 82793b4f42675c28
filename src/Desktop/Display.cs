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

    /// <summary>None: the picture is as good as the game wants it, however long that takes.</summary>
    public QualityKeeper? Keeper { get; private set; }

    public void KeepUp() => Keeper = new QualityKeeper(_graphics.IsSoftware);

    public void Show(GameRun run)
    {
        run.Show(_picture);
        if (Keeper is not null)
            _picture.Quality = Keeper.Allow(_picture.Quality);
        _graphics.Draw(_picture);
        window.Swap();
    }

    /// <summary>Models come to be when they are first shown, so a picture worth keeping takes two looks.</summary>
    public void Save(GameRun run, string path)
    {
        Show(run);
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

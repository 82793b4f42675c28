using System.Security.Cryptography;
using Desktop;
using Engine.Devices;
using Engine.Diagnostics;
using Engine.Driving;
using Engine.Scenes;
using Engine.Sound;
using Engine.Storage;
using Game.Looks.Sounds;
using Game.Start;

const string Name = "Gloomhold";
const int WrongArguments = 2;
const int NoDisplay = 3;
const int NoData = 4;
const int BrokenGame = 5;
(int Width, int Height) firstSize = (1280, 720);
LogFile? log = null;

try
{
    Options options = Options.Parse(args);
    if (options.ShowHelp)
    {
        Console.WriteLine(Options.Help);
        return 0;
    }
    TextWriter output = Console.Out;
    // Standard output belongs to the answers alone.
    if (options.Drive)
        Console.SetOut(Console.Error);
    using var data = new DataFolder(options.Data ?? DataFolder.OfUser(Name));
    log = new LogFile(data.Root);
    GameRun run = GameStart.Begin(
        data,
        options.Seed ?? RandomNumberGenerator.GetInt32(int.MaxValue),
        hasTestKeys: options.Drive,
        options.Tools
    );
    using Display? display = Open(options, run.Loop);
    if (options.Drive)
        StepLoop.Run(run, display, options.Size ?? firstSize, options.Pictures, output);
    else
    {
        using var sound = new SoundDevice();
        run.Loop.Get<SoundMixer>().Start(sound);
        _ = run.Loop.Get<GameSounds>().Prepare();
        PlayerLoop.Run(run, display);
    }
    run.Loop.Quit();
    return run.Loop.TryGet<StartFailure>() is null ? 0 : BrokenGame;
}
catch (FormatException wrong)
{
    return Explain(wrong, WrongArguments);
}
catch (DeviceException missing)
{
    return Explain(missing, NoDisplay);
}
catch (IOException refused)
{
    return Explain(refused, NoData);
}
catch (Exception fault)
{
    Log.Error("The game broke off.", fault);
    Tell($"The game broke off.\n{fault.Message}" + (log is null ? "" : $"\n\nTo report it, send this file along:\n{log}"));
    return BrokenGame;
}
finally
{
    log?.Dispose();
}

Display? Open(Options options, GameLoop loop)
{
    (int width, int height) = options.Size ?? firstSize;
    switch (options.Draw)
    {
        case DrawMode.None:
            return null;
        case DrawMode.Offscreen:
            return new Display(Window.OpenOffscreen(width, height));
        // A playthrough must not depend on how a player left the window.
        case DrawMode.Window when options.Drive:
            return new Display(Window.OpenOnDesktop(Name, width, height));
        default:
            Preferences preferences = loop.Get<Preferences>();
            Window window = WindowMemory.Open(preferences, Name, firstSize, options.Size);
            loop.Hook(GameLoop.Phase.Quitting, 0, () => WindowMemory.Keep(preferences, window));
            return new Display(window);
    }
}

int Explain(Exception reason, int code)
{
    Log.Error(reason.Message);
    Tell(reason.Message);
    return code;
}

// Who started the game by its icon sees no console.
void Tell(string message)
{
    // Nothing is left to save: a signal ends the game also while this waits to be read.
    PlayerLoop.Endings.ForEach(static ending => ending.Dispose());
    if (args.Length == 0 || HasNoConsole())
        Window.Tell(Name, message);
}

// A shortcut may name arguments, too. On Windows it gives the game nothing to write to; elsewhere, tests and terminals look alike.
bool HasNoConsole() => OperatingSystem.IsWindows() && !args.Contains("--drive") && Console.OpenStandardError() == Stream.Null;

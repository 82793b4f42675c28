/*
 * Turns the command line into an immutable record of settings. Parse starts from the defaults and
 * folds each argument into a new copy, while private converters check the text of a value before
 * it is stored. The first argument that doesn't fit ends the parse with a FormatException, which
 * the main program shows to the user and answers with its own exit code.
 */
using System.Globalization;

namespace Desktop;

internal enum DrawMode
{
    None,
    Offscreen,
    Window,
}

/// <summary>What the command line asks for.</summary>
internal sealed record Options
{
    public const string Help = """
        Gloomhold: merge body parts, wear them, fight through the floors.

          --data DIR    keep the player's files in DIR instead of the user's own folder
          --seed N      let chance fall the same way in every run with this number
          --draw MODE   window (default), offscreen or none
          --size WxH    the window's size, such as 1280x720
          --drive       play by the steps that come in on standard input (see tests/Playthrough)
          --pictures DIR  where those steps save pictures
          --tools       F12 opens a panel for who tunes the game: coins, floors, modes, the log
          --help        show this
        """;

    public string? Data { get; private init; }
    /// <summary>
    /// Null lets the main program draw a random seed instead.
    /// </summary>
    public int? Seed { get; private init; }
    public DrawMode Draw { get; private init; } = DrawMode.Window;
    /// <summary>
    /// Null differs from the default size: only then may the remembered size and maximised state of
    /// the window count.
    /// </summary>
    public (int Width, int Height)? Size { get; private init; }
    public bool Drive { get; private init; }
    public bool Tools { get; private init; }
    public string Pictures { get; private init; } = "artifacts";
    public bool ShowHelp { get; private init; }

    /// <exception cref="FormatException">An argument is unknown or makes no sense; the message says which.</exception>
    public static Options Parse(string[] arguments)
    {
        var options = new Options();
        for (int i = 0; i < arguments.Length; i++)
        {
            string name = arguments[i];
            // A later argument wins, so "--seed 1 --seed 2" leaves 2. Help doesn't stop the loop:
            // an unknown argument after it still throws.
            options = name switch
            {
                "--drive" => options with { Drive = true },
                "--tools" => options with { Tools = true },
                "--help" or "-h" => options with { ShowHelp = true },
                "--data" => options with { Data = Folder(Value()) },
                "--pictures" => options with { Pictures = Value() },
                "--seed" => options with { Seed = Number(Value()) },
                "--draw" => options with { Draw = Mode(Value()) },
                "--size" => options with { Size = Dimensions(Value()) },
                _ => throw new FormatException($"Unknown argument '{name}'. --help lists what there is."),
            };

            // Moves the loop's own index, so the value isn't read as an argument next. With
            // "--seed 7 --drive" it goes from 0 to 1, and the loop continues at 2.
            string Value() =>
                ++i < arguments.Length ? arguments[i] : throw new FormatException($"{name} needs a value. --help tells which.");
        }
        return options;
    }

    private static string Folder(string path)
    {
        // The folder needn't exist yet; only a blank name, a null character or an existing file is
        // refused.
        if (string.IsNullOrWhiteSpace(path) || path.Contains('\0', StringComparison.Ordinal))
            throw new FormatException("--data needs the name of a folder.");
        return File.Exists(path) ? throw new FormatException($"--data needs a folder, and '{path}' is a file.") : path;
    }

    /// <summary>
    /// A leading sign is accepted whatever the system's language; a number too large for an int
    /// gets the same message as a word.
    /// </summary>
    private static int Number(string text) =>
        int.TryParse(text, CultureInfo.InvariantCulture, out int number)
            ? number
            : throw new FormatException($"'{text}' is no whole number.");

    private static DrawMode Mode(string text) =>
        text switch
        {
            "window" => DrawMode.Window,
            "offscreen" => DrawMode.Offscreen,
            "none" => DrawMode.None,
            _ => throw new FormatException($"--draw is window, offscreen or none, not '{text}'."),
        };

    private static (int, int) Dimensions(string text)
    {
        // The length is tested before the sides are read. "1280x720" gives two parts, "1280X720"
        // only one and is refused. Both bounds are allowed, 100 and 10000.
        string[] sides = text.Split('x');
        if (sides.Length != 2 || Number(sides[0]) is < 100 or > 10_000 || Number(sides[1]) is < 100 or > 10_000)
            throw new FormatException($"'{text}' is no window size. Write it like 1280x720.");
        return (Number(sides[0]), Number(sides[1]));
    }
}

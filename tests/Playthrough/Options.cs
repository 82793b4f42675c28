/*
 * Turns the command line into one Options object that steers the rest of the run. Parse walks the
 * arguments once, left to right, letting each named option take the argument after it and
 * gathering the rest as files. Setters are private, so scalar settings stay fixed once Parse
 * returns. Bad input surfaces as a FormatException whose message is meant to be shown to the user.
 */
using System.Globalization;

namespace Playthrough;

internal sealed record Options
{
    public const string Help = """
        Plays the real game by steps from text files, one a line.

          dotnet run --project tests/Playthrough -- FILE... [--draw offscreen|window] [--out DIR] [--seed N] [--size WxH] [--data DIR]

          FILE     a text file, or - to type steps while the game waits, each answered at once

          --draw   offscreen: unseen, but with pictures; window: to watch (default: nothing is drawn, no picture saved)
          --out    where pictures go (default: artifacts/playthrough)
          --seed   the game's luck (default: 1)
          --size   of the window, such as 1280x720 (default: the game's own)
          --data   keep the player's files there (default: a fresh folder for each file, removed at the end)
          --kills N  end the game hard N times in the middle of things, and look whether anything is lost or doubled;
                     FILE is then a floor that is won, such as won.play

        """;

    public List<string> Files { get; } = [];
    public string Draw { get; private set; } = "none";
    public string Out { get; private set; } = Path.Combine("artifacts", "playthrough");
    public int Seed { get; private set; } = 1;
    public string? Size { get; private set; }
    public string? Data { get; private set; }
    /// <summary>
    /// Zero, the default, leaves this mode off; the program enters it only for a number above zero
    /// and then reads just the first file.
    /// </summary>
    public int Kills { get; private set; }
    public bool ShowHelp { get; private set; }

    /// <summary>Steps come from standard input.</summary>
    public bool IsLive => Files is ["-"];

    /// <exception cref="FormatException">An argument is unknown or makes no sense.</exception>
    public static Options Parse(string[] arguments)
    {
        var options = new Options();
        for (int i = 0; i < arguments.Length; i++)
        {
            string name = arguments[i];
            switch (name)
            {
                case "--help":
                    options.ShowHelp = true;
                    break;
                case "--draw":
                    options.Draw = Value();
                    break;
                case "--out":
                    options.Out = Value();
                    break;
                case "--seed":
                    options.Seed = int.Parse(Value(), CultureInfo.InvariantCulture);
                    break;
                case "--size":
                    options.Size = Value();
                    break;
                case "--kills":
                    options.Kills = int.Parse(Value(), CultureInfo.InvariantCulture);
                    break;
                case "--data":
                    options.Data = Value();
                    break;
                // Needs at least two characters, so a lone "-" falls through to the files and can
                // make IsLive true, while "--sed" is refused.
                case ['-', _, ..]:
                    throw new FormatException($"Unknown argument '{name}'. --help lists what there is.");
                default:
                    options.Files.Add(name);
                    break;
            }

            // Moves the loop's own index, so the value is not read again as an argument: in
            // "--seed 7 a.play" i goes from 0 to 1 for "7", and the loop goes on at 2 with
            // "a.play".
            string Value() => ++i < arguments.Length ? arguments[i] : throw new FormatException($"{name} needs a value.");
        }
        // Help needs no file, so Files may be empty when ShowHelp is set.
        return options.Files.Count > 0 || options.ShowHelp ? options : throw new FormatException("Name a file of steps.");
    }
}

/*
 * Turns one line of a playthrough into a Step and judges whether an expected value holds. Parse
 * splits the line into words, picks the kind by the first one and leaves the longer forms to
 * ParseDrag, ParseSize and ParseExpectation; what fits no case ends in a FormatException that
 * carries the whole Help. A Step only describes what to do and carries nothing out. For an Expect
 * step, HoldsFor compares an actual value with Target by Comparison. Numbers are read in the
 * invariant culture, so a line means the same on every machine.
 */
using System.Globalization;
using System.Numerics;
using Engine.Input;

namespace Engine.Driving;

/// <summary>
/// The kind decides which fields of a Step are filled: Drag, Carry and Haul put their two ends in
/// Subject and Target, Stick and Resize use Tilt, Cut keeps its byte count as text in Target.
/// Fields a kind doesn't use stay at their defaults.
/// </summary>
public enum StepKind
{
    Wait,
    Tap,
    Touch,
    Drag,
    Carry,
    Drop,
    Stick,
    Key,
    Hold,
    Pad,
    Aim,
    Haul,
    Run,
    Picture,
    Print,
    Expect,
    Restart,
    Kill,
    Cut,
    Put,
    Trouble,
    Resize,
    Focus,
    Tools,
}

/// <summary>One line of a playthrough: what the player does next, or what they should see.</summary>
/// <param name="Subject">A window, text, name, key or query, by the kind.</param>
/// <param name="Target">Where a drag ends, or the value that is expected.</param>
/// <param name="Tilt">Of the stick; the window's size, for a step that changes it.</param>
/// <param name="Seconds">Game time.</param>
public sealed record Step(
    StepKind Kind,
    string Subject = "",
    string Target = "",
    string Comparison = "",
    Vector2 Tilt = default,
    float Seconds = 0
)
{
    /// <summary>How long a window may take to open when the step does not say.</summary>
    public const float Patience = 10;

    /// <summary>
    /// Parse puts this text into its error message, so a step added or changed there needs its line
    /// here too. The 10 s repeats Patience by hand.
    /// </summary>
    public const string Help = """
        wait WINDOW [SECONDS]      until the window is open; gives up after 10 s or SECONDS
        tap TEXT-or-NAME           on what bears that text or name
        touch TEXT-or-NAME         the same with a finger, which comes out of nowhere and leaves within a frame
        drag A to B                from one thing to another
        carry A to B               the same, but hold on to it
        drop                       let go of what is carried
        stick X Z SECONDS          steer: X right, Z away from the player, -1 to 1
        key NAME                   press a key: Escape, F11, W, Space ...
        hold KEY SECONDS           keep it down for so long
        pad BUTTON                 press a button of the gamepad: South, East, West, North, Start, Back, Up, Down, Left, Right
        aim THING                  move the hand there that a gamepad has in the menu
        haul A to B                with that hand, from one thing to another
        run SECONDS                let the game go on
        resize WIDTHxHEIGHT        give the window another size, in pixels
        picture NAME               save what is on the screen (when drawing)
        print QUERY                show a value
        expect QUERY OP VALUE      fail unless it holds; OP is = != < <= > >= or contains
        trouble TEXT               until the log tells of an error with these words; any other error fails its step
        focus on|off               turn to the game's window, or to another one
        restart                    quit properly and start again on the same data
        tools                      quit properly and start again with the tools for tuning (F12)
        kill                       end the process hard and start again
        cut FILE BYTES             leave only so many first bytes of a file of the player's, as a failing disk might
        put FILE as NAME           copy a file from beside the steps into the player's folder; the next start reads it
        Empty lines and lines that begin with # are skipped.
        """;

    /// <summary>
    /// HoldsFor must know each of these. Its last numeric case takes whatever is left as "&gt;=",
    /// so an operator added only here would silently compare like that one.
    /// </summary>
    private static readonly string[] s_comparisons = ["=", "!=", "<", "<=", ">", ">=", "contains"];

    /// <summary>Nothing for an empty line or a comment.</summary>
    /// <exception cref="FormatException">The line is no step; the message says why.</exception>
    public static Step? Parse(string line)
    {
        // Runs of spaces collapse, and the words are later joined by single ones: "tap  New
        // Game" looks for "New Game".
        string[] words = line.Split(' ', StringSplitOptions.RemoveEmptyEntries | StringSplitOptions.TrimEntries);
        if (words.Length == 0 || words[0].StartsWith('#'))
            return null;
        string rest = string.Join(' ', words[1..]);
        // Order matters for wait: "wait Shop 3" takes the 3 as seconds, while "wait 3" has too few
        // words for that and waits for a window called 3. A word whose condition fails falls
        // through to the last case, so a bare "tap" or an unknown pad button reports the whole
        // Help. Pad names get their "Pad" prefix here, so the line says South, not PadSouth.
        // Resize joins its words with an x, which lets "1280 720" pass as well as "1280x720".
        return words[0] switch
        {
            "wait" when words.Length > 2 && IsNumber(words[^1]) => new(
                StepKind.Wait,
                string.Join(' ', words[1..^1]),
                Seconds: Duration(words[^1])
            ),
            "wait" when rest != "" => new(StepKind.Wait, rest, Seconds: Patience),
            "tap" when rest != "" => new(StepKind.Tap, rest),
            "touch" when rest != "" => new(StepKind.Touch, rest),
            "drag" => ParseDrag(StepKind.Drag, rest),
            "carry" => ParseDrag(StepKind.Carry, rest),
            "drop" when rest == "" => new(StepKind.Drop),
            "stick" when words.Length == 4 => new(
                StepKind.Stick,
                Tilt: new Vector2(Number(words[1]), Number(words[2])),
                Seconds: Duration(words[3])
            ),
            "key" when rest != "" => new(StepKind.Key, rest),
            "hold" when words.Length > 2 => new(StepKind.Hold, string.Join(' ', words[1..^1]), Seconds: Duration(words[^1])),
            "pad" when PadCodes.Buttons.Contains($"Pad{rest}") => new(StepKind.Pad, $"Pad{rest}"),
            "aim" when rest != "" => new(StepKind.Aim, rest),
            "haul" => ParseDrag(StepKind.Haul, rest),
            "run" when words.Length == 2 => new(StepKind.Run, Seconds: Duration(words[1])),
            "picture" when words.Length == 2 && rest.All(c => char.IsLetterOrDigit(c) || c is '-' or '_') => new(
                StepKind.Picture,
                rest
            ),
            "resize" when words.Length is 2 or 3 => ParseSize(string.Join('x', words[1..])),
            "print" when rest != "" => new(StepKind.Print, rest),
            "expect" => ParseExpectation(words),
            "trouble" when rest != "" => new(StepKind.Trouble, rest, Seconds: Patience),
            "focus" when rest is "on" or "off" => new(StepKind.Focus, rest),
            "restart" when rest == "" => new(StepKind.Restart),
            "tools" when rest == "" => new(StepKind.Tools),
            "kill" when rest == "" => new(StepKind.Kill),
            "cut" when words.Length == 3 && int.TryParse(words[2], out _) => new(StepKind.Cut, words[1], words[2]),
            "put" when words is [_, var file, "as", var name] => new(StepKind.Put, file, name),
            _ => throw new FormatException($"'{line.Trim()}' is no step. Steps are:\n{Help}"),
        };
    }

    private static Step ParseDrag(StepKind kind, string rest)
    {
        // There must be just one " to " between two names: "drag A to B to C" splits into three
        // and is refused, so neither name can contain that word in its middle.
        string[] ends = rest.Split(" to ");
        return ends.Length == 2 ? new(kind, ends[0], ends[1]) : throw new FormatException("Write: drag A to B, or carry A to B");
    }

    private static Step ParseSize(string size)
    {
        string[] sides = size.Split('x');
        return sides.Length == 2 && int.TryParse(sides[0], out int width) && int.TryParse(sides[1], out int height)
            ? new(StepKind.Resize, Tilt: new Vector2(width, height))
            : throw new FormatException("Write a size like 1280x720.");
    }

    private static Step ParseExpectation(string[] words)
    {
        // The first word that is an operator divides the line; later ones belong to the value. In
        // "expect cell 3 >= 10" it is at index 3, which gives the query "cell 3" and the value
        // "10". The operator needs spaces around it, or it isn't found.
        int at = Array.FindIndex(words, word => s_comparisons.Contains(word));
        // Below 2 covers both no operator (-1) and no query before it (1); the second test catches
        // a missing value.
        if (at < 2 || at == words.Length - 1)
            throw new FormatException($"Write: expect QUERY OP VALUE, OP being one of {string.Join(' ', s_comparisons)}");
        return new(StepKind.Expect, string.Join(' ', words[1..at]), string.Join(' ', words[(at + 1)..]), words[at]);
    }

    /// <summary>Numbers compare as numbers, all else as text.</summary>
    public bool HoldsFor(string actual)
    {
        // Comes before the numbers, so that digits too are searched as text: "120" contains "2".
        if (Comparison == "contains")
            return actual.Contains(Target, StringComparison.Ordinal);
        // One side that is no number makes both text, and text has no order here: only = and !=
        // work, the others throw.
        if (!IsNumber(actual) || !IsNumber(Target))
        {
            return Comparison switch
            {
                "=" => actual == Target,
                "!=" => actual != Target,
                _ => throw new FormatException($"'{actual}' {Comparison} '{Target}' compares things that are no numbers."),
            };
        }
        // By value, "1.50" equals "1.5" and "10" is greater than "9", which as text would both
        // come out otherwise. Parsing can't fail, since IsNumber has tried the same style and
        // culture.
        int order = decimal.Parse(actual, NumberStyles.Float, CultureInfo.InvariantCulture)
            .CompareTo(decimal.Parse(Target, NumberStyles.Float, CultureInfo.InvariantCulture));
        return Comparison switch
        {
            "=" => order == 0,
            "!=" => order != 0,
            "<" => order < 0,
            "<=" => order <= 0,
            ">" => order > 0,
            _ => order >= 0,
        };
    }

    /// <summary>
    /// Takes a sign, a decimal point and an exponent, but no thousands separators: "1,000" counts
    /// as text. So does a number too large for a decimal.
    /// </summary>
    private static bool IsNumber(string word) => decimal.TryParse(word, NumberStyles.Float, CultureInfo.InvariantCulture, out _);

    /// <summary>
    /// The check by decimal also keeps out NaN and Infinity, which float.Parse alone would accept.
    /// </summary>
    private static float Number(string word) =>
        IsNumber(word) ? float.Parse(word, CultureInfo.InvariantCulture) : throw new FormatException($"'{word}' is no number.");

    /// <summary>
    /// Zero is allowed; "run -1" throws.
    /// </summary>
    private static float Duration(string word) =>
        Number(word) is >= 0 and var seconds ? seconds : throw new FormatException("Time runs forward only.");
}

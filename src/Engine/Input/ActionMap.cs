namespace Engine.Input;

/// <summary>What the player can do by a key or button, by name, each with every key and button that does it.</summary>
public sealed class ActionMap
{
    public const string Back = "Back";

    /// <summary>Says yes.</summary>
    public const string Confirm = "Confirm";
    public const string FullScreen = "FullScreen";

    /// <summary>How desktops switch to the full screen, beside F11; the window makes one key of the two.</summary>
    public const string AltReturn = "Alt+Return";
    public const string MoveUp = "MoveUp";
    public const string MoveDown = "MoveDown";
    public const string MoveLeft = "MoveLeft";
    public const string MoveRight = "MoveRight";

    private readonly Dictionary<string, string[]> _bindings = new()
    {
        [Back] = ["Escape", PadCodes.East, PadCodes.Start],
        [Confirm] = ["Space", "Return", "Keypad Enter", PadCodes.South],
        [FullScreen] = ["F11", AltReturn],
        [MoveUp] = ["W", "Up", PadCodes.Up],
        [MoveDown] = ["S", "Down", PadCodes.Down],
        [MoveLeft] = ["A", "Left", PadCodes.Left],
        [MoveRight] = ["D", "Right", PadCodes.Right],
    };

    public ActionMap()
    {
        for (int number = 1; number <= 9; number++)
            _bindings[Choose(number)] = [$"{number}", $"Keypad {number}"];
    }

    /// <summary>Takes one of a few things in a row.</summary>
    /// <param name="number">From 1 to 9.</param>
    public static string Choose(int number) => $"Choose{number}";

    public void Bind(string action, params string[] codes) => _bindings[action] = codes;

    internal string[] CodesOf(string action) =>
        _bindings.TryGetValue(action, out string[]? codes)
            ? codes
            : throw new ArgumentException($"No key is bound to the action '{action}'.", nameof(action));
}

namespace Engine.Input;

/// <summary>Names of a gamepad's sticks and buttons; buttons by their place, since each maker letters them differently.</summary>
public static class PadCodes
{
    public const string LeftStick = "LeftStick";
    public const string RightStick = "RightStick";
    public const string South = "PadSouth";
    public const string East = "PadEast";
    public const string West = "PadWest";
    public const string North = "PadNorth";
    public const string Start = "PadStart";
    public const string Back = "PadBack";
    public const string Up = "PadUp";
    public const string Down = "PadDown";
    public const string Left = "PadLeft";
    public const string Right = "PadRight";

    public static IReadOnlyList<string> Buttons { get; } = [South, East, West, North, Start, Back, Up, Down, Left, Right];
}

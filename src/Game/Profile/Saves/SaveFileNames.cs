/*
 * Names the files of the typed records as constants, which lets attributes such as Save use them.
 */
namespace Game.Profile.Saves;

/// <summary>The files that typed records are kept in.</summary>
public static class SaveFileNames
{
    public const string Default = "Default";
    public const string MainMenu = "MainMenu";
    public const string Floors = "Floors";
    public const string Pvp = "Pvp";
    public const string Tutorials = "Tutorials";

    /// <summary>
    /// Listed by hand: a new constant isn't in here until it is added.
    /// </summary>
    public static IReadOnlyList<string> All { get; } = [Default, MainMenu, Floors, Pvp, Tutorials];
}

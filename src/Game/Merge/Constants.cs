namespace Game.Merge;

public static class Constants
{
    /// <summary>The game's first phase is its main menu.</summary>
    public const int MENU_PHASE_INDEX = 0;
}

/*
 * Plain serializable data: a level and a record level.
 */
namespace Game.Modes.Floors;

[Serializable]
public sealed class WinStreakData
{
    public int _recordLevel;
    public int _level;
}

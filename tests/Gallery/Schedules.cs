using Game.Battle.Running;
using Game.Kinds;

namespace Gallery;

internal static class Schedules
{
    public static void Print()
    {
        foreach (Gamemode mode in (Gamemode[])[Gamemode.Survivor, Gamemode.Floors, Gamemode.PvP])
        {
            ScheduleEntry[] entries = [.. BattleSchedule.In(mode)];
            Console.WriteLine($"{mode}: {entries.Length} entries");
            foreach (ScheduleEntry entry in entries)
                Console.WriteLine($"  {entry}");
            Console.WriteLine();
        }
    }
}

using Game.Battle.Running;
using Game.Kinds;

namespace Gallery;

internal static class Schedules
{
    public static void Print()
    {
        foreach (Gamemode mode in Enum.GetValues<Gamemode>().Except([Gamemode.Unknown, Gamemode.Menu]))
        {
            ScheduleEntry[] entries = [.. BattleSchedule.In(mode)];
            Console.WriteLine($"{mode}: {entries.Length} entries");
            foreach (ScheduleEntry entry in entries)
                Console.WriteLine($"  {entry}");
            Console.WriteLine();
        }
    }
}

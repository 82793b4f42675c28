/*
 * Prints, for each game mode but Unknown and Menu, the schedule entries that count in it, numbered
 * from one by their place in the whole schedule, so gaps show what the mode skips.
 */
using Game.Battle.Running;
using Game.Kinds;

namespace Gallery;

internal static class Schedules
{
    public static void Print()
    {
        foreach (Gamemode mode in Enum.GetValues<Gamemode>().Except([Gamemode.Unknown, Gamemode.Menu]))
        {
            (int, ScheduleEntry)[] entries = [.. BattleSchedule.All.Index().Where(place => place.Item.Counts(mode))];
            Console.WriteLine($"{mode}: {entries.Length} entries");
            foreach ((int i, ScheduleEntry entry) in entries)
                Console.WriteLine($"  {i + 1, 3}  {entry.Name}");
            Console.WriteLine();
        }
    }
}

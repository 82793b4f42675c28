/*
 * Adds the "events" query, which reads the loop's EventBook afresh each time and joins its
 * remembered lines.
 */
using Engine.Driving;
using Engine.Scenes;

namespace Game.Shell.Mediation;

internal static class EventQueries
{
    public static void AddTo(Handbook handbook, GameLoop loop) =>
        handbook.AddQuery(
            "events",
            "what the game has reported, the latest first",
            _ => string.Join(" | ", loop.GetOrCreate<EventBook>().Lines.Reverse())
        );
}

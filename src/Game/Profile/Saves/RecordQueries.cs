/*
 * Adds the query "entered" to a handbook: a phase number comes in as text, its count is looked up
 * in the live record through DataPhaseMediator, and the answer goes back as text.
 */
using System.Globalization;
using Engine.Driving;

namespace Game.Profile.Saves;

/// <summary>What a playthrough can ask of the player's record.</summary>
internal static class RecordQueries
{
    public static void AddTo(Handbook handbook)
    {
        // The record is fetched inside the lambda, so each query reads the one in use even after a
        // reload. A phase that isn't a whole number makes int.Parse throw.
        handbook.AddQuery(
            "entered",
            "PHASE: how often the player has gone into the phase of that number",
            phase =>
                Text(
                    DataPhaseMediator.Instance.SurvivorDataSaved.GetPhaseEnterCount(
                        int.Parse(phase, CultureInfo.InvariantCulture)
                    )
                )
        );
    }

    private static string Text(int number) => number.ToString(CultureInfo.InvariantCulture);
}

/*
 * Registers questions about the player's saved record with a handbook, each answered as text.
 */
using System.Globalization;
using Engine.Driving;

namespace Game.Shell.Saves;

/// <summary>What a playthrough can ask of the player's record.</summary>
internal static class RecordQueries
{
    public static void AddTo(Handbook handbook)
    {
        // The mediator is looked up inside the lambda, so each answer reflects the moment of
        // asking, not of registering.
        handbook.AddQuery(
            "launches",
            "how often the game was started with these files, before this time",
            _ => Text(DataPhaseMediator.Instance.StraelMaster.GetAppLaunchAmount())
        );
        // The argument must be a whole number; int.Parse throws on anything else.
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

/*
 * Turns calls that can't be passed on into error lines in the log, without sending or throwing
 * anything. The argument types decide: trackEvent with a text or two whole numbers ends here,
 * while one number goes to the mediation.
 */
using Engine.Diagnostics;

namespace Game.Shell.Mediation;

// Words that the mediation has no answer to.
public static partial class Varnel
{
    public static void trackEvent(string eventName, int eventParam1, int eventParam2) =>
        Refuse($"trackEvent: {eventName}: {eventParam1} + {eventParam2}");

    public static void trackEvent(string eventName, string eventParam) => Refuse($"trackEvent: {eventName}: {eventParam}");

    public static void trackChunkStarted(string name, int sequenceNumber) =>
        Refuse($"trackChunkStarted:  (name: {name})sequenceNumber: {sequenceNumber}");

    public static void trackChunkCompleted() => Refuse("trackChunkCompleted");

    public static void trackChunkFailed() => Refuse("trackChunkFailed");

    private static void Refuse(string call) => Log.Error("NOT SUPPORTED! ==> " + call);
}

/*
 * Keeps waits in two dictionaries, one for scaled and one for real seconds, looked up by length.
 * Both live in a Waits object taken from the current GameLoop, not in static fields.
 */
using Engine.Scenes;

namespace Toolkit.Routines;

/// <summary>Hands out one wait for each length, so that waiting again and again makes no rubbish.</summary>
public static class Yielders
{
    public static WaitEndOfFrame EndOfFrame => WaitEndOfFrame.Once;
    public static WaitStep FixedUpdate => WaitStep.Once;

    public static WaitSeconds WaitForSeconds(float seconds)
    {
        Dictionary<float, WaitSeconds> waits = GameLoop.Current.GetOrCreate<Waits>().Scaled;
        // The key is the exact float, so equal lengths share one object and the first request for
        // a length creates it.
        return waits.TryGetValue(seconds, out WaitSeconds? wait) ? wait : waits[seconds] = new WaitSeconds(seconds);
    }

    public static WaitRealSeconds WaitForSecondsRealtime(float seconds)
    {
        Dictionary<float, WaitRealSeconds> waits = GameLoop.Current.GetOrCreate<Waits>().Real;
        return waits.TryGetValue(seconds, out WaitRealSeconds? wait) ? wait : waits[seconds] = new WaitRealSeconds(seconds);
    }

    private sealed class Waits
    {
        public Dictionary<float, WaitSeconds> Scaled { get; } = [];
        public Dictionary<float, WaitRealSeconds> Real { get; } = [];
    }
}

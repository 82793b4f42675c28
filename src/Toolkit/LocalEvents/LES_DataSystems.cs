using Toolkit.Lists;

namespace Toolkit.LocalEvents;

/// <summary>The systems that count down what local events wait for.</summary>
public static class LES_DataSystems
{
    public static LES_DelayedEventsSystem DelayedSystem => DataSystemsUpdater.GetOrCreateSystem<LES_DelayedEventsSystem>();

    public static LES_OneShotCallbacksSystem OneShotCallbacksSystem =>
        DataSystemsUpdater.GetOrCreateSystem<LES_OneShotCallbacksSystem>();

    /// <summary>Sets both up before the first event is in a hurry.</summary>
    public static void Initialize() => _ = (DelayedSystem, OneShotCallbacksSystem);
}

using Engine.Diagnostics;
using Toolkit.Lists;

namespace Toolkit.LocalEvents;

/// <summary>A callback that waits for an event, but no longer than so many seconds of game time.</summary>
public record struct LES_OneShotCallbackTimeout(float TimeLeft, Action? Callback, LESAggregator TargetAggregator);

/// <summary>Runs the callbacks whose event didn't come in time.</summary>
public sealed class LES_OneShotCallbacksSystem : DataSystemBase<LES_OneShotCallbackTimeout>
{
    /// <summary>
    /// Ends a wait and gives its callback, if it still has one. Taking it at once, not when the list allows the record to
    /// go, is what keeps it from running twice.
    /// </summary>
    internal Action? Take(PackedDataID oneShot)
    {
        StructsList<LES_OneShotCallbackTimeout> list = GetList(UpdateMethod.Update);
        int index = list.GetRawIndex(oneShot.ID, oneShot.Gen);
        return index < 0 ? null : Take(list, index);
    }

    protected override void Update(StructsList<LES_OneShotCallbackTimeout> list, float deltaTime)
    {
        list.Lock();
        try
        {
            for (int i = 0; i < list.Count; i++)
                if ((list.GetRaw(i).TimeLeft -= deltaTime) <= 0)
                    Faults.CallEach(Take(list, i));
        }
        finally
        {
            list.Unlock();
        }
    }

    private static Action? Take(StructsList<LES_OneShotCallbackTimeout> list, int index)
    {
        Action? callback = list.GetRaw(index).Callback;
        list.GetRaw(index).Callback = null;
        list.RemoveRaw(index);
        return callback;
    }
}

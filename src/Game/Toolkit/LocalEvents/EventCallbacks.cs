/*
 * Keeps the lasting listeners and the one-shot callbacks of an event. Run calls the listeners
 * first, then the one-shots, which are held here only as IDs and taken from OneShotCallbacksSystem
 * when due.
 */
using Engine.Diagnostics;
using Game.Toolkit.Lists;

namespace Game.Toolkit.LocalEvents;

/// <summary>Who answers to one event on one aggregator.</summary>
internal sealed class EventCallbacks
{
    private Action? _listeners;
    private List<PackedDataID>? _oneShots;
    private List<PackedDataID>? _spare;

    public bool HasListeners => _listeners is not null;

    public void Add(Action? listener) => _listeners += listener;

    public void Remove(Action? listener) => _listeners -= listener;

    public void AddOneShot(PackedDataID oneShot)
    {
        if (_oneShots is null)
            (_oneShots, _spare) = (_spare ?? [], null);
        _oneShots.Add(oneShot);
    }

    public void Run()
    {
        Faults.CallEach(_listeners);
        EndOneShots(run: true);
    }

    /// <summary>What a callback adds meanwhile waits for the next event.</summary>
    public void EndOneShots(bool run)
    {
        if (_oneShots is not { } due)
            return;
        // Let go before the loop, so a callback that adds a one-shot starts another list and
        // doesn't change the one being walked.
        _oneShots = null;
        foreach (PackedDataID oneShot in due)
        {
            // Taken even when it is not to run.
            Action? callback = LES_DataSystems.OneShotCallbacksSystem.Take(oneShot);
            if (run)
                Faults.CallEach(callback);
        }
        due.Clear();
        _spare = due;
    }
}

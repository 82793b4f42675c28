/*
 * Holds the lasting listeners of an event as one combined delegate, and its one-shot callbacks as
 * handles into the shared one-shot system. Run calls the lasting ones first, then uses up the
 * one-shots. The handle list is rented from a pool only while something waits.
 */
using Engine.Diagnostics;
using Orix.ClassicPool;
using Toolkit.Lists;

namespace Toolkit.LocalEvents;

public sealed partial class LESAggregator
{
    /// <summary>Who answers to one event on one aggregator.</summary>
    private sealed class EventCallbacksContainer
    {
        private Action? _inspectorListeners;
        private List<PackedDataID>? _codeOneTimeListeners;

        /// <summary>
        /// Waiting one-shots don't count, so InvokeWithCallback treats an event that has only those
        /// as unheard.
        /// </summary>
        public bool HasListeners => _inspectorListeners is not null;

        public void Add(Action? listener) => _inspectorListeners += listener;

        public void Remove(Action? listener) => _inspectorListeners -= listener;

        public void AddOneShot(PackedDataID oneShot)
        {
            _codeOneTimeListeners ??= ClassicPool<List<PackedDataID>>.Instance.GetItem();
            _codeOneTimeListeners.Add(oneShot);
        }

        public void Run()
        {
            Faults.CallEach(_inspectorListeners);
            ProcessOneShotCalbacksList(invokeCallbacks: true);
        }

        /// <summary>What a callback adds meanwhile waits for the next event.</summary>
        public void ProcessOneShotCalbacksList(bool invokeCallbacks)
        {
            if (_codeOneTimeListeners is not { } due)
                return;
            // Detached before the loop: a callback that adds a one-shot starts a new list instead
            // of changing the one being walked.
            _codeOneTimeListeners = null;
            foreach (PackedDataID oneShot in due)
            {
                Action? callback = LES_DataSystems.OneShotCallbacksSystem.Take(oneShot);
                if (invokeCallbacks)
                    Faults.CallEach(callback);
            }
            // Emptied before it goes back, because AddOneShot appends to a rented list without
            // clearing it.
            due.Clear();
            ClassicPool<List<PackedDataID>>.Instance.ReturnObject(due);
        }
    }
}

/*
 * Lets an actor and a zone meet through the hash of an event. The actor hashes its own event and
 * hands the code to the zone's LES_TriggerSender, which looks up the answers filed under it at
 * initialization. Each answer then runs the enter or exit events of its container.
 */
using System.Runtime.InteropServices;
using Engine.Diagnostics;
using Engine.Scenes;

namespace Game.Toolkit.LocalEvents.Reactions;

/// <summary>Says what its object is to the zones it walks into. Whoever watches the zones reports enters and leaves.</summary>
public sealed class LES_TriggerActor : LESCodeEventsListenerBase
{
    public LESEventSelector OnTriggeredEvent { get; set; } = new();

    public void OnTriggerEnter(SceneObject zone) => Tell(zone, isEnter: true);

    public void OnTriggerExit(SceneObject zone) => Tell(zone, isEnter: false);

    private void Tell(SceneObject zone, bool isEnter)
    {
        // Hashed anew at each report, so a changed OnTriggeredEvent counts from the next enter or
        // leave.
        OnTriggeredEvent.HashEventCode();
        zone.Get<LES_TriggerSender>()?.RecieveEvent(OnTriggeredEvent.EventHashCode, isEnter);
    }
}

/// <summary>A zone that answers to those who enter and leave it, each kind in its own way.</summary>
public sealed class LES_TriggerSender : LESCodeEventsListenerBase
{
    private readonly Dictionary<long, Action<bool>?> _answers = [];

    public TriggerSenderContainer[] Events { get; set; } = [];

    public void RecieveEvent(long hash, bool isEnter) => Faults.CallEach(_answers.GetValueOrDefault(hash), isEnter);

    protected override void OnInitialize()
    {
        foreach (TriggerSenderContainer container in Events)
        {
            container.HashEventCode();
            // The reference points at the dictionary's own entry, null when just added, so +=
            // files the first answer or joins it to earlier ones. Two containers with the same
            // code therefore both answer, in the order of Events.
            CollectionsMarshal.GetValueRefOrAddDefault(_answers, container.EventHashCode, out _) += isEnter =>
                Answer(container, isEnter);
        }
    }

    private void Answer(TriggerSenderContainer container, bool isEnter)
    {
        // Checked at the time of the report: an inactive zone answers neither enters nor leaves.
        if (!Object.ActiveInHierarchy)
            return;
        foreach (LESDoEventSelector selector in isEnter ? container.OnEnterEvents : container.OnExitEvents)
            selector.DoEventByHashCode(CurrEventService);
    }
}

public sealed class TriggerSenderContainer : LESContainerBase
{
    public LESDoEventSelector[] OnEnterEvents { get; set; } = [];
    public LESDoEventSelector[] OnExitEvents { get; set; } = [];

    protected override void OnHashEventCode()
    {
        foreach (LESDoEventSelector selector in (LESDoEventSelector[])[.. OnEnterEvents, .. OnExitEvents])
            selector.HashEventCode();
    }
}

/*
 * Lets an object tell the zones it touches what it is, and lets each zone answer. The TriggerBall
 * of an LES_TriggerActor reports entering and leaving; the actor then hands its event hash and the
 * direction to the LES_TriggerSender on the zone, if there is one. The sender looks the hash up
 * and raises the enter or exit events of each container registered under it.
 */
using System.Runtime.InteropServices;
using Engine.Diagnostics;
using Engine.Scenes;

namespace Toolkit.LocalEvents.Reactions;

/// <summary>Says what its object is to the zones it enters and leaves. Both sides need a <see cref="TriggerBall"/>.</summary>
public sealed class LES_TriggerActor : LESCodeEventsListenerBase
{
    private TriggerBall? _ball;

    public OnTriggerLESEventSelector OnTriggeredEvent { get; set; } = new();

    /// <summary>What the zones take this object for.</summary>
    public sealed class OnTriggerLESEventSelector(Enum? enumValue = null) : LESEventSelector(enumValue);

    private void OnTriggerEnter(SceneObject zone) => Tell(zone, isEnter: true);

    private void OnTriggerExit(SceneObject zone) => Tell(zone, isEnter: false);

    protected override void WhenCreated()
    {
        // Hashes the code before subscribing, so that the first report from the ball already
        // carries it.
        OnInitialize();
        _ball = Object.Get<TriggerBall>();
        if (_ball is null)
            return;
        _ball.Entered += OnTriggerEnter;
        _ball.Left += OnTriggerExit;
    }

    protected override void OnInitialize() => OnTriggeredEvent.HashEventCode();

    protected override void WhenDestroyed()
    {
        if (_ball is null)
            return;
        _ball.Entered -= OnTriggerEnter;
        _ball.Left -= OnTriggerExit;
    }

    private void Tell(SceneObject zone, bool isEnter) =>
        zone.Get<LES_TriggerSender>()?.RecieveEvent(OnTriggeredEvent.EventHashCode, isEnter);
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
            // EventHashCode is read as the key below, so it is computed first.
            container.HashEventCode();
            // The ref points into the dictionary, so += stores the handler there, starting from
            // null for a new hash. Two containers with one hash thus both get a handler, in the
            // order of Events.
            CollectionsMarshal.GetValueRefOrAddDefault(_answers, container.EventHashCode, out _) += isEnter =>
                Answer(container, isEnter);
        }
    }

    private void Answer(TriggerSenderContainer container, bool isEnter)
    {
        // A zone that is not active in the hierarchy answers neither entering nor leaving.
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

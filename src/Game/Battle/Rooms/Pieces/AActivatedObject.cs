/*
 * Remembers the hero who came into a trigger ball and leaves the rest to subclasses: nothing here
 * counts currentDuration up, sets isActivated or calls Activate. WhenCreated needs a TriggerBall
 * on the same object.
 */
using Engine.Scenes;
using Game.Hero;
using Toolkit.LocalEvents;

namespace Game.Battle.Rooms.Pieces;

/// <summary>Something that the hero sets off by coming near, once.</summary>
public abstract class AActivatedObject : Component
{
    protected bool playerCatch;
    protected float currentDuration;
    /// <summary>
    /// Once a subclass sets this, coming and going change nothing here any more.
    /// </summary>
    protected bool isActivated;
    protected PlayerHero? playerHero;
    protected Action? onTriggerPlayer;

    /// <summary>How long he has to stay.</summary>
    public float ActivateDuration { get; set; } = 1;
    public float ActivateRadius { get; set; } = 1;
    public LESAggregator? Aggregator { get; set; }
    public Action? OnTriggerPlayer => onTriggerPlayer;

    protected TriggerBall Trigger { get; private set; } = null!;

    public void SetRadius(float radius) => Trigger.Radius = radius;

    protected override void WhenCreated()
    {
        Trigger = Object.Require<TriggerBall>();
        SetRadius(ActivateRadius);
        Trigger.WhenHeroComes(hero =>
        {
            if (!isActivated)
                SetPlayer(hero);
        });
        Trigger.Left += other =>
        {
            // Someone else who leaves doesn't break off the hero's stay. playerHero is kept, so it
            // is playerCatch that tells he went.
            if (!isActivated && other.Get<PlayerHero>() == playerHero)
                (currentDuration, playerCatch) = (0, false);
        };
    }

    protected virtual void SetPlayer(PlayerHero hero) => (playerHero, currentDuration, playerCatch) = (hero, 0, true);

    protected virtual void Activate() { }
}

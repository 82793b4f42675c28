/*
 * Shows a construction as on or off and lets a target set it off. The corridor passes Init whether
 * it was used before; an unused one is turned on and begun, and Meet turns it off again.
 */
using Detector;
using Engine.Scenes;

namespace Game.Battle.Rooms.Pieces;

/// <summary>A stretch between two rooms, with something in it for the hero to find.</summary>
public sealed class Corridor : Component
{
    public PartPointTrigger PartPointTrigger { get; set; } = null!;

    public void ActivatePartPoint(bool wasAccessed) => PartPointTrigger.Init(wasAccessed);

    public void DeactivatePartPoint() => PartPointTrigger.DisableConstruction();
}

/// <summary>A place that gives the hero a part, once.</summary>
public sealed class PartPointTrigger : DetectingPlace
{
    public SceneObject RootParentObj { get; set; } = null!;
    public SceneObject Construction_on { get; set; } = null!;
    public SceneObject Construction_off { get; set; } = null!;

    public void Init(bool wasAccessed)
    {
        TurnOn(!wasAccessed);
        // Init can be called again: a place that already has a state isn't begun twice.
        if (!wasAccessed && CurrentState is null)
            Begin();
    }

    public void TurnOn(bool on) => (Construction_on.ActiveSelf, Construction_off.ActiveSelf) = (on, !on);

    public void DisableConstruction() => RootParentObj.ActiveSelf = false;

    protected override void Meet(ITarget target)
    {
        TurnOn(false);
        // Set before the call below, so a handler that puts in its own exit action keeps it.
        target.OnPPConstructionExit = static () => { };
        target.OnTrigPPConstruction?.Invoke();
    }
}

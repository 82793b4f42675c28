using Engine.Worlds;

namespace Game.Battle.Loot;

/// <summary>Its loot falls out when it dies.</summary>
public struct DropCollectableOnDeadTag;

/// <summary>Its loot falls out now.</summary>
public struct DropCollectableRequest;

/// <summary>What was picked up takes its effect in this step.</summary>
public struct TriggerCollectableEffectRequest;

/// <summary>Someone stood by long enough.</summary>
public struct InteractTimerEndRequest
{
    public Entity whoInteracted;
}

public struct OrbMarker;

public struct SpecialDropMarker;

public struct BodyItemMarker;

public struct MarkerBonus;

public struct MarkerBonusBox;

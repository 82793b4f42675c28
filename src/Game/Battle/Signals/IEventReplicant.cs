namespace Game.Battle.Signals;

/// <summary>An event that may be raised many times a step. In an entity's component list it is sent, not added.</summary>
public interface IEventReplicant;

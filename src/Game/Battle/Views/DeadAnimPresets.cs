namespace Game.Battle.Views;

/// <summary>The falls that a unit can show.</summary>
public struct DeadAnimPresets
{
    public UnitDeadAnimPreset[]? animations;
}

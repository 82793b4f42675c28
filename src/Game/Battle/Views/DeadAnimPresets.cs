namespace Game.Battle.Views;

/// <summary>The falls that a unit can show, one for each kind of blow from 1 on.</summary>
public struct DeadAnimPresets
{
    public UnitDeadAnimPreset[]? animations;

    public readonly bool Has(int kind) => kind >= 1 && kind <= (animations?.Length ?? 0);

    public readonly UnitDeadAnimPreset.Data? Find(int kind) => Has(kind) ? animations![kind - 1]?.value : null;
}

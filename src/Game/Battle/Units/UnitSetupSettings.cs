using Engine.Worlds;
using Game.Battle.Loot;
using Game.Battle.Providers;

namespace Game.Battle.Units;

[Flags]
public enum UnitFlags
{
    None = 0,
    Boss = 1,
}

public static class UnitFlagsExtensions
{
    public static bool Has(this UnitFlags flags, UnitFlags value) => (flags & value) == value;
}

/// <summary>What makes one unit differ from its template.</summary>
public struct UnitSetupSettings
{
    /// <summary>Gets the unit into its list of spawned ones.</summary>
    public Entity? writeResultToEntity;
    public UnitFlags flags;
    public UnitDropData? dropData;

    /// <summary>Applied after the view's own.</summary>
    public EntityComponentsProvider? overrideComps;
}

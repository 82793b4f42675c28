namespace Game.Battle.Views;

/// <summary>How a unit falls.</summary>
public sealed class UnitDeadAnimPreset
{
    public enum Type
    {
        None = 0,

        /// <summary>Thrown the way of the blow.</summary>
        Directional = 1,
    }
}

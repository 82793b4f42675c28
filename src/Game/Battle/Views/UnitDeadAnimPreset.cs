using System.Numerics;
using Engine.Motion;

namespace Game.Battle.Views;

/// <summary>How a unit falls.</summary>
public sealed class UnitDeadAnimPreset
{
    public required Data value { get; init; }

    public enum Type
    {
        None = 0,

        /// <summary>Thrown the way of the blow.</summary>
        Directional = 1,
    }

    public sealed record Data
    {
        public Type type { get; init; }
        public Vector2 minMaxDuration { get; init; }

        /// <summary>Height over the fall, from 0 to 1.</summary>
        public required Curve yCurve { get; init; }

        /// <summary>The way along the blow.</summary>
        public Curve dirCurve { get; init; } = Curve.Empty;
        public Vector2 minMaxDistRnd { get; init; }

        /// <summary>In full turns.</summary>
        public Vector2 minMaxDirRotationsRnd { get; init; }
    }
}

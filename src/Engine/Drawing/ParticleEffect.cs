using Engine.Motion;

namespace Engine.Drawing;

/// <summary>A range to pick from, evenly.</summary>
public readonly record struct Spread(float Least, float Most)
{
    public static implicit operator Spread(float value) => new(value, value);

    public static implicit operator Spread((float Least, float Most) range) => new(range.Least, range.Most);

    public float At(float share) => Least + (Most - Least) * share;
}

/// <summary>
/// A recipe for particles, shared by all that play it. Sizes are in units, times in seconds, angles in degrees;
/// curves run over each particle's life from 0 to 1. Particles fly out around the object's up axis.
/// </summary>
public sealed record ParticleEffect
{
    /// <summary>How long it sends particles out; the last ones live on.</summary>
    public float Duration { get; init; } = 0.5f;
    public bool IsLooping { get; init; }

    /// <summary>Particles a second.</summary>
    public float Rate { get; init; }

    /// <summary>Particles at once when it starts (and at the start of each loop).</summary>
    public int Burst { get; init; }
    public int MostAlive { get; init; } = 200;

    /// <summary>They start within this radius; flat keeps them on the ground plane, hollow on its rim.</summary>
    public float Radius { get; init; }
    public bool IsFlat { get; init; }
    public bool IsHollow { get; init; }

    /// <summary>0 is a straight jet, 90 half a dome, 180 all around.</summary>
    public float Angle { get; init; } = 180;

    public Spread Lifetime { get; init; } = (0.4f, 0.7f);
    public Spread Speed { get; init; } = (2, 5);

    /// <summary>Share of the speed lost in a second, in the manner of air.</summary>
    public float Drag { get; init; }

    /// <summary>Units a second, each second, downwards.</summary>
    public float Gravity { get; init; }

    /// <summary>The world's height at which they land, to lie there flat. Only for those that leave the object behind.</summary>
    public float? Ground { get; init; }

    public Spread Size { get; init; } = (0.2f, 0.4f);
    public Curve SizeOverLife { get; init; } = Curve.Presets["smoothFall"];
    public Gradient ColourOverLife { get; init; } = new();

    /// <summary>Degrees a second, to either side.</summary>
    public Spread Spin { get; init; }

    /// <summary>Seconds of flight that a particle is drawn long; sparks and rain.</summary>
    public float Stretch { get; init; }
    public BrushShape Shape { get; init; } = BrushShape.Disc;
    public Surface? Picture { get; init; }

    /// <summary>From 0, paint that covers, to 1, light that adds.</summary>
    public float Glow { get; init; }

    /// <summary>Particles move along with the object.</summary>
    public bool IsLocal { get; init; }
}

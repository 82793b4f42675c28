using Engine.Drawing;
using Game.Looks.Sounds;

namespace Game.Looks.Creatures;

/// <summary>What flies about and is heard when somebody is hit, when it attacks, and when it bursts.</summary>
public sealed record FeelLook
{
    public required Colour Colour { get; init; }

    /// <summary>How much more of it there is than in an ordinary creature.</summary>
    public float Bulk { get; init; } = 1;

    /// <summary>How far its own explosion reaches, for those that have one.</summary>
    public float Blast { get; init; }

    /// <summary>Nothing but gold comes out of it.</summary>
    public bool IsTreasure { get; init; }

    /// <summary>How its attack sounds, unless it explodes. A boss stomps, and sounds so when it shoots.</summary>
    public Effect Attack { get; init; } = Effect.ShotSpit;

    public Effect Death { get; init; } = Effect.EnemyDeath;

    /// <summary>What shines at its feet, so that it stands out of a crowd. Swarmers have none.</summary>
    public Colour? Glow { get; init; }

    /// <summary>How wide that is.</summary>
    public float GlowSize { get; init; } = 11;
}

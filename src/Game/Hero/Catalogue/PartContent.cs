using System.Numerics;
using System.Text.Json;
using Game.Hero.Assembly;
using Game.Kinds;

namespace Game.Hero.Catalogue;

/// <summary>A part as its content file tells it. The levels follow by formula, see <see cref="PartGrowth"/>.</summary>
public sealed class PartContent
{
    public required PartType Part { get; init; }
    public required string Name { get; init; }
    public required string Description { get; init; }

    /// <summary>The sculpture's name; what stands behind its last dash is the limb that it replaces.</summary>
    public required string Model { get; init; }

    /// <summary>Where on the sculpture shots are seen to leave, on the left if there are two; none: in general on its limb.</summary>
    public Vector3? Muzzle { get; init; }

    /// <summary>How legs carry the hero.</summary>
    public Gait Gait { get; init; }

    /// <summary>Where tentacles grow, in degrees about the upward axis; the right side is below 0.</summary>
    public IReadOnlyList<float> Tentacles { get; init; } = [];

    /// <summary>At the first level.</summary>
    public required int Health { get; init; }

    /// <summary>What is shown as damage at the first level; the spell's numbers are what hurts.</summary>
    public int Damage { get; init; }

    /// <summary>How much of the usual it does to a single hero: some parts are made for crowds.</summary>
    public double StrengthInDuel { get; init; } = 1;

    /// <summary>At the first level, for parts that help in a duel without hurting anybody.</summary>
    public int? HealthInDuel { get; init; }

    /// <summary>None: as many as parts have in general.</summary>
    public int? Levels { get; init; }

    public SpellContent? Spell { get; init; }

    /// <summary>In place of <see cref="Spell"/> against other players.</summary>
    public SpellContent? PvpSpell { get; init; }

    /// <summary>Bonuses that the formula would get wrong.</summary>
    public IReadOnlyList<LevelOverride> Overrides { get; init; } = [];
}

/// <summary>What one level, counted from 0, brings in place of the formula's values.</summary>
public sealed class LevelOverride
{
    public required int Level { get; init; }
    public int? Health { get; init; }
    public int? HealthPvp { get; init; }
    public int? Damage { get; init; }
}

/// <summary>
/// A spell by its name, and its settings at the first level. Those named in <see cref="Growth"/> are multiplied by
/// their factor with each level. <see cref="ByLevel"/> lists others level by level, and its last value holds on.
/// </summary>
public sealed class SpellContent
{
    public required string Name { get; init; }
    public Dictionary<string, JsonElement> Settings { get; init; } = [];
    public Dictionary<string, double> Growth { get; init; } = [];
    public Dictionary<string, JsonElement[]> ByLevel { get; init; } = [];
}

/// <summary>How parts get better with each merge, unless a part knows better.</summary>
public sealed class PartGrowth
{
    public required int Levels { get; init; }
    public required double Health { get; init; }
    public required double Damage { get; init; }

    /// <summary>
    /// What every part that fights brings against other heroes at the first level, whatever its style: there merging alone
    /// makes strong.
    /// </summary>
    public required int HealthInDuel { get; init; }

    /// <inheritdoc cref="HealthInDuel"/>
    public required int DamageInDuel { get; init; }

    /// <summary>What a player can look forward to: how parts look from a level on.</summary>
    public IReadOnlyList<UpgradeInfo> Upgrades { get; init; } = [];
}

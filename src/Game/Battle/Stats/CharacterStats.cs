using Toolkit.Stats;

namespace Game.Battle.Stats;

public enum SurvStatType
{
    Hp = 0,
    PhysicalDmg = 1,
    MoveSpeed = 2,
    BodyRadius = 3,
    CollectRange = 4,
    DetectRadius = 5,
    PhysicalDmgResist = 6,
}

public enum StatLayerType
{
    Total = -1,
    Initial = 0,
    Percent = 1,
    Flat = 2,
}

/// <summary>The hero's stat sheet: what its body, its parts and its skills make together.</summary>
public sealed class CharacterStats : StatsComparerBase<StatLayerType, SurvStatType>
{
    private static readonly SurvStatType[] s_stats = Enum.GetValues<SurvStatType>();

    public float this[SurvStatType stat] => this[StatLayerType.Total, stat];

    /// <summary>No percentage at all means the whole, not nothing.</summary>
    protected override void OnStatsRecalculated()
    {
        foreach (SurvStatType stat in s_stats)
        {
            float percent = this[StatLayerType.Percent, stat];
            float sum = this[StatLayerType.Flat, stat] + this[StatLayerType.Initial, stat];
            this[StatLayerType.Total, stat] = (percent == 0 ? 1 : percent) * sum;
        }
    }
}

/// <summary>One part's or skill's share of the sheet.</summary>
public class StatsLayer : StatsLayerBase<StatLayerType, SurvStatType>;

/// <summary>What a hero begins with.</summary>
public sealed class InspectorInitialStatsLayer(params StatData[] baseStatsList) : StatsLayer
{
    private bool _isInited;

    public float GetInitialStat(SurvStatType stat) => Array.Find(baseStatsList, data => data.statType == stat).value;

    protected override void OnInit()
    {
        if (_isInited)
            return;
        _isInited = true;
        foreach (StatData data in baseStatsList)
            this[StatLayerType.Initial, data.statType] = data.value;
    }
}

public record struct StatData(SurvStatType statType, float value);

using System.Text.Json;
using Engine.Diagnostics;

namespace Game.Shell.Phases;

/// <summary>
/// Says which phase a level plays. Levels count on for ever; past the end of the list the reusable phases come round again.
/// </summary>
public sealed class LevelOrder
{
    private readonly bool _useRandomizer;
    private readonly int[] _reusable;
    private int _shuffledFor = -1;

    /// <param name="remoteOrder">A JSON object whose Indexes name phases in another order; empty keeps the list's own.</param>
    public LevelOrder(ABasePhaseData[] levels, bool useRandomizer, string remoteOrder)
    {
        _useRandomizer = useRandomizer;
        Phases = Reorder(levels, remoteOrder);
        _reusable = [.. Enumerable.Range(0, Phases.Length).Where(i => Phases[i].Type == PhaseType.Reusable)];
        if (_reusable.Length == 0)
            Log.Error("NO REUSABLE PHASES FOUND!!!!!!!!!!!!!!!!!!!!!!!!!!!!!!!!!!!!!!!");
    }

    public ABasePhaseData[] Phases { get; }

    public ABasePhaseData this[int level] => Phases[PlaceOf(level)];

    public int PlaceOf(int level)
    {
        if (level < Phases.Length)
            return Math.Max(level, 0);
        if (_reusable.Length == 0)
            return Phases.Length - 1;
        int turn = (level - Phases.Length) % _reusable.Length;
        if (!_useRandomizer || _reusable.Length < 2)
            return _reusable[turn];
        // A round's first level that is played again must stay the same phase.
        if (turn == 0 && _shuffledFor != level)
        {
            Reshuffle();
            _shuffledFor = level;
        }
        return _reusable[turn];
    }

    /// <summary>
    /// Each round changes the places in the same way once more. The last one keeps its place, so that no phase
    /// plays twice in a row.
    /// </summary>
    private void Reshuffle()
    {
        var random = new Random(Phases.Length + _reusable.Length);
        List<int> pool = [.. _reusable[..^1]];
        for (int i = 0; i < _reusable.Length - 1; i++)
        {
            int drawn = random.Next(pool.Count);
            _reusable[i] = pool[drawn];
            pool.RemoveAt(drawn);
        }
    }

    private static ABasePhaseData[] Reorder(ABasePhaseData[] levels, string remoteOrder)
    {
        int[] indexes;
        try
        {
            indexes = JsonSerializer.Deserialize<Levels>(remoteOrder)?.Indexes ?? [];
        }
        catch (JsonException e)
        {
            Log.Error("The order of phases can't be read; they come as they are listed.", e);
            return levels;
        }
        ABasePhaseData[] ordered =
        [
            .. indexes.Distinct().Where(index => index >= 0 && index < levels.Length).Select(index => levels[index]),
        ];
        return ordered.Length > 0 ? ordered : levels;
    }

    private sealed record Levels(int[]? Indexes);
}

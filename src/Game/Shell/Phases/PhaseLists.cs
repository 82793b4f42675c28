namespace Game.Shell.Phases;

internal static class PhaseLists
{
    /// <summary>The phases of a kind in their order; each is told its place in the whole list.</summary>
    public static List<T> OfKind<T>(this IReadOnlyList<ABasePhaseData> levels)
        where T : ABasePhaseData
    {
        var found = new List<T>();
        for (int i = 0; i < levels.Count; i++)
        {
            if (levels[i] is not T phase)
                continue;
            phase.PhaseIndex = i;
            found.Add(phase);
        }
        return found;
    }
}

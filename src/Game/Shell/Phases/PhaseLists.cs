using Tarvik;

namespace Game.Shell.Phases;

internal static class PhaseLists
{
    /// <summary>The phases of a kind in their order; each is told its place in the whole list.</summary>
    public static List<T> OfKind<T>(this IReadOnlyList<ABasePhaseData> levels)
        where T : ABasePhaseData
    {
        var found = new List<T>();
        levels.Each(
            (level, index) =>
            {
                if (level is not T phase)
                    return;
                phase.PhaseIndex = index;
                found.Add(phase);
            }
        );
        return found;
    }
}

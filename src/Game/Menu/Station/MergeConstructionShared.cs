using Game.Hero;
using Game.Kinds;

namespace Game.Menu.Station;

/// <summary>How those outside a scene reach its merge station, if it has one.</summary>
public sealed class MergeConstructionShared
{
    /// <summary>Takes whether this is the main menu.</summary>
    public Action<bool>? Init { get; set; }

    /// <summary>Opens the station in the middle of a run: for whom, where, the next wave, and how many until the boss.</summary>
    public Action<PlayerHero, EnvType, int, int>? Open { get; set; }

    /// <summary>Called after the station has closed.</summary>
    public Action? OnClose { get; set; }
}

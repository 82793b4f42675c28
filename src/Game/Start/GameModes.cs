using Game.Menu;
using Game.Modes.Floors;
using Game.Modes.PvP;
using Game.Modes.Survivor;
using Game.Shell.Phases;

namespace Game.Start;

/// <summary>All modes. Players' records hold the places of phases in this order: new modes go to the end.</summary>
public static class GameModes
{
    /// <summary>The menu comes first: a pause leads back to phase 0, and a floors phase there would never count as new.</summary>
    public static readonly IReadOnlyList<GameMode> All = [MenuMode.Mode, FloorsMode.Mode, PvPMode.Mode, SurvivorMode.Mode];
}

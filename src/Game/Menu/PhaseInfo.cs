using Engine.Drawing;
using Game.Kinds;
using Game.Shell.Phases;

namespace Game.Menu;

/// <summary>An act that the player can choose: the floors, fought by one of the heroes.</summary>
public sealed class PhaseInfo
{
    /// <summary>The same for every act; none in a game without floors.</summary>
    public FloorsOneHeroGridsGameData? phase { get; init; }

    /// <summary>The place among the acts.</summary>
    public int phaseIndexInArray { get; init; }
    public HeroesType AssignedHero { get; init; }
    public Surface? HeroShardsSprite { get; internal set; }

    public int maxReachedWave { get; internal set; }

    /// <summary>It is the turn of this act's hero: he plays, or can be won.</summary>
    public bool isCurrentLocation { get; internal set; }
    public bool isOpen { get; internal set; }
    public string LevelName { get; internal set; } = "";
    public string UnlockMess { get; internal set; } = "";

    public int PhaseIndexInLevels => phase?.PhaseIndex ?? -1;
    public int TotalWaves => phase?.TotalFloors ?? 0;
}

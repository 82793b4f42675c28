using Game.Hero;

namespace Game.Battle.Players;

/// <summary>Builds the heroes that the computer plays.</summary>
public interface IComputerPlayers
{
    IReadOnlyList<HeroBuilder> AIPlayers { get; }
}

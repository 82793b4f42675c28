using Game.Kinds;

namespace Game.Hero.Roster;

/// <summary>Knows which part the hero is offered next.</summary>
public interface IPartsRoster
{
    /// <summary>None while no part is open.</summary>
    PartType? GetNext(bool increment);

    /// <summary>Goes on to the part after.</summary>
    void Increment();
}

using Engine.Scenes;

namespace Game.Hero.Skills;

/// <summary>An ability that the player has picked for this run.</summary>
public abstract class ARogueLikeAbillity : Component
{
    public abstract void OnUse(PlayerHero hero);

    public virtual void SetPauseAbillity(bool pause) { }
}

/// <summary>A hero's abilities.</summary>
public sealed class RogueLikeManager : Component
{
    private readonly List<ARogueLikeAbillity> _currentAbillities = [];

    public void AddedAbillity(ARogueLikeAbillity abillity)
    {
        _currentAbillities.Add(abillity);
        abillity.OnUse(Object.Require<PlayerHero>());
    }

    public void SetPause(bool pause)
    {
        foreach (ARogueLikeAbillity abillity in _currentAbillities)
            abillity.SetPauseAbillity(pause);
    }
}

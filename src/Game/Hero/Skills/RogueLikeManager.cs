using Engine.Scenes;

namespace Game.Hero.Skills;

/// <summary>A hero's abilities. They last as long as the hero: one run.</summary>
public sealed class RogueLikeManager : Component
{
    private readonly List<(ARogueLikeAbillity Abillity, int Index)> _currentAbillities = [];

    /// <summary>Of one that is gone, so that a run that goes on later doesn't bring it back.</summary>
    public event Action<int>? Removed;

    private PlayerHero Hero => Object.Require<PlayerHero>();

    /// <summary>As a factor of what a run pays.</summary>
    public float Income => _currentAbillities.Sum(static own => own.Abillity is RLPlayerIncome ? own.Abillity.Share : 0);

    /// <summary>Lives among them that are still to be spent.</summary>
    public int Lives => _currentAbillities.Count(static own => own.Abillity is RLExtraLife);

    /// <param name="index">Its place in the list of all abilities.</param>
    public void AddedAbillity(ARogueLikeAbillity abillity, int index)
    {
        _currentAbillities.Add((abillity, index));
        abillity.OnUse(Hero);
    }

    public void RemoveAbility(ARogueLikeAbillity abillity)
    {
        int at = _currentAbillities.FindIndex(own => own.Abillity == abillity);
        if (at < 0)
            return;
        int index = _currentAbillities[at].Index;
        _currentAbillities.RemoveAt(at);
        abillity.OnRemove(Hero);
        Removed?.Invoke(index);
    }

    /// <summary>The life was spent.</summary>
    public void RemoveExtraLife()
    {
        foreach ((ARogueLikeAbillity abillity, _) in _currentAbillities.FindAll(static own => own.Abillity is RLExtraLife))
            RemoveAbility(abillity);
    }

    public void OnUpdate(float deltaTime)
    {
        foreach ((ARogueLikeAbillity abillity, _) in _currentAbillities)
            abillity.DoUpdate(Hero, deltaTime);
    }

    public void SetPause(bool pause)
    {
        foreach ((ARogueLikeAbillity abillity, _) in _currentAbillities)
            abillity.SetPauseAbillity(Hero, pause);
    }
}

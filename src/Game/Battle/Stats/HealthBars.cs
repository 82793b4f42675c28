using Engine.Worlds;

namespace Game.Battle.Stats;

/// <summary>A bar that can show health.</summary>
public interface IViewHealthRefreshable
{
    void UpdateView(float previousValue, float currentValue, float startValue);

    void Initialize(bool resetScale, float startValue);

    void SetVisibility(bool isVisible, bool applyInstant, bool isPlayer);
}

/// <summary>Shows the health of all bosses together.</summary>
public interface IBossesHealth
{
    /// <summary>What the next boss is to tell of its health.</summary>
    IViewHealthRefreshable AddBoss(string name);
}

/// <summary>A bar on the screen that belongs to the entity's owner.</summary>
public struct UIHeathBar
{
    public IViewHealthRefreshable value;
}

/// <summary>A bar above a unit, shown for a moment after each hit.</summary>
public struct HealthBar
{
    public IViewHealthRefreshable instance;
    public float hideTimeLeft;
    public float currHealth;
}

/// <summary>From a unit to its bar.</summary>
public struct HealthBarLink
{
    public Entity packedEntity;
}

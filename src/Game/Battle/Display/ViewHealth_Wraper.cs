using Game.Battle.Stats;
using Game.Kinds;
using Toolkit.Windows;

namespace Game.Battle.Display;

public readonly record struct BossHealthValue(float perValue, float currValue, float startHealth);

public readonly record struct BossName(string Name);

/// <summary>There is one window for all bosses of a battle: it shows what they have left together.</summary>
public sealed class BossesHealth : IBossesHealth
{
    private const GameScreen Target = GameScreen.BossHealthBar;

    private readonly List<ViewHealth_Wraper> _bosses = [];

    public IViewHealthRefreshable AddBoss(string name)
    {
        UIEvents.SendData(Target, new BossName(name));
        return new ViewHealth_Wraper(this);
    }

    internal void Enter(ViewHealth_Wraper boss)
    {
        // Whoever comes after the last one has fallen begins anew.
        if (_bosses.TrueForAll(other => other.Health <= 0))
            _bosses.Clear();
        _bosses.Add(boss);
        UIEvents.SendData(Target, _bosses.Sum(other => other.StartHealth));
        Show();
    }

    internal void Show()
    {
        float left = _bosses.Sum(boss => boss.Health);
        float start = _bosses.Sum(boss => boss.StartHealth);
        UIEvents.SendData(Target, new BossHealthValue(left, left, start));
        // Nobody else takes it away when the last boss has fallen.
        if (left > 0)
            UIEvents.ShowWindow(Target);
        else
            UIEvents.HideWindow(Target);
    }
}

/// <summary>One boss's share of the window.</summary>
public sealed class ViewHealth_Wraper(BossesHealth all) : IViewHealthRefreshable
{
    public float Health { get; private set; }
    public float StartHealth { get; private set; }

    public void Initialize(bool resetScale, float startValue)
    {
        Health = StartHealth = startValue;
        all.Enter(this);
    }

    public void UpdateView(float previousValue, float currentValue, float startValue)
    {
        Health = MathF.Max(currentValue, 0);
        all.Show();
    }

    public void SetVisibility(bool isVisible, bool applyInstant, bool isPlayer) => all.Show();
}

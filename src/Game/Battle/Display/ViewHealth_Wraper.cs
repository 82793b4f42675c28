using Game.Battle.Stats;
using Game.Kinds;
using Toolkit.Windows;

namespace Game.Battle.Display;

public readonly record struct BossHealthValue(float perValue, float currValue, float startHealth);

/// <summary>Shows a boss's health on its window. There is but one window, so all bosses share this.</summary>
public sealed class ViewHealth_Wraper : IViewHealthRefreshable
{
    private const GameScreen Target = GameScreen.BossHealthBar;

    public static ViewHealth_Wraper SharedInstance { get; } = new();

    public void Initialize(bool resetScale, float startValue)
    {
        UIEvents.SendData(Target, startValue);
        UIEvents.SendData(Target, new BossHealthValue(startValue, startValue, startValue));
    }

    public void UpdateView(float previousValue, float currentValue, float startValue)
    {
        UIEvents.SendData(Target, new BossHealthValue(previousValue, currentValue, startValue));
        // Nobody else takes it away when the boss has fallen.
        SetVisibility(currentValue > 0, applyInstant: false, isPlayer: false);
    }

    public void SetVisibility(bool isVisible, bool applyInstant, bool isPlayer)
    {
        if (isVisible)
            UIEvents.ShowWindow(Target);
        else
            UIEvents.HideWindow(Target);
    }
}

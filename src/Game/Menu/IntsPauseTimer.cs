using Engine.Interface;
using Engine.Scenes;

namespace Game.Menu;

/// <summary>How long the player still has a break from advertisements. Only there in such a break.</summary>
public sealed class IntsPauseTimer : Component
{
    public Label Timer { get; set; } = null!;

    /// <param name="RemainSecondsAmount">Below 0 it is over.</param>
    public void UpdateData(int RemainSecondsAmount)
    {
        Object.ActiveSelf = RemainSecondsAmount >= 0;
        if (RemainSecondsAmount < 0)
            return;
        (int minutes, int seconds) = Math.DivRem(RemainSecondsAmount, 60);
        Timer.Text = $"{minutes / 60}:{minutes % 60:00}:{seconds:00}";
    }

    protected override void WhenCreated() => Object.ActiveSelf = false;
}

using Engine.Interface;

namespace Game.Modes.Survivor.Growth;

/// <summary>
/// The same with a title over the hero, for whoever offers something for an advertisement during a run. On the board the
/// popup of rewards does that.
/// </summary>
public sealed class ScreenUnlockByAd : ScreenHeroContainer
{
    public Label HeaderTitle { get; set; } = null!;

    public void ShowBlackout(string title, Action done)
    {
        HeaderTitle.Text = title;
        ShowBlackout(done);
    }
}

using Engine.Interface;
using Engine.Scenes;
using Game.Looks;

namespace Game.Modes.Survivor.Growth;

/// <summary>
/// The same with a title over the hero, for whoever offers something for an advertisement during a run. On the board the
/// popup of rewards does that.
/// </summary>
public sealed class ScreenUnlockByAd : ScreenHeroContainer
{
    private Label _title = null!;

    public string Title => _title.Text;

    public void ShowBlackout(string title, Action done)
    {
        _title.Text = title;
        ShowBlackout(done);
    }

    protected override void WhenCreated()
    {
        base.WhenCreated();
        _title = Sheet.AddLabel("", Style.Title, 900, 120);
        _title.Object.Require<Rect>().PinTo(0.5f, 1).At(0, -90);
    }
}

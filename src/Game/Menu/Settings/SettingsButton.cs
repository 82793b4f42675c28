using Engine.Interface;
using Engine.Scenes;
using Game.Hero;
using Game.Hero.Events;
using Toolkit.Windows;

namespace Game.Menu.Settings;

/// <summary>Opens the settings. It is gone once a level is over, until it is shown anew or its window opens.</summary>
public sealed class SettingsButton : Component, IWindowOpeningHandler
{
    public SettingsPanel SettingsPanel { get; set; } = null!;

    public void Hide() => Show(false);

    // A closed window's object stays active, so the end of a level reaches the button there.
    public void OnOpening() => Show(true);

    protected override void WhenCreated() => Object.Require<Button>().Clicked.Add(SettingsPanel.OnShow);

    protected override void WhenEnabled()
    {
        Show(true);
        UIEventServices.OnLevelWin += HideAtWin;
        UIEventServices.OnLevelLose += Hide;
    }

    protected override void WhenDisabled()
    {
        UIEventServices.OnLevelWin -= HideAtWin;
        UIEventServices.OnLevelLose -= Hide;
    }

    private void HideAtWin(PlayerHero hero) => Hide();

    private void Show(bool isShown)
    {
        CanvasGroup look = Object.Get<CanvasGroup>() ?? Object.Add<CanvasGroup>();
        (look.Alpha, look.BlocksPointer, look.Interactable) = (isShown ? 1 : 0, isShown, isShown);
    }
}

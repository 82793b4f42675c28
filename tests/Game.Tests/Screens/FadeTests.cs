/*
 * Checks that the action of a fade runs once, when the screen is fully dark, and not at all if the
 * window is closed earlier. The action notes the opacity at the moment it is called.
 */
using Engine.Scenes;
using Game.Kinds;
using Game.Shell.Fades;
using Game.Tests.Menu;
using Toolkit.Windows;

namespace Game.Tests.Screens;

public sealed class FadeTests : IDisposable
{
    private readonly MenuGame _game = new();

    public void Dispose() => _game.Dispose();

    [Fact]
    public void What_nobody_should_see_happens_in_the_dark()
    {
        UIEvents.TryGetUIManager<GameScreen>(out var manager);
        manager!.TryGetWindow(GameScreen.FadeWithAction, out UIWindowBase? window);
        var fade = (UIFadeWithAction)window!;
        var seen = new List<float>();
        UIEvents.ShowWindow(GameScreen.FadeWithAction, new FadeWithAction(() => seen.Add(fade.Body.Tint.A)));
        _game.Run(0.5f);
        // Half a second in, the screen is still darkening, so the action must not have run.
        Assert.Empty(seen);
        _game.Run(3);
        Assert.Equal([1], seen);
        Assert.False(UIEvents.IsWindowOpen(GameScreen.FadeWithAction));

        // Closed in between, it changes nothing any more.
        UIEvents.ShowWindow(GameScreen.FadeWithAction, new FadeWithAction(() => seen.Add(2)));
        _game.Run(0.5f);
        UIEvents.HideWindow(GameScreen.FadeWithAction);
        _game.Run(3);
        // The one entry is from the first fade; an action that still ran would have added the 2.
        Assert.Single(seen);
    }
}

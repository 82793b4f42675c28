/*
 * Resizes the window of a running game and asks the stage which object lies under chosen pixels.
 * CheckButtons gathers the buttons that can be seen, and IsHit probes them at the points of
 * s_places, so a button fails when something covers it there or when the point falls outside the
 * window.
 */
using System.Numerics;
using Engine.Input;
using Engine.Interface;
using Engine.Scenes;
using Game.Kinds;
using Game.Profile.Records;
using Game.Shell.Popups;

namespace Game.Tests.Menu;

/// <summary>The same menu in every shape that a player may give the window.</summary>
public sealed class MenuShapeTests : IDisposable
{
    /// <summary>
    /// Shares of the way from a button's Min to its Max: the centre and a point near each corner.
    /// On a button of 200 by 100, (0.1, 0.95) lies 20 along and 95 across from Min.
    /// </summary>
    private static readonly Vector2[] s_places = [new(0.5f), new(0.1f), new(0.9f), new(0.1f, 0.95f), new(0.9f, 0.1f)];

    private readonly MenuGame _game = new();

    public void Dispose() => _game.Dispose();

    [Theory]
    [InlineData(540, 960)]
    [InlineData(1024, 768)]
    [InlineData(1024, 600)]
    [InlineData(1280, 720)]
    [InlineData(2560, 1080)]
    [InlineData(3840, 2160)]
    public void No_button_lies_outside_the_window_or_under_another(int width, int height)
    {
        CheckButtons(width, height, atLeast: 6);
        (_game.Phase.DisabledTags.HeroSel, _game.Phase.DisabledTags.PVP) = (false, false);
        // With all that stands around a hero who has come far.
        Assert.True(_game.Player.Heroes.TryGetCurrentHeroData(out HeroData? hero));
        hero.floorsCompleted = _game.Player.ActWinLoseAmount.WinAmount = 20;
        _game.Player.WinStreak.level = 5;
        _game.Player.currenciesData.currencies[CurrencyType.GameKills] = 500;
        // The profile was changed behind the menu's back, so the menu is entered anew to take it
        // up.
        _game.Reenter();
        _game.RunUntil(() => PopupsService.IsAnyInTheWay);
        _game.Run(2);
        // A popup left open would lie over the buttons and fail the check below.
        _game.TapAll("Continue");
        _game.Run(2);
        CheckButtons(width, height, atLeast: 13);
    }

    [Fact]
    public void The_chosen_style_stays_in_sight_when_a_wide_window_becomes_tall()
    {
        Resize(1280, 720);
        _game.Tap("Secrets style");
        _game.Run(1);
        Resize(540, 960);
        Assert.True(IsHit(_game.AllOnScreen.Single(thing => thing.Name == "Secrets style"), s_places[0]));
    }

    private void Resize(int width, int height)
    {
        _game.Loop.Get<InputState>().BeginFrame([new InputEvent(InputKind.Resized, new Vector2(width, height))]);
        _game.Run(0.5f);
    }

    private void CheckButtons(int width, int height, int atLeast)
    {
        Resize(width, height);
        var stage = Stage.Of(_game.Loop);
        SceneObject[] buttons =
        [
            .. _game
                .AllOnScreen.Where(thing => IsSeen(thing) && thing.Get<Button>() is not null && thing.Get<Panel>() is not null)
                // A tall window scrolls to the last styles.
                .Where(thing => stage.IsWide || thing.GetInParents<ScrollView>() is null),
        ];
        // Without a least number the loop below would pass on an empty screen.
        Assert.True(buttons.Length >= atLeast, $"Only {string.Join(", ", buttons.Select(button => button.Name))}");
        foreach (SceneObject button in buttons)
        foreach (Vector2 share in s_places)
            Assert.True(IsHit(button, share), $"{button.Name} at {share} of {width} x {height}");
    }

    /// <summary>
    /// Tells whether the pointer would meet the thing at this share of it, inside the window. A
    /// pixel at x 550 in a window 540 wide is clamped to 540, differs from itself and fails.
    /// </summary>
    private bool IsHit(SceneObject thing, Vector2 share)
    {
        var stage = Stage.Of(_game.Loop);
        Rect rect = thing.Require<Rect>();
        Vector2 pixel = rect.ToPixel(Vector2.Lerp(rect.Min, rect.Max, share));
        // The topmost object may be a label or picture within the button, so its parents are tried
        // too.
        for (SceneObject? hit = stage.Pointer.ObjectAt(pixel); hit is not null; hit = hit.Parent)
            if (hit == thing)
                return Vector2.Clamp(pixel, Vector2.Zero, stage.WindowSize) == pixel;
        return false;
    }

    private static bool IsSeen(SceneObject thing)
    {
        // A disabled canvas or a nearly clear group anywhere above hides the thing, although it
        // still counts as active.
        for (SceneObject? at = thing; at is not null; at = at.Parent)
            if (at.Get<Canvas>() is { Enabled: false } || at.Get<CanvasGroup>() is { Enabled: true, Alpha: < 0.01f })
                return false;
        return thing.ActiveInHierarchy && thing.Transform.WorldScale.X > 0;
    }
}

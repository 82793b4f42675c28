/*
 * Tests the window in which the hero's skins are chosen, opened by a service call or by a tap on
 * its button. The tests read the state of each card, click through the presents and compare the
 * outcome with the wardrobe service, which has to agree with the window. Others watch how this
 * window and the main one take turns, and that the game can quit while the skins are open. They
 * share one MenuGame per test, and the cards are gathered once the window is open.
 */
using System.Numerics;
using Engine.Diagnostics;
using Engine.Input;
using Engine.Interface;
using Engine.Scenes;
using Game.Kinds;
using Game.Menu.Customize;
using Game.Menu.Torso;
using Game.Profile.Records;
using Toolkit.Windows;

namespace Game.Tests.Menu;

public sealed class TorsoSelectorTests : IDisposable
{
    private readonly MenuGame _game = new();

    public void Dispose() => _game.Dispose();

    [Fact]
    public void Three_presents_bring_a_skin_that_is_then_worn_and_chosen_in_the_wardrobe_too()
    {
        var wardrobe = _game.Loop.Get<Engine.Composition.Container>().Resolve<CustomizeService>();
        Gloomhold.Services.CallOnShowTorsoMenu();
        // The two windows exclude each other: opening the skins closes the main one, and hiding
        // them brings it back at the end.
        Assert.Equal((true, false), (IsOpen(MainMenu.TorsoSelection), IsOpen(MainMenu.MainMerge)));
        TorsoSelectorButton[] cards =
        [
            .. _game.AllOnScreen.Select(thing => thing.Get<TorsoSelectorButton>()).OfType<TorsoSelectorButton>(),
        ];
        // The first card is the skin worn at the start, which makes it the one that must give way
        // later.
        Assert.Equal(SelectorStateType.Equiped, cards[0].CurrentState);
        TorsoSelectorButton gift = cards.First(card => card.CurrentState == SelectorStateType.ReadyToAvailable);
        TorsoSelectorButton closed = cards.First(card => card.CurrentState == SelectorStateType.Block);

        // A closed skin does not react to a click, so its state is the same afterwards.
        closed.Button.Click();
        Assert.Equal(SelectorStateType.Block, closed.CurrentState);
        foreach (string left in (string[])["Click 3x", "Click 2x", "Click 1x"])
        {
            // Read before the click: the text tells how many are still to come, 3, 2, then 1.
            // After the third click the skin is won.
            Assert.Equal(left, gift.AdCountText.Text);
            gift.Button.Click();
            _game.Run(0.2f);
        }
        // Winning the skin also puts it on, without another click, and the former one stays
        // available.
        Assert.Equal((SelectorStateType.Equiped, SelectorStateType.Available), (gift.CurrentState, cards[0].CurrentState));
        wardrobe.TryGetItemSaveData(CustomizeService.GetRuntimeID(gift.SkinType), out CustomizeService.ItemSaveData state);
        // The wardrobe must hold the skin as both owned and worn, or its window would disagree
        // with this one.
        Assert.True(state is { isUnlocked: true, isEnabled: true });

        UIEvents.HideWindow(MainMenu.TorsoSelection);
        Assert.True(IsOpen(MainMenu.MainMerge));
    }

    /// <summary>Who declines it as he wins its floor can still have it.</summary>
    [Fact]
    public void A_skin_whose_floor_is_won_is_no_longer_closed()
    {
        Assert.True(_game.Player.Heroes.TryGetCurrentHeroData(out HeroData? hero));
        // Set before the window opens. With 16 floors won, the skin of floor 16 is just reached
        // and that of floor 17 is not.
        hero.floorsCompleted = 16;
        Gloomhold.Services.CallOnShowTorsoMenu();
        TorsoSelectorButton[] cards =
        [
            .. _game.AllOnScreen.Select(thing => thing.Get<TorsoSelectorButton>()).OfType<TorsoSelectorButton>(),
        ];
        Assert.Equal(SelectorStateType.Available, cards.First(card => card.Way.Text == "Win floor 16").CurrentState);
        Assert.Equal(SelectorStateType.Block, cards.First(card => card.Way.Text == "Win floor 17").CurrentState);
    }

    /// <summary>On a slow machine a tap is over within a frame.</summary>
    [Fact]
    public void A_tap_opens_the_skins_and_one_beside_them_closes_them()
    {
        // The button "Change skin" is looked for after a second of running with the lock taken
        // off.
        _game.Player.LockedGameFunctions.LockCustomizer = false;
        _game.Run(1);
        Rect hanger = _game.AllOnScreen.First(thing => thing.Name == "Change skin").Require<Rect>();
        // Kept as a place in pixels, because the same spot is tapped twice: first it hits the
        // button, then it lies beside the open skins and closes them.
        Vector2 place = hanger.ToPixel(hanger.Centre);
        Tap();
        Assert.True(IsOpen(MainMenu.TorsoSelection));
        // Gives the window time to settle, so the second tap is met by open skins and not by their
        // opening.
        _game.Run(1);
        Tap();
        Assert.Equal((false, true), (IsOpen(MainMenu.TorsoSelection), IsOpen(MainMenu.MainMerge)));

        // Move, down and up are handed over together, so they fall into one frame. A game that
        // compares the pointer from frame to frame would miss the tap.
        void Tap() =>
            _game.Feel(
                new InputEvent(InputKind.PointerMove, place),
                new InputEvent(InputKind.PointerDown, place),
                new InputEvent(InputKind.PointerUp, place)
            );
    }

    [Fact]
    public void The_game_closes_without_a_word_while_the_skins_are_looked_at()
    {
        Gloomhold.Services.CallOnShowTorsoMenu();
        _game.Run(1);
        var log = new List<LogLine>();
        // Captures the lines written while quitting and no others, so errors logged earlier do not
        // count here.
        using (Log.Capture(log))
            _game.Loop.Quit();
        Assert.DoesNotContain(log, line => line.Level == LogLevel.Error);
    }

    private static bool IsOpen(MainMenu window) => UIEvents.IsWindowOpen(window);
}

using Engine.Composition;
using Engine.Scenes;
using Game.Hero.Roster;
using Game.Kinds;
using Game.Menu;
using Game.Menu.Footer;
using Game.Menu.Heroes;
using Toolkit.Windows;

namespace Game.Tests.Menu.Heroes;

public sealed class HeroesTabTests : IDisposable
{
    private readonly MenuGame _game = new();

    private HeroesService Heroes => _game.Loop.Get<Container>().Resolve<HeroesService>();
    private LevelsSelectorService Selector => _game.Loop.Get<Container>().Resolve<LevelsSelectorService>();

    public void Dispose() => _game.Dispose();

    [Fact]
    public void The_first_look_shows_all_of_them_and_never_keeps_the_player()
    {
        Open();
        Assert.Equal((false, true), (UIEvents.IsWindowOpen(MainMenu.DefaultOverlay), IsThere("Let's see")));
        Assert.False(Selector.SelectedPhase!.isOpen);
        _game.Tap("Let's see");
        _game.Run(1);
        Assert.Equal((true, false), (UIEvents.IsWindowOpen(MainMenu.DefaultOverlay), IsThere("Let's see")));
        // Once seen, the tab opens on one hero.
        Show(MainMenu.SelectedItemInfo);
        Show(MainMenu.HeroSelect);
        Assert.True(UIEvents.IsWindowOpen(MainMenu.DefaultOverlay));
    }

    [Fact]
    public void Arrows_lead_from_the_first_to_the_last()
    {
        Open();
        _game.Tap("Let's see");
        _game.Run(1);
        while (IsThere("Previous hero"))
            Step("Previous hero");
        Assert.Equal(0, Selector.SelectedPhase!.phaseIndexInArray);
        for (int i = 1; i < Selector.Phases.Count; i++)
            Step("Next hero");
        Assert.Equal((Selector.Phases.Count - 1, false), (Selector.SelectedPhase!.phaseIndexInArray, IsThere("Next hero")));
        // Left in the middle of the way, the tab is as it should be when the player is back.
        _game.Tap("Previous hero");
        Show(MainMenu.SelectedItemInfo);
        Show(MainMenu.HeroSelect);
        Assert.True(IsThere("Play"));
    }

    [Theory]
    [InlineData(19, HeroesType.Morty)]
    [InlineData(20, HeroesType.EmoNemo)]
    public void Enough_shards_win_a_hero_who_plays_at_once(int shards, HeroesType plays)
    {
        Heroes.AddHeroShards(HeroesType.EmoNemo, shards);
        Open();
        _game.Tap("Let's see");
        _game.Run(1);
        _game.Tap("Win with shards");
        _game.Run(6);
        if (IsThere("Hello!"))
            _game.Tap("Hello!");
        _game.Run(1);
        Assert.Equal((plays, shards % 20), (Heroes.ActiveHeroType, Heroes.HeroShardsAmount(HeroesType.EmoNemo)));
        _game.Restart();
        Assert.Equal((plays, shards % 20), (Heroes.ActiveHeroType, Heroes.HeroShardsAmount(HeroesType.EmoNemo)));
    }

    private void Open()
    {
        _game.Player.ActWinLoseAmount.WinAmount = 10;
        _game.Reenter();
        Show(MainMenu.HeroSelect);
    }

    private void Show(MainMenu tab)
    {
        UIEvents.SendData(MainMenu.DefaultOverlay, new OnFooterItemSelect(tab));
        _game.Run(0.3f);
    }

    private void Step(string arrow)
    {
        _game.Tap(arrow);
        _game.Run(0.6f);
    }

    private bool IsThere(string name) => _game.AllOnScreen.Any(thing => thing.Name == name && thing.ActiveInHierarchy);
}

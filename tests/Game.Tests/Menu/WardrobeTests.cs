/*
 * Tests the wardrobe, where pets and skins are unlocked by floors, coins or presents and then
 * worn. Open prepares a record with a number of won floors and shows the window; Tap presses a
 * card by its name and lets the game run on a little. The tests then ask the wardrobe, money and
 * pet services, the camera and the hero's body whether they agree. Several go through a restart or
 * into battle to see that the choice is kept.
 */
using Engine.Composition;
using Engine.Scenes;
using Game.Hero;
using Game.Kinds;
using Game.Menu;
using Game.Menu.Customize;
using Game.Merge;
using Game.Profile.Records;
using Game.Profile.Saves;
using Game.Shell.Composition;
using Game.Shell.WorldWindows;
using Toolkit.Events;
using Toolkit.Windows;

namespace Game.Tests.Menu;

public sealed class WardrobeTests : IDisposable
{
    private readonly MenuGame _game = new();

    public void Dispose() => _game.Dispose();

    /// <summary>
    /// Resolved at every use, so that after a restart the answer comes from the running game and
    /// not from the one before.
    /// </summary>
    private CustomizeService Wardrobe => _game.Loop.Get<Container>().Resolve<CustomizeService>();
    private CurrenciesService Money => _game.Loop.Get<Container>().Resolve<CurrenciesService>();

    /// <summary>
    /// Sets floors and victories to the same number, since the menu looks at both, and stores them
    /// before the scene is entered again. The window is shown afterwards, because it belongs to the
    /// newly entered scene.
    /// </summary>
    private void Open(int floors)
    {
        Assert.True(_game.Player.Heroes.TryGetCurrentHeroData(out HeroData? hero));
        (hero.floorsCompleted, _game.Player.ActWinLoseAmount.WinAmount) = (floors, floors);
        DataPhaseMediator.Instance.StraelMaster.Save();
        _game.Reenter();
        UIEvents.ShowWindow(MainMenu.Customize);
        _game.Run(0.5f);
    }

    private void Tap(string card)
    {
        _game.Tap(card);
        _game.Run(0.2f);
    }

    [Fact]
    public void Floors_unlock_a_pet_and_what_was_chosen_is_so_after_a_restart()
    {
        Open(floors: 6);
        // Six floors are enough for BlueFriend but not for Amogus, so both sides of the condition
        // are seen.
        Assert.Equal((true, false), (Wardrobe.IsUnlocked(PetType.BlueFriend), Wardrobe.IsUnlocked(PetType.Amogus)));
        Tap("Button");
        // A tap on a closed card must not open it.
        Assert.False(Wardrobe.IsUnlocked(PetType.Amogus));
        Tap("Puddle");
        _game.Restart();
        // Asks the service that brings the pet along and not the wardrobe, so the stored choice
        // has to have reached it after the restart.
        Assert.True(_game.Loop.Get<Container>().Resolve<PetsService>().TryGetFirstActivePet(out PetItemData? pet));
        Assert.Equal(PetType.BlueFriend, pet.type);
    }

    [Fact]
    public void The_view_leaves_room_for_a_pet_while_there_is_one_to_choose()
    {
        Open(floors: 6);
        MenuCameraController views = _game.Find<MenuCameraController>();
        Assert.Equal(CameraSetupType.BodyCustom, views.Current);
        // Choosing a pet moves the camera to the view for pets, and going to the skins moves it
        // back.
        Tap("Puddle");
        Assert.Equal(CameraSetupType.PetsCustom, views.Current);
        Tap("Skins");
        Assert.Equal(CameraSetupType.BodyCustom, views.Current);
    }

    [Fact]
    public void A_price_is_paid_once_and_only_in_full()
    {
        // One coin short of the price of 500.
        Money.Set(CurrencyType.GameSoft, 499);
        Open(floors: 6);
        Tap("Pebble");
        Assert.Equal((499, false), (Money.GetBalance(CurrencyType.GameSoft), Wardrobe.IsUnlocked(PetType.Labubu)));
        Money.Transfer(CurrencyType.GameSoft, 601);
        // 499 and 601 make 1100, and the first tap leaves 600. A second payment would leave 100,
        // so the later taps must be free.
        for (int i = 0; i < 3; i++)
            Tap("Pebble");
        Assert.Equal((600, true), (Money.GetBalance(CurrencyType.GameSoft), Wardrobe.IsUnlocked(PetType.Labubu)));
    }

    [Fact]
    public void Presents_are_counted_across_visits()
    {
        Open(floors: 6);
        Tap("Mitten");
        Tap("Mitten");
        Assert.False(Wardrobe.IsUnlocked(PetType.AmogusCute));
        // Two presents before the restart and one after it unlock the pet, so the count has to be
        // part of what is stored.
        _game.Restart();
        Open(floors: 6);
        Tap("Mitten");
        Assert.True(Wardrobe.IsUnlocked(PetType.AmogusCute));
    }

    [Fact]
    public void The_hero_wears_a_skin_at_once_and_takes_it_into_battle()
    {
        Money.Set(CurrencyType.GameSoft, 1000);
        Open(floors: 6);
        Tap("Skins");
        Tap("Loose Bandage");
        Assert.NotNull(_game.Find<PlayerHero>().BodyConstructor!.GetItemByType(PartType.Torso_Mummy));
        // Taking the skin off must remove its part from the body, not just unmark the card.
        Tap("Just me");
        Assert.Null(_game.Find<PlayerHero>().BodyConstructor!.GetItemByType(PartType.Torso_Mummy));
        Tap("Loose Bandage");
        UIEvents.HideWindow(MainMenu.Customize);
        // Starts the battle as the game does, by an event, once the window is closed.
        EventAggregator.Invoke(new NextWaveRun());
        _game.RunUntil(() => _game.Scene == "GameFloors");
        _game.Run(0.5f);
        // The hero is looked up again, because the battle is another scene; the skin must have
        // come with him by way of the record.
        Assert.NotNull(_game.Find<PlayerHero>().BodyConstructor!.GetItemByType(PartType.Torso_Mummy));
    }

    [Fact]
    public void A_new_style_is_shown_on_the_hero_in_his_skin()
    {
        Wardrobe.SetUnlockState(BodySkinType.Doll, isUnlocked: true);
        Wardrobe.TrySelectItem(BodySkinType.Doll);
        UIEvents.ShowWindow(Screens3D.UnlockGrid, new GridUnlockData(ItemComplectType.Mechanical));
        // The window is fetched through its manager, because the hero to examine stands in the
        // window's own world container and not in the menu.
        UIEvents.TryGetUIManager(out UIManagerBase<Screens3D>? windows);
        windows!.TryGetWindow(Screens3D.UnlockGrid, out UIWindowBase? shown);
        PlayerHero hero = ((WorldUIWindowBase)shown!).WorldContainer!.Object.GetInChildren<PlayerHero>()!;
        // The cast works because a skin and its body part share the same number in both enums.
        Assert.NotNull(hero.BodyConstructor!.GetItemByType((PartType)BodySkinType.Doll));
    }
}

/*
 * Checks how items of the wardrobe are unlocked, chosen, saved and offered, with a made-up kind of
 * item, hats, and with pets. Each test passes its features to one helper, which binds the services
 * into the game's container, builds it and returns the wardrobe service. The tests then act on
 * that service and read the state back, in one case after a save and a restart. A restart calls
 * for the helper again, since it works on the container the loop holds at that moment.
 */
using Engine.Composition;
using Engine.Drawing;
using Engine.Interface;
using Engine.Scenes;
using Game.Battle.Running;
using Game.Menu.Customize;
using Game.Modes.EndGame;
using Game.Modes.Floors.Results;
using Game.Profile.Remote;
using Game.Profile.Saves;
using Game.Shell.Composition;
using Game.Shell.Mediation;
using Game.Tests.Shell.Phases;
using Toolkit.Features;
using Toolkit.Utils;

namespace Game.Tests.Modes;

public sealed class CustomizeTests : IDisposable
{
    private readonly PhaseGame _game = new();

    public void Dispose() => _game.Dispose();

    /// <summary>
    /// One value lies below zero and one is zero, so neither can be mistaken for "nothing chosen".
    /// </summary>
    private enum Hat
    {
        Bowler = -1,
        Crown = 0,
        Cap = 1,
    }

    private sealed record Item(Hat Hat) : IItemData
    {
        public Type EnumType => typeof(Hat);
        public int EnumValue => (int)Hat;
        public string SaveKey => $"hat_{Hat}";
        public string Title => SaveKey;
        public Surface? Icon => null;
    }

    private sealed class HatRack : IService
    {
        /// <summary>
        /// Counts the calls of Initialize, to show that the feature's service is started once and
        /// not again.
        /// </summary>
        public int Begun { get; private set; }

        public void Initialize() => Begun++;
    }

    private sealed class Hats : AScriptableObjectFeature<HatRack>, ICustomizeFeatureSettings, ICustomizeDataAsset
    {
        public ICustomizeDataAsset DataAsset => this;
        public Type ServiceType => typeof(HatRack);
        public Type ItemEnumType => typeof(Hat);
        public IReadOnlyList<IItemData> Items { get; } = [new Item(Hat.Bowler), new Item(Hat.Crown), new Item(Hat.Cap)];
    }

    /// <summary>
    /// Bindings come before Build, and a short run before the service is handed out. Without
    /// arguments there is no kind of item at all.
    /// </summary>
    private CustomizeService Open(params AScriptableObjectFeature[] features)
    {
        Container services = _game.Loop.Get<Container>();
        services.BindFromNew<SavesServiceV2>();
        new FeatureSettingsInstaller(new FeaturesCollection(features)).InstallInto(services);
        services.BindFromNew<CustomizeService>();
        services.Build();
        _game.Run(0.1f);
        return services.Resolve<CustomizeService>();
    }

    [Fact]
    public void One_unlocked_item_of_a_kind_is_chosen_and_the_record_keeps_it()
    {
        CustomizeService hats = Open(new Hats { IsEnabled = true });
        Assert.Equal(1, _game.Loop.Get<Container>().Resolve<HatRack>().Begun);
        hats.SetUnlockState(Hat.Bowler, true);
        hats.SetUnlockState(Hat.Cap, true);
        var changes = new List<string>();
        foreach (Hat hat in (Hat[])[Hat.Cap, Hat.Bowler, Hat.Bowler, Hat.Crown])
            hats.TrySelectItem(hat, (item, state) => changes.Add($"{item.EnumValue}{(state.isEnabled ? "+" : "-")}"));
        // Reads as cap on, bowler on, cap off, bowler off: a new choice is reported before the old
        // one is dropped. No 0 appears, since the crown is still locked.
        Assert.Equal(["1+", "-1+", "1-", "-1-"], changes);

        hats.TrySelectItem(Hat.Cap);
        _game.Master.Save();
        _game.Restart();
        hats = Open(new Hats { IsEnabled = true });
        // The bowler is still owned though not worn: unlocking and choosing are saved separately.
        Assert.Equal((true, true, false), (hats.IsUnlocked(Hat.Cap), hats.IsUnlocked(Hat.Bowler), hats.IsUnlocked(Hat.Crown)));
        Assert.True(hats.TryGetItemSaveData(CustomizeService.GetRuntimeID(Hat.Cap), out var cap) && cap.isEnabled);
    }

    [Fact]
    public void A_floor_brings_the_first_locked_pet_nearer_and_nobody_starts_with_one()
    {
        // The floors given are those that bring the pet nearer; the pet None gets an empty list.
        PetItemData Pet(PetType type, params int[] floors) =>
            new()
            {
                type = type,
                saveKey = $"pet_{type}",
                conditions = [new LevelProgressCondition(floors)],
            };
        var feature = new PetsFeatureDataAsset
        {
            IsEnabled = true,
            items = [Pet(PetType.None), Pet(PetType.Ninja, 2, 4), Pet(PetType.Piggy, 2)],
        };
        // Bound before Open, which builds the container and runs the game.
        _game.Loop.Get<Container>().BindFromNew<DataProvider<EcsStartupService>>();
        CustomizeService pets = Open(feature);
        var service = _game.Loop.Get<Container>().Resolve<PetsService>();
        Assert.True(service.TryGetFirstActivePet(out PetItemData? chosen) && chosen.type == PetType.None);

        Assert.False(pets.Search.TryGetProgression(2, out _, out PetType _));
        Assert.True(pets.Search.TryGetProgression(1, out (float, float) range, out PetType pet));
        // Ninja has two floors, 2 and 4, so the first of them fills the range from 0 to one half.
        // Piggy shares floor 2 but stands behind Ninja in the list.
        Assert.Equal(((0, 0.5f), PetType.Ninja), (range, pet));
        pets.SetUnlockState(PetType.Ninja, true);
        pets.TrySelectItem(PetType.Ninja);
        // With Ninja unlocked, the same question goes to the next locked pet.
        Assert.True(pets.Search.TryGetProgression(1, out _, out pet) && pet == PetType.Piggy);
        Assert.True(service.TryGetFirstActivePet(out chosen) && chosen.type == PetType.Ninja);
    }

    [Theory]
    [InlineData(true, true, true)]
    [InlineData(true, false, false)]
    [InlineData(false, true, false)]
    public void An_offer_after_a_battle_is_taken_for_an_advertisement_only(bool takes, bool hasAdvertisements, bool isOwned)
    {
        CustomizeService hats = Open(new Hats { IsEnabled = true });
        // The network is set up just for the cases with advertisements; the case without one shows
        // that a click on "take" alone gives nothing.
        if (hasAdvertisements)
            _ = NetworkMediator.Initialize(new Dummy_NetworkMediator(), new Dummy_RemoteDataMediator(), [], null);
        Scene scene = _game.Loop.Lasting;
        Button take = scene.Create("Take").Add<Button>();
        Button leave = scene.Create("Leave").Add<Button>();
        var offer = scene
            .Create("Offer")
            .Add<UnlockOffer>(made =>
            {
                (made.BtnContainer, made.LeaveBtn) = (scene.Create("Choice"), leave);
                made.ClaimAdBtn = new ButtonInfo(take, scene.Create("Words").Add<Label>(), "Take it!");
            });
        Routine asking = offer.StartRoutine(offer.Ask(Hat.Cap, hats, "here", delayLeave: 0, popups: null, stage: null));
        _game.Run(1);
        // After a second the offer must still be waiting, so that it is the click below that ends
        // it.
        Assert.True(asking.IsRunning);

        (takes ? take : leave).Click();
        _game.Run(0.2f);
        Assert.True(asking.HasFinished);
        Assert.Equal(isOwned, hats.IsUnlocked(Hat.Cap));
        // An item that was taken is put on at once. One that was refused has an entry in the
        // record too, but a disabled one.
        Assert.True(hats.TryGetItemSaveData(CustomizeService.GetRuntimeID(Hat.Cap), out var cap) && cap.isEnabled == isOwned);
    }

    [Fact]
    public void Without_a_kind_there_is_nothing_to_own()
    {
        CustomizeService none = Open();
        // Both calls must pass quietly for a kind that no feature has brought.
        none.SetUnlockState(Hat.Cap, true);
        none.TrySelectItem(Hat.Cap);

        Assert.False(none.IsAnyCustomizeEnabled);
        Assert.False(none.IsUnlocked(Hat.Cap));
    }
}

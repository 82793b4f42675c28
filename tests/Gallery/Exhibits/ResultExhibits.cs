/*
 * Shows the window at the end of a floor for a range of outcomes, from opening until a reward has
 * been taken. Each entry in All pairs a streak with a FloorDoneData, mostly a variation on Won or
 * Rich. Show opens a new player's services, brings hero, streak and currencies to the state the
 * outcome calls for, and then opens the window with it. Take runs beside the window and presses a
 * button at 2.8 seconds, so the last two pictures show the answer to it.
 */
using Engine.Composition;
using Engine.Scenes;
using Engine.Sculpting;
using Game.Battle.Views;
using Game.Hero.Roster;
using Game.Kinds;
using Game.Looks;
using Game.Menu.Customize;
using Game.Merge;
using Game.Modes.Floors.Chest;
using Game.Modes.Floors.Results;
using Game.Modes.Floors.Rewards;
using Game.Profile.Records;
using Game.Profile.Streak;
using Game.Shell.WorldWindows;
using Toolkit.Features;

namespace Gallery.Exhibits;

/// <summary>The end of a floor: won, lost, and with more to carry home than usual.</summary>
internal static class ResultExhibits
{
    /// <summary>
    /// Must stand above All, which reads it at once through Won and through its own entries. Set
    /// later, it would still have its default value there.
    /// </summary>
    private static readonly CurrencyPack s_coins = new(CurrencyType.GameSoft, 42);

    public static readonly Exhibit[] All =
    [
        Tall(
            "results/won",
            streak: 0,
            new FloorDoneData
            {
                Win = true,
                HideClaimAdReward = true,
                CurrentFloorNr = 1,
                RewardCurrencyPack = [s_coins],
            }
        ),
        Tall(
            "results/lost",
            streak: 2,
            new FloorDoneData { CurrentFloorNr = 5, RewardCurrencyPack = [new(CurrencyType.GameSoft, 17)] }
        ),
        Tall("results/rich", streak: 4, Rich),
        Tall("results/wide", streak: 4, Rich) with
        {
            Width = 1280,
            Height = 720,
        },
        Tall(
            "results/advertised",
            streak: 1,
            Won with
            {
                RewardCurrencyPack_afterAD = s_coins * 2,
                CasinoChestReward = new CasinoChestRewardData(1, 2, 3, NoReward.Instance),
            }
        ),
        Tall(
            "results/pet-on-its-way",
            streak: 1,
            Rich with
            {
                BattlePartsDropList = new Dictionary<PartType, int> { [PartType.Head_Wazowski] = 1 },
                RewardShardPacks = [new(HeroesType.Morty, 10)],
                PetReward = PetType.BlueFriend,
                PetLoadFrom = 20,
                PetLoadTo = 60,
            }
        ),
        Tall("results/pet", streak: 1, Won with { PetReward = PetType.BlueFriend, PetLoadFrom = 60, PetLoadTo = 100 }),
        Tall("results/skin", streak: 1, Won with { BodySkinReward = BodySkinType.Aquarium }),
    ];

    /// <summary>
    /// Makes a new record on each use, so the exhibits that vary it do not share the list of
    /// rewards. Rich does the same for its dictionary of parts.
    /// </summary>
    private static FloorDoneData Won =>
        new()
        {
            Win = true,
            CurrentFloorNr = 9,
            RewardCurrencyPack = [s_coins],
        };

    private static FloorDoneData Rich =>
        new()
        {
            Win = true,
            CurrentFloorNr = 27,
            RewardCurrencyPack = [new(CurrencyType.GameSoft, 128_400), new(CurrencyType.TechToken, 15)],
            StreakReward = new(CurrencyType.GameSoft, 28_400),
            BattlePartsDropList = new Dictionary<PartType, int>
            {
                [PartType.Head_Wazowski] = 2,
                [PartType.Hands_Hander] = 1,
                [PartType.Legs_Spider] = 1,
                [PartType.Back_Tentacle] = 3,
            },
        };

    /// <summary>
    /// Built anew for each exhibit shown. It holds just the pet and the skin that the outcomes
    /// above give away, so an outcome with another type needs an item added here.
    /// </summary>
    private static AScriptableObjectFeature[] Collectables =>
        [
            new PetsFeatureDataAsset
            {
                IsEnabled = true,
                items =
                [
                    new PetItemData
                    {
                        // The type must match PetReward in the outcomes. The model is a mushroom,
                        // whatever the pet.
                        type = PetType.BlueFriend,
                        saveKey = "friend",
                        prefab = new Template(
                            "Friend",
                            root =>
                            {
                                root.Add<EntityView>();
                                root.AddChild("Model").Add<Furnishing>(pet => pet.Model = new ModelKey("mushroom"));
                            }
                        ).Prototype.Require<EntityView>(),
                    },
                ],
            },
            new BodySkinsFeatureDataAsset
            {
                IsEnabled = true,
                items = [new BodySkinItemData { type = BodySkinType.Aquarium, saveKey = "aquarium" }],
            },
        ];

    /// <summary>
    /// The moments are tied to Take, which clicks at 2.8 seconds: 0.4, 1.1 and 2.6 come before the
    /// click, 3.1 and 3.7 after it. Move the click and these have to follow.
    /// </summary>
    private static Exhibit Tall(string name, int streak, FloorDoneData done) =>
        new(name, room => Show(room, streak, done), 0.4f, 1.1f, 2.6f, 3.1f, 3.7f) { Width = 540, Height = 960 };

    private static void Show(Room room, int streak, FloorDoneData done)
    {
        Container services = PlayerServices.Open(room, Collectables);
        room.AddFloor();
        HeroesService heroes = services.Resolve<HeroesService>();
        // Comes before the current hero is asked for; the marks of ! below rely on a hero and its
        // data being found.
        heroes.Initialize();
        heroes.TryGetCurrentHeroData(out HeroAsset? hero, out HeroData? data, out _);
        Models.Get(hero!.Limbs);
        data!.EquipedItems.Add(new(PartType.Head_Wazowski, 3, 0));
        WinStreakService service = services.Resolve<WinStreakService>();
        // Wins before this floor, after which the floor itself is counted. With streak 4 and a win
        // the service has seen five wins; results/lost has two wins and then a loss.
        for (int i = 0; i < streak; i++)
            service.OnWin();
        if (done.Win)
            service.OnWin();
        else
            service.OnLose();
        CurrenciesService currencies = services.Resolve<CurrenciesService>();
        // Takes the first pack alone, so an outcome must hold at least one or the index throws.
        currencies.Owe([done.RewardCurrencyPack[0]]);
        UIOverlay3DCtrl windows = services.Resolve<UIOverlay3DCtrl>();
        // The window is made before it is opened, so that the advertisement setting is in place
        // when OpenWindow hands it the outcome.
        var window = (WinLose3D)windows.GetOrCreateWindow(Screens3D.WinLose_floors, allowInstantiate: true)!;
        // True for results/advertised, whose pack after the advertisement is 42 * 2 = 84 coins.
        window.Claims.OffersAdvertisement = done.RewardCurrencyPack_afterAD.amount > 0;
        windows.OpenWindow(Screens3D.WinLose_floors, done);
        windows.StartRoutine(Take(window));
    }

    private static System.Collections.IEnumerator Take(WinLose3D window)
    {
        yield return new WaitSeconds(2.8f);
        // Looks for an offer whose buttons are showing, the pet before the skin. If neither is,
        // the plain claim button is clicked instead.
        UnlockOffer? offer = new[] { window.Pets.Offer, window.BodySkins.Offer }.FirstOrDefault(one =>
            one.BtnContainer.ActiveSelf
        );
        (offer?.ClaimAdBtn ?? window.Claims.X1ClaimBtn).Btn.Click();
    }
}

/*
 * Checks how heroes advance through floors, get unlocked or bought with shards, and pass on their
 * equipment. Start builds a game with a chosen number of floors, lets it run, and creates the
 * saves and heroes services on top; the tests then act through HeroesService and read the saved
 * records through Progress. A test must call Start before it touches either field, and each call
 * replaces both services.
 */
using Engine.Storage;
using Game.Hero.Roster;
using Game.Hero.Styles;
using Game.Kinds;
using Game.Modes.Floors.Levels;
using Game.Profile.Records;
using Game.Profile.Saves;
using Game.Shell.Phases;
using Game.Tests.Shell.Phases;

namespace Game.Tests.Hero;

public sealed class HeroesServiceTests : IDisposable
{
    /// <summary>
    /// Kept as a list because a test may call Start more than once; Dispose then closes them all.
    /// </summary>
    private readonly List<IDisposable> _games = [];
    private SavesService _saves = null!;
    private HeroesService _heroes = null!;

    /// <summary>
    /// Read anew from the saves on each use, so it follows the service that the latest Start
    /// created.
    /// </summary>
    private HeroesProgression Progress => _saves.ActualData.SurvivorData.Heroes;

    public void Dispose() => _games.ForEach(game => game.Dispose());

    /// <param name="floors">0: there is nothing to play.</param>
    private void Start(int floors, int loopStart = 1)
    {
        var phase = new FloorsOneHeroGridsGameData
        {
            StartFloorNumberLoopMode = loopStart,
            Floors = new LevelsSequenceAsset
            {
                DefaultWinLoseMetaAmount = new(),
                levels = [.. Enumerable.Repeat(new LevelsSequenceAsset.LevelData { PrefabRef = "" }, floors)],
            },
        };
        // With 0 floors the game gets no phase at all, rather than a phase with an empty list.
        var game = new PhaseGame(last: floors > 0 ? phase : null, hasMenu: true);
        // Added before anything else can throw, so a game whose start is refused later on is still
        // disposed.
        _games.Add(game);
        game.Run(2);
        // The preferences go into the loop before the services are created and initialized.
        game.Loop.Install(new Preferences(game.Loop.Get<DataFolder>()));
        _saves = new SavesService(game.Master);
        _heroes = new HeroesService(StylesContent.Of(game.Loop), HeroesCollectionData.Of(game.Loop), _saves, game.Master);
        _heroes.Initialize();
    }

    [Theory]
    [InlineData(5, 10, 4, 6)]
    [InlineData(9, 10, 4, 3)]
    [InlineData(0, 1, 1, 0)]
    [InlineData(25, 10, 4, 5)]
    public void After_the_last_floor_the_later_ones_come_round_again(int done, int floors, int loopStart, int next)
    {
        // loopStart is a floor number from 1, the others are indexes from 0. After index 9 of 10
        // floors, floor 4 follows, index 3. After 25 the next would be 26: that is 16 past the
        // end, and the loop has 7 floors, so 16 % 7 = 2 and the index is 3 + 2 = 5.
        Start(floors, loopStart);
        Progress.SetNextFloorIndex(done, affectAllHeroes: true);
        _heroes.OnFloorOneHeroGridsComplete(simulated: false);
        Assert.Equal((next, 1), (_heroes.ActiveHeroNextFloorIndex, _heroes.TotalFloorsCompleteByAllHeroes));
        // Gray is not the one playing, yet his next floor moves along with the active hero's.
        Assert.True(Progress.TryGetHeroData(HeroesType.Gray, out HeroData? other) && other.nextFloorIndex == next);
    }

    [Fact]
    public void A_new_player_has_one_dressed_hero_and_wins_the_others_by_their_shards()
    {
        Start(floors: 7);
        // Negative enum values are no real heroes and are left out of the count.
        Assert.Equal([HeroesType.Morty], Enum.GetValues<HeroesType>().Where(hero => hero >= 0 && _heroes.IsHeroUnlocked(hero)));
        Assert.True(_heroes.TryGetCurrentHeroData(out _, out HeroData? data, out _) && data.EquipedItems.Count > 0);

        Assert.Equal("", _heroes.GetUnlockMess(_heroes.HeroesMenu[0]));
        Assert.Equal("Win 7 floors with Gribble", _heroes.GetUnlockMess(_heroes.HeroesMenu[1]));
        // A locked hero cannot be activated. After the unlock it works once, and a second try
        // returns false because he is already active.
        Assert.False(_heroes.TryActivateHero(HeroesType.Lago));
        _heroes.AddHeroShards(HeroesType.Lago, _heroes.HeroShardsToUnlockAmount(HeroesType.Lago));
        Assert.True(_heroes.HeroShardsAmount(HeroesType.Lago) > 0);
        Assert.True(_heroes.TryDirectUnlockHero(HeroesType.Lago) && _heroes.TryActivateHero(HeroesType.Lago));
        Assert.False(_heroes.TryActivateHero(HeroesType.Lago));
    }

    [Fact]
    public void A_hero_costs_just_his_shards_and_puts_on_what_the_last_one_wore()
    {
        Start(floors: 7);
        int price = _heroes.HeroShardsToUnlockAmount(HeroesType.EmoNemo);
        _heroes.AddHeroShards(HeroesType.EmoNemo, price - 1);
        Assert.False(_heroes.TryBuyWithShards(HeroesType.EmoNemo));
        // One shard short is refused above. These 3 bring the total to price + 2, so the purchase
        // leaves exactly 2, and the failed second purchase must not take any of them.
        _heroes.AddHeroShards(HeroesType.EmoNemo, 3);
        Assert.True(_heroes.TryBuyWithShards(HeroesType.EmoNemo));
        Assert.False(_heroes.TryBuyWithShards(HeroesType.EmoNemo));
        Assert.Equal(2, _heroes.HeroShardsAmount(HeroesType.EmoNemo));

        Assert.True(Progress.TryGetHeroData(HeroesType.Morty, out HeroData? old));
        Assert.True(Progress.TryGetHeroData(HeroesType.EmoNemo, out HeroData? young));
        old.EquipedItems = [new(PartType.Head_Wazowski, 5, 0), new(PartType.Hands_Electro, 2, 0)];
        // Copied into an array, because the old hero's list is expected to be empty after the
        // switch.
        SurvivorUserData.CellItemSave[] worn = [.. old.EquipedItems];
        // The young hero owns one item of his own, which has to make room for the clothes he takes
        // over. It must not be lost: it ends up in the reserve of the grid for its style.
        SurvivorUserData.CellItemSave own = Assert.Single(young.EquipedItems);
        Assert.True(_heroes.TryActivateHero(HeroesType.EmoNemo));
        Assert.Equal(worn, young.EquipedItems);
        Assert.Empty(old.EquipedItems);
        Assert.True(Progress.TryGetGridSaveForCurrentHero(own.type.ToComplectType(), out GridSave? home));
        Assert.Contains(own, home.ReservItems);
    }

    [Fact]
    public void Without_floors_there_is_nothing_to_fight_for_and_floors_that_repeat_from_nowhere_are_refused()
    {
        Start(floors: 0);
        // Without floors both phase indexes are -1 and the hero counts as being at the end of the
        // game.
        Assert.Equal(
            (-1, -1, true),
            (_heroes.GetBattlePhaseIndexHero(), _heroes.GetPvpPhaseIndexHero(), _heroes.ActiveHeroIsEndGameActivated)
        );
        Assert.False(_heroes.GetBattleAmountData(refreshStreakData: false).IsPlayable);
        // The loop would begin at floor 4 of only 3, which is refused during Start itself.
        Assert.Throws<InvalidOperationException>(() => Start(floors: 3, loopStart: 4));
    }
}

using Engine.Storage;
using Game.Hero;
using Game.Hero.Roster;
using Game.Hero.Styles;
using Game.Shell.Records;
using Game.Shell.Saves;
using Game.Tests.Shell.Phases;

namespace Game.Tests.Hero;

public sealed class HeroesServiceTests : IDisposable
{
    private readonly PhaseGame _game = new();
    private readonly SavesService _saves;
    private readonly HeroesService _heroes;

    public HeroesServiceTests()
    {
        _game.Run(2);
        _game.Loop.Install(new Preferences(_game.Loop.Get<DataFolder>()));
        _saves = new SavesService(_game.Master);
        _heroes = new HeroesService(StylesContent.Of(_game.Loop), HeroesCollectionData.Of(_game.Loop), _saves, _game.Master);
        _heroes.Initialize();
    }

    private HeroesProgression Progress => _saves.ActualData.SurvivorData.Heroes;

    public void Dispose() => _game.Dispose();

    [Theory]
    [InlineData(5, 10, 4, 6)]
    [InlineData(9, 10, 4, 3)]
    [InlineData(0, 1, 1, 0)]
    [InlineData(25, 10, 4, 5)]
    public void After_the_last_floor_the_later_ones_come_round_again(int done, int floors, int loopStart, int next)
    {
        Progress.SetNextFloorIndex(done, affectAllHeroes: true);
        _heroes.OnFloorOneHeroGridsComplete(floors, loopStart);
        Assert.Equal((next, 1), (_heroes.ActiveHeroNextFloorIndex, _heroes.TotalFloorsCompleteByAllHeroes));
        Assert.True(Progress.TryGetHeroData(HeroesType.Gray, out HeroData? other) && other.nextFloorIndex == next);
    }

    [Fact]
    public void A_new_player_has_one_dressed_hero_and_wins_the_others_by_their_shards()
    {
        Assert.Equal([HeroesType.Morty], Enum.GetValues<HeroesType>().Where(hero => hero >= 0 && _heroes.IsHeroUnlocked(hero)));
        Assert.True(_heroes.TryGetCurrentHeroData(out _, out HeroData? data, out _) && data.EquipedItems.Count > 0);

        Assert.Equal("", _heroes.GetUnlockMess(_heroes.HeroesMenu[0]));
        Assert.False(_heroes.TryActivateHero(HeroesType.Lago));
        _heroes.AddHeroShards(HeroesType.Lago, _heroes.HeroShardsToUnlockAmount(HeroesType.Lago));
        Assert.True(_heroes.HeroShardsAmount(HeroesType.Lago) > 0);
        Assert.True(_heroes.TryDirectUnlockHero(HeroesType.Lago) && _heroes.TryActivateHero(HeroesType.Lago));
        Assert.False(_heroes.TryActivateHero(HeroesType.Lago));
    }
}

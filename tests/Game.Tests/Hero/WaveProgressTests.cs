/*
 * Checks how a survivor run moves on: which wave a hero plays next, when a new hero is won, and
 * which parts the merge shop offers and drops. Both tests start a PhaseGame through Start, build
 * the services by hand over one SavesService, and steer them by writing to its ActualData. What
 * the services then report is compared with the values expected from that saved state.
 */
using Engine.Composition;
using Engine.Storage;
using Game.Hero.Catalogue;
using Game.Hero.Roster;
using Game.Hero.Styles;
using Game.Kinds;
using Game.Merge;
using Game.Merge.Board;
using Game.Profile.Records;
using Game.Profile.Saves;
using Game.Shell.Phases;
using Game.Tests.Shell.Phases;

namespace Game.Tests.Hero;

public sealed class WaveProgressTests
{
    private const int Phase = 2;

    /// <summary>
    /// Indexes count from 0 and numbers from 1. Without a prize, wave 3 leads to index 4, number 5
    /// of 12, and the last index, 11, wraps to 0. With a prize after 5 waves, the total is 5 until
    /// index 4 is completed; from then on 12 - 5 = 7 waves remain, index 5 is shown as number 1,
    /// and index 11 wraps to 5 instead of 0.
    /// </summary>
    [Theory]
    [InlineData(HeroesType.None, 3, 4, 5, 12)]
    [InlineData(HeroesType.None, 11, 0, 1, 12)]
    [InlineData(HeroesType.Lago, 3, 4, 5, 5)]
    [InlineData(HeroesType.Lago, 4, 5, 1, 7)]
    [InlineData(HeroesType.Lago, 11, 5, 1, 7)]
    public void Waves_win_a_hero_once_and_those_after_it_repeat(HeroesType prize, int wave, int next, int number, int total)
    {
        using PhaseGame game = Start(
            new SurvivorGameData
            {
                TotalWaves = 12,
                unlockHero = prize,
                wavesAmountToUnlock = 5,
            }
        );
        var saves = new SavesService(game.Master);
        var heroes = new HeroesService(StylesContent.Of(game.Loop), HeroesCollectionData.Of(game.Loop), saves, game.Master);
        heroes.Initialize();
        // This is the saved record that the service reads, so setting the wave here puts the
        // active hero at that point without playing up to it.
        HeroesProgression progress = saves.ActualData.SurvivorData.Heroes;
        progress.LinkToPhaseIndex(heroes.ActiveHeroType, Phase, Phase, -1);
        progress.SetNextWaveIndex(wave);

        // Index 4 is the fifth wave, the one that reaches wavesAmountToUnlock.
        bool wins = prize != HeroesType.None && wave == 4;
        // On the winning wave the call is only simulated and must return false; on the others it
        // is real and must return true.
        Assert.Equal(!wins, heroes.OnWaveComplete(simulated: wins));
        if (wins)
        {
            // The simulated call must leave no trace: same wave index, hero still locked. Only the
            // real call after it may advance and unlock.
            Assert.Equal((wave, false), (heroes.ActiveHeroNextWaveIndex, heroes.IsHeroUnlocked(prize)));
            Assert.True(heroes.OnWaveComplete(simulated: false));
        }
        // Also covers the row that starts at index 11: being past the winning wave does not by
        // itself unlock the hero.
        Assert.Equal(wins, heroes.IsHeroUnlocked(HeroesType.Lago));
        Assert.Equal((next, number, total), (heroes.ActiveHeroNextWaveIndex, heroes.NextWaveNumber, heroes.TotalWavesNumber));
    }

    [Fact]
    public void The_shop_of_a_phase_that_is_chosen_again_offers_the_next_parts()
    {
        using PhaseGame game = Start(new SurvivorGameData());
        var phase = new SurvivorGameData
        {
            partsDropDB = new PhaseItemsDropDB
            {
                partsLists = [new([new(PartType.Head_Wazowski, 0)]), new([new(PartType.Legs_Spider, 0)])],
            },
        };
        var saves = new SavesService(game.Master);
        var money = new CurrenciesService(saves);
        var parts = PartsContent.Of(game.Loop);
        var shop = new BattleMergeShopService(
            new MergeGridProvider(parts),
            new GameEconomyService(game.Loop, saves, money),
            money,
            saves,
            parts,
            new StraelSceneModuleRunner(game.Playing, game.Master, game.Loop.Get<Container>())
        );

        // Entering the same phase again keeps the offered list unless it is a cold launch, which
        // moves on from the first list to the second.
        shop.Enter(Phase, phase, isColdLaunch: true);
        Assert.Equal(PartType.Head_Wazowski, shop.PartsToChooseFrom[0].type);
        shop.Enter(Phase, phase, isColdLaunch: false);
        Assert.Equal(PartType.Head_Wazowski, shop.PartsToChooseFrom[0].type);
        shop.Enter(Phase, phase, isColdLaunch: true);
        Assert.Equal(PartType.Legs_Spider, shop.PartsToChooseFrom[0].type);

        // What was chosen drops in turn; nothing of it is for sale.
        foreach (PartType part in new[] { PartType.Head_Wazowski, PartType.Hands_Hander, PartType.Legs_Spider })
            shop.AddPartToDropList(part);
        // An index beyond the list wraps: 7 over three parts leaves 1, which is Hands_Hander, and
        // the wrapped index is what stays in the save.
        saves.ActualData.SurvivorData.mergeShopData.partDropIndex = 7;
        Assert.Equal(PartType.Hands_Hander, shop.GetNextPartData(default).Item!.Value!.Type);
        Assert.Equal(1, saves.ActualData.SurvivorData.mergeShopData.partDropIndex);
        Assert.False(shop.GetNextPartData().IsValid());
        Assert.False(shop.TryBuyPart(new PartPurchaseArgs(playFx: true, isFree: true)));
    }

    /// <summary>
    /// Runs the game before adding Preferences, which are built on the DataFolder the loop already
    /// holds. The caller owns the returned game and disposes it.
    /// </summary>
    private static PhaseGame Start(SurvivorGameData phase)
    {
        var game = new PhaseGame(last: phase, hasMenu: true);
        game.Run(2);
        game.Loop.Install(new Preferences(game.Loop.Get<DataFolder>()));
        return game;
    }
}

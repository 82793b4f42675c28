/*
 * Checks the rivals that AIPlayerService makes up for a player in the running game. Wear sets what
 * the player has on, GenerateNextPvPEnemy makes a rival to match, and GetNextEnemyInfo tells what
 * he wears. Ratings and the arithmetic of modifiers are checked on their own.
 */
using Engine.Composition;
using Game.Hero.Catalogue;
using Game.Kinds;
using Game.Modes.PvP;
using Game.Profile.Records;
using Game.Tests.Menu;
using Toolkit.Utils;

namespace Game.Tests.Modes.Duels;

public sealed class OpponentTests : IDisposable
{
    private readonly MenuGame _game = new();

    private AIPlayerService Opponents => _game.Loop.Get<Container>().Resolve<DataProvider<AIPlayerService>>().Value!;

    public void Dispose() => _game.Dispose();

    [Fact]
    public void He_is_as_far_from_the_player_as_the_preset_says()
    {
        BodyItemsData parts = PartsContent.Of(_game.Loop);
        // They add up to 18 and hold both the lowest and the highest level. A difference of 1 must
        // give 19 in all, without pushing any part out of its range.
        int[] levels = [6, 0, 9, 3];
        Wear(levels);
        for (int duel = 0; duel < 40; duel++)
        {
            // Read before the index moves on at the end of the round, so that it belongs to the
            // rival made next.
            int difference = Opponents.GetCurrentAIPreset().partsLvlDiff;
            Opponents.GenerateNextPvPEnemy();
            Assert.True(Opponents.GetNextEnemyInfo(out _, out var worn));
            Assert.Equal(4, worn.Count);
            Assert.Equal(levels.Sum() + difference, worn.Sum(part => part.Level));
            Assert.All(worn, part => Assert.True(parts.HasItem(part.Type, part.Level)));
            Opponents.IncreaseAIPresetIndex();
        }
        // The presets went round ten times.
        Opponents.GetCurrentAIPreset();
        Assert.Equal(0, Opponents.Save.currAIPresetIndex);
    }

    [Fact]
    public void Nobody_has_levels_beyond_the_last()
    {
        Wear([9, 9, 9, 9]);
        // Four duels, one for each preset.
        for (int duel = 0; duel < 4; duel++, Opponents.IncreaseAIPresetIndex())
        {
            Opponents.GenerateNextPvPEnemy();
            Opponents.GetNextEnemyInfo(out _, out var worn);
            Assert.All(worn, part => Assert.Equal(9, part.Level));
        }
    }

    [Fact]
    public void Against_a_bare_player_he_wears_something_plain()
    {
        Wear([]);
        Opponents.GenerateNextPvPEnemy();
        Opponents.GetNextEnemyInfo(out _, out var worn);
        Assert.NotEmpty(worn);
        Assert.All(worn, part => Assert.Equal(0, part.Level));
    }

    [Fact]
    public void His_rating_is_near_the_players_and_never_below_the_least()
    {
        // A hundred draws, since a single one could be lucky. They may lie from 50 below the
        // player's rating to 80 above it.
        Assert.All(Enumerable.Range(0, 100), _ => Assert.InRange(Opponents.GetRandomRating(1000), 950, 1080));
        Assert.All(Enumerable.Range(0, 100), _ => Assert.InRange(Opponents.GetRandomRating(0), 100, 180));
    }

    /// <summary>
    /// Half as much again is 100 * 1.5 = 150, but a quarter below nothing is 100 / 1.25 = 80, not
    /// 75.
    /// </summary>
    [Theory]
    [InlineData(0, 100)]
    [InlineData(0.5, 150)]
    [InlineData(-0.25, 80)]
    public void A_modifier_below_nothing_divides(float modifier, float result) =>
        Assert.Equal(result, MathUtils.ApplyPosOrNegModifier(100, modifier), 3);

    /// <summary>
    /// Replaces everything worn. Each level goes to the part at the same index, so four is the
    /// most; an empty array leaves the hero bare.
    /// </summary>
    private void Wear(int[] levels)
    {
        _game.Player.Heroes.TryGetCurrentHeroData(out HeroData? hero);
        hero!.EquipedItems.Clear();
        PartType[] monster = [PartType.Head_Wazowski, PartType.Hands_Hander, PartType.Legs_Spider, PartType.Back_Tentacle];
        hero.EquipedItems.AddRange(levels.Select((level, i) => new SurvivorUserData.CellItemSave(monster[i], level, 0)));
    }
}

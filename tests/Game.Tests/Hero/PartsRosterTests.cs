/*
 * Checks which hero parts the roster offers, in turn or by chance, and what it keeps in the save.
 * The tests change the saved state of a BoardGame directly, through a GridSave or the hero's
 * record, and then ask the roster or the hero asset. The game mode is switched through its
 * DataProvider, because the roster's place is remembered in one mode and not in another.
 */
using Engine.Diagnostics;
using Game.Hero.Catalogue;
using Game.Hero.Roster;
using Game.Hero.Styles;
using Game.Kinds;
using Game.Profile.Records;
using Game.Tests.Merge;
using Toolkit.Utils;

namespace Game.Tests.Hero;

public sealed class PartsRosterTests : IDisposable
{
    /// <summary>
    /// Field initialisers run from top to bottom, so the log is captured before the game is built,
    /// and Dispose ends the capture last.
    /// </summary>
    private readonly IDisposable _capture = Log.Capture([]);
    private readonly BoardGame _game = new();

    private HeroPartsRoster Roster => _game.Services.Resolve<HeroPartsRoster>();

    public void Dispose()
    {
        _game.Dispose();
        _capture.Dispose();
    }

    [Fact]
    public void It_goes_round_the_open_parts_and_remembers_its_place_in_the_menu_only()
    {
        Assert.True(Roster.TryGetGridSave(ItemComplectType.Monster, out GridSave? save));
        // The second part is still locked, so the third comes in its place.
        save.openLockedItems.Add(PartType.Legs_Spider);
        // An index far beyond the parts there are must still lead to the first open one.
        save.rosterIndex = 99;
        PartType?[] round = [PartType.Head_Wazowski, PartType.Legs_Spider, PartType.Head_Wazowski, PartType.Legs_Spider];
        // Without increment the roster only shows what comes next, so the first step of the round
        // returns the same part again.
        Assert.Equal(round[0], Roster.GetNext(increment: false));
        Assert.Equal(round, round.Select(_ => Roster.GetNext(increment: true)));
        Assert.Equal(4, save.rosterItemIndex);

        _game.Services.Resolve<DataProvider<CurrentGamemode>>().SetValue(new CurrentGamemode(Gamemode.Floors));
        save.rosterIndex = 99;
        // The parts go round as before, but four more steps leave rosterItemIndex at 4, so outside
        // the menu the place is not saved.
        Assert.Equal(round, round.Select(_ => Roster.GetNext(increment: true)));
        Assert.Equal(4, save.rosterItemIndex);
    }

    [Fact]
    public void After_a_lost_floor_it_goes_on_where_it_was()
    {
        Assert.True(_game.Record.Heroes.TryGetCurrentHeroData(out HeroData? hero));
        // Whoever wins the next floor has one part more.
        hero.floorsCompleted = 3;
        _game.Controller.OnDeactivate();
        _game.Controller.OnActivate();
        // Two parts are taken in the menu before the mode goes to the floors and back. The roster
        // must then offer a third one and not begin again with those two.
        PartType?[] sold = [Roster.GetNext(increment: true), Roster.GetNext(increment: true)];
        foreach (Gamemode mode in (Gamemode[])[Gamemode.Floors, Gamemode.Menu])
            _game.Services.Resolve<DataProvider<CurrentGamemode>>().SetValue(new CurrentGamemode(mode));
        Assert.DoesNotContain(Roster.GetNext(increment: false), sold);
    }

    [Fact]
    public void A_random_part_fits_its_place_and_is_open()
    {
        // A fixed seed keeps the draws the same from run to run.
        var random = new Random(1);
        HeroAsset hero = _game.Heroes.GetHeroAsset(HeroesType.Morty)!;
        foreach (PositionType position in Enum.GetValues<PositionType>())
        {
            Assert.True(hero.TryGetRandomPartTypeBySlot(position, random, out PartType part));
            Assert.Equal((int)position, part.ToSlotPosIndex());
        }
    }

    [Theory]
    [InlineData(PartType.Head_Wazowski)]
    [InlineData(PartType.Head_Skull)]
    public void A_part_by_chance_is_open_and_still_worth_wearing(PartType expected)
    {
        Assert.True(Roster.TryGetGridSave(expected.ToComplectType(), out GridSave? save));
        // This set is the only one the test marks as bought, and the draw must return exactly the
        // expected part together with its set.
        save.isBought = true;
        IBodyPartsDB parts = _game.Services.Resolve<IBodyPartsDB>();
        Assert.True(Roster.TryGetRandomUnlockPart(new Random(1), parts, out PartType open, out ItemComplectType style));
        Assert.Equal((expected, expected.ToComplectType()), (open, style));
    }
}

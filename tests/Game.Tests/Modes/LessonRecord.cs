/*
 * Turns the player of a running MenuGame into one who stands just before a chosen lesson. Make
 * sets the wins, marks all other lessons as done, adds whatever the lesson still needs, saves, and
 * enters the menu again so that it starts from that record. FillBoards and SetCoins prepare boards
 * and purse on their own, and IsNewStyleTaught reads back whether the second style's lesson is
 * done. All of them work through the game's own services and the current hero's list of styles.
 */
using Engine.Composition;
using Game.Hero.Roster;
using Game.Hero.Styles;
using Game.Kinds;
using Game.Merge;
using Game.Merge.Board;
using Game.Profile.Records;
using Game.Profile.Saves;
using Game.Tests.Menu;

namespace Game.Tests.Modes;

/// <summary>Makes players for whom one lesson is due, and no other.</summary>
internal static class LessonRecord
{
    /// <summary>The lessons of the menu, with the floors that such a player has won.</summary>
    private static readonly Dictionary<TutorialScreen, int> s_wins = new()
    {
        [TutorialScreen.Menu_FirstEnter] = 0,
        [TutorialScreen.Menu_FirstPurchase] = 1,
        [TutorialScreen.Menu_FirstEnter_2] = 1,
        [TutorialScreen.Menu_GoToSecondBattle] = 1,
        [TutorialScreen.Menu_FillSlots] = 3,
        [TutorialScreen.Menu_UnlockGrid] = 5,
        [TutorialScreen.Arena_FirstRun] = 7,
        [TutorialScreen.Menu_FullShardsHero] = 10,
        [TutorialScreen.Menu_GoWithHero] = 10,
        [TutorialScreen.Menu_DressHero] = 10,
        [TutorialScreen.Clicker_FirstTaps] = 11,
        [TutorialScreen.Clicker_Bonuses] = 12,
        [TutorialScreen.Clicker_FullRound] = 13,
        [TutorialScreen.Menu_BattlePass] = 14,
        [TutorialScreen.Menu_EquipEmptySlots] = 4,
        [TutorialScreen.Clicker_TapHint] = 12,
    };

    /// <summary>All but those that only help and have no end.</summary>
    public static IEnumerable<TutorialScreen> Lessons => s_wins.Keys.Except(Helping);

    /// <summary>
    /// These are left out of Lessons, so whoever wants the whole table must join the two.
    /// </summary>
    public static TutorialScreen[] Helping => [TutorialScreen.Menu_EquipEmptySlots, TutorialScreen.Clicker_TapHint];

    /// <summary>Leaves the game in its menu, entered anew with that record.</summary>
    public static void Make(MenuGame game, TutorialScreen lesson, Action<MenuGame>? keep = null)
    {
        SurvivorUserData player = game.Player;
        Container services = game.Loop.Get<Container>();
        var heroes = services.Resolve<HeroesService>();
        var money = services.Resolve<CurrenciesService>();
        // A lesson without an entry in the table throws here, before the player is changed.
        int wins = s_wins[lesson];
        player.ActWinLoseAmount.WinAmount = wins;
        player.Heroes.SetNextFloorIndex(wins, affectAllHeroes: true);
        if (player.Heroes.TryGetCurrentHeroData(out HeroData? data))
            data.floorsCompleted = wins;
        // Add all first, then take out the one: the other way round, the union would put it back.
        player.tutorialsData.doneTutorials.UnionWith(Enum.GetValues<TutorialScreen>());
        player.tutorialsData.doneTutorials.Remove(lesson);
        // The tabs have been open for long.
        LockedGameFunctions locks = player.LockedGameFunctions;
        (locks.LockHeroesSelector, locks.LockPVP, locks.LockCustomizer) = (wins < 10, wins < 9, wins < 6);
        locks.Uncelebrated.Clear();

        // The second hero in the menu's order, whom the hero lessons below give shards to, unlock
        // or activate.
        HeroesType other = heroes.HeroesMenu[1];
        switch (lesson)
        {
            case TutorialScreen.Menu_FillSlots:
                Put(game, PartType.Hands_Hander, 0);
                break;
            case TutorialScreen.Menu_UnlockGrid:
                // Hands over what the second style costs, in the currency it costs, but leaves the
                // buying to the player.
                heroes.TryGetStyleOpenCost(Styles(game)[1], out CurrencyPack price);
                money.Transfer(price);
                break;
            case TutorialScreen.Menu_FullShardsHero:
                // Just enough shards to unlock him, while the unlocking itself is left undone.
                heroes.AddHeroShards(other, heroes.HeroShardsToUnlockAmount(other));
                heroes.SetHeroUnlockAsAnnounced(other);
                break;
            case TutorialScreen.Menu_GoWithHero:
                heroes.TryDirectUnlockHero(other);
                break;
            case TutorialScreen.Menu_DressHero:
                // He must be unlocked before he can be made the active hero.
                heroes.TryDirectUnlockHero(other);
                heroes.TryActivateHero(other);
                break;
            case TutorialScreen.Clicker_FullRound:
                // Three coins short of the next part: at a price of 50 the purse holds 47.
                SetCoins(game, services.Resolve<GameEconomyService>().GetNextPartCost(isMeta: true).amount - 3);
                break;
            case TutorialScreen.Menu_EquipEmptySlots:
                player.ActWinLoseAmount.LoseAmount++;
                Put(game, PartType.Hands_Hander, 0);
                break;
            case TutorialScreen.Clicker_TapHint:
                SetCoins(game, 0);
                break;
            case TutorialScreen.Menu_BattlePass:
                money.Transfer(CurrencyType.GameKills, 810);
                break;
        }
        // The order matters: the record is saved first, then keep may copy it as it was made, and
        // only then does the menu open anew and act on it.
        services.Resolve<SavesService>().SaveCachedData();
        game.Run(0.5f);
        keep?.Invoke(game);
        game.Reenter();
    }

    /// <summary>Hardly two parts are alike, and there is nothing to buy with.</summary>
    public static void FillBoards(MenuGame game)
    {
        // Emptied first, so that no part can be bought once the boards are full.
        SetCoins(game, 0);
        var heroes = game.Loop.Get<Container>().Resolve<HeroesService>();
        var styles = game.Loop.Get<Container>().Resolve<ItemComplectsDataAsset>();
        var board = game.Find<MergeController>();
        // Goes through the open styles backwards, so that the first of them is selected last and
        // stays on show.
        foreach (ItemComplectType style in Styles(game).Where(heroes.IsStyleOpen).Reverse())
        {
            board.OnSelectStyle(style);
            game.Run(0.3f);
            styles.TryGetComplect(style, out ItemComplect parts);
            // Runs until the board has no empty cell. Each part type comes in levels 0 to 8 before
            // the next type begins: count 10 gives the second type at level 1. Items repeat only
            // after nine times the number of types.
            for (int level = 0; board.Grid.GetEmptyCell() is not null; level++)
                Put(game, parts.parts[level / 9 % parts.parts.Length].type, level % 9);
        }
    }

    /// <summary>Those that the hero can open, in their order.</summary>
    private static ItemComplectType[] Styles(MenuGame game) =>
        game.Loop.Get<Container>().Resolve<HeroesService>().TryGetCurrentHeroData(out HeroAsset? hero, out _, out _)
            ? [.. hero.Data.complects]
            : [];

    /// <summary>
    /// False also when the hero has no saved grid for that style. He needs at least two styles, or
    /// the index throws.
    /// </summary>
    public static bool IsNewStyleTaught(MenuGame game) =>
        game.Player.Heroes.TryGetGridSaveForCurrentHero(Styles(game)[1], out GridSave? grid) && grid.isUnlockTutorialDone;

    /// <summary>
    /// Withdraws the whole balance before paying in, so the result does not depend on what was
    /// there.
    /// </summary>
    public static void SetCoins(MenuGame game, double coins)
    {
        var money = game.Loop.Get<Container>().Resolve<CurrenciesService>();
        money.Withdraw(CurrencyType.GameSoft, money.GetBalance(CurrencyType.GameSoft));
        money.Transfer(CurrencyType.GameSoft, coins);
    }

    /// <summary>
    /// The board must have an empty cell when this is called; FillBoards makes sure of it before
    /// each item.
    /// </summary>
    private static void Put(MenuGame game, PartType part, int level)
    {
        var board = game.Find<MergeController>();
        board.ItemsPool.CreateItem(part, level, board.Grid.GetEmptyCell()!, false, 0);
    }
}

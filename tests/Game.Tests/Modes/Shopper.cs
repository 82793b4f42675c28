using Engine.Composition;
using Game.Hero.Roster;
using Game.Merge;
using Game.Merge.Board;
using Game.Shell.WorldWindows;
using Toolkit.Windows;

namespace Game.Tests.Modes;

/// <summary>Stands between two floors in the menu and makes the best of the player's coins.</summary>
internal sealed class Shopper(FloorsGame game)
{
    /// <summary>After a purchase that didn't come about something may still be on its way.</summary>
    private const int Patience = 9;

    private readonly Container _services = game.Loop.Get<Container>();

    private int PartsBought => _services.Resolve<GameEconomyService>().GetItemPuchaseCount(isMeta: true);
    private MergeGridProvider Board => _services.Resolve<MergeGridProvider>();

    /// <summary>Buys while there is money, merges what is alike, and wears the best.</summary>
    /// <returns>How many parts it bought.</returns>
    public int Spend()
    {
        CloseNews();
        Tidy();
        TurnToNewestStyle();
        int before = PartsBought;
        for (int idle = 0; idle < Patience; idle++)
        {
            int bought = PartsBought;
            game.Game.Tap("Part");
            game.Game.Run(0.1f);
            CloseNews();
            Tidy();
            if (Board.GetCurrentGrid()!.GetEmptyCell() is null)
                MakeRoom();
            if (PartsBought > bought)
                idle = -1;
        }
        return PartsBought - before;
    }

    /// <summary>An eager player does so once the old board has given what it can.</summary>
    private void TurnToNewestStyle()
    {
        var heroes = _services.Resolve<HeroesService>();
        if (!heroes.TryGetCurrentHeroData(out HeroAsset? hero, out _, out _))
            return;
        game.Game.Find<MergeController>().OnSelectStyle(hero.Data.complects.Last(heroes.IsStyleOpen));
        game.Game.Run(0.3f);
        CloseNews();
    }

    private void Tidy()
    {
        MergeRule rule = game.Game.Find<MergeLobbyManager>().Rule;
        while (MergeOnce(rule) || rule.TrySendEquipBest())
        {
            game.Game.Tap("Wear the best");
            game.Game.Run(0.1f);
            CloseNews();
        }
    }

    /// <summary>Into what the hero wears first, then on the board.</summary>
    private bool MergeOnce(MergeRule rule)
    {
        foreach (PlayerItemCell slot in Board.GetCells())
        foreach (Cell cell in Board.GetCurrentGrid()!.Cells)
            if (rule.TryMergeItems(cell, slot))
                return true;
        return Board.CheckMerge(out List<Cell> pair) && rule.TryMergeItems(pair[0], pair[1]);
    }

    /// <summary>What is the only one of its kind goes first: some never get a partner.</summary>
    private void MakeRoom()
    {
        game.Game.Run(0.8f);
        Cell[] full = [.. Board.GetCurrentGrid()!.Cells.Where(cell => cell is { Item: not null, IsReward: false })];
        full.GroupBy(cell => cell.Item!.Type)
            .OrderBy(kind => kind.Count() > 1)
            .SelectMany(kind => kind)
            .FirstOrDefault()
            ?.DestroyItem();
        // As if it had been dropped on the button: that asks again whether there is room.
        Gloomhold.Services.CallOnItemStand();
        game.Game.Run(0.2f);
    }

    private void CloseNews()
    {
        for (int news = 0; UIEvents.IsAnyWindowOpen<Screens3D>(); news++)
        {
            Assert.True(news < 40, "The news doesn't end.");
            News.Read(game.Game.Hand);
            game.Game.Run(0.5f);
        }
    }
}

using Engine.Drawing;
using Engine.Interface;
using Game.Merge;

namespace Game.Menu.Backpack;

/// <summary>The tab of a style that tokens from a battle fly to.</summary>
public interface IBackpackTab
{
    CurrencyType Token { get; }
    Surface? Icon { get; }
    Rect Place { get; }

    /// <summary>The style is still to be opened. Nothing flies to an open one.</summary>
    bool IsLocked { get; }

    /// <summary>Tokens that the player has already but that are still to be seen arriving: the tab shows that many fewer.</summary>
    double InFlight { set; }

    /// <summary>Some have arrived.</summary>
    void OnItemCatch();
}

/// <summary>The tabs on show. Each comes and goes with its bar.</summary>
public sealed class BackpackTabs
{
    private readonly List<IBackpackTab> _tabs = [];

    public void Add(IBackpackTab tab) => _tabs.Add(tab);

    public void Remove(IBackpackTab tab) => _tabs.Remove(tab);

    public IBackpackTab? Find(CurrencyType token) => _tabs.Find(tab => tab.Token == token);
}

/// <summary>So many tokens have come out of a battle.</summary>
public readonly record struct BackpackItemData(CurrencyPack Pack);

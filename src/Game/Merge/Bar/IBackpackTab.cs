using Engine.Interface;
using Game.Kinds;

namespace Game.Merge.Bar;

/// <summary>The tab of a style that tokens from a battle fly to.</summary>
public interface IBackpackTab
{
    CurrencyType Token { get; }
    Rect Place { get; }

    /// <summary>
    /// The player has the tokens already, but is still to see them arrive: until then the tab shows that many fewer.
    /// </summary>
    /// <param name="amount">How many set out; below 0, how many have arrived.</param>
    /// <param name="throwChangeEvent">The tab answers to what it has caught.</param>
    /// <returns>Whether the style is still closed. Nothing flies to an open one.</returns>
    bool HandleBackpackThrowItem(int amount, bool animated, bool throwChangeEvent);
}

/// <summary>The tabs on show. Each comes and goes with its bar.</summary>
public sealed class BackpackTabs
{
    private readonly List<IBackpackTab> _tabs = [];

    public void Add(IBackpackTab tab) => _tabs.Add(tab);

    public void Remove(IBackpackTab tab) => _tabs.Remove(tab);

    public IBackpackTab? Find(CurrencyType token) => _tabs.Find(tab => tab.Token == token);
}

using System.Numerics;
using Engine.Composition;
using Engine.Diagnostics;
using Engine.Scenes;
using Game.Kinds;
using Game.Merge;
using Toolkit.Utils;

namespace Game.Merge.Taps;

/// <summary>What a tap brings now, and what it would cost to make it bring more.</summary>
public readonly record struct StateSnapshot(
    CurrencyPack incByTapPack,
    CurrencyPack incUpgradeCost,
    int incUpgradeLvlIndex,
    bool canBuyIncUpgrade
);

/// <summary>Turns taps into income. It lives with the menu.</summary>
public sealed class MergeClickerService : ITickable, IDisposable
{
    private readonly GameLoop _loop;
    private readonly GameEconomyService _economy;
    private readonly CurrenciesService _currencies;
    private readonly DataProvider<MergeClickerService> _dataProvider;

    public MergeClickerService(
        GameLoop loop,
        GameEconomyService economy,
        CurrenciesService currencies,
        DataProvider<MergeClickerService> dataProvider
    )
    {
        (_loop, _economy, _currencies, _dataProvider) = (loop, economy, currencies, dataProvider);
        AutoClicksModule = new AutoClicksModule(loop.Chance);
        AutoClicksModule.OnAutoClick += place => SimulateClick(place, ClickType.None);
        _dataProvider.SetValue(this);
    }

    public enum ClickType
    {
        /// <summary>Nobody tapped.</summary>
        None = 0,

        /// <summary>Nobody tapped, but it counts as if the player had.</summary>
        PseudoUser = 1,
        User = 2,
    }

    public event Action? OnUserClick;

    /// <summary>Raised with where a tap was and what it has brought.</summary>
    public event Action<Vector2, CurrencyPack>? Earned;

    /// <summary>Money that comes by itself would leave nothing to fight for, so it rests.</summary>
    public AutoClicksModule AutoClicksModule { get; }

    public void Tick() => AutoClicksModule.Tick(_loop.Clock.Delta);

    /// <param name="screenPosNormalized">In shares of the screen.</param>
    public void SimulateClick(Vector2 screenPosNormalized, ClickType clickType)
    {
        CurrencyPack income = _economy.GetClickIncValue();
        _currencies.Transfer(income);
        if (clickType != ClickType.None)
            Faults.CallEach(OnUserClick);
        Faults.CallEach(Earned, screenPosNormalized, income);
    }

    public bool TryBuyIncUpgrade(bool isFree) => _economy.TryBuyIncUpgrade(isFree);

    public StateSnapshot GetStateSnapshot()
    {
        CurrencyPack cost = _economy.GetUpgradeClickIncCost();
        return new StateSnapshot(
            _economy.GetClickIncValue(),
            cost,
            _economy.GetCurrUpgradeClickIncLvlIndex(),
            _currencies.HasBalance(cost)
        );
    }

    public void Dispose()
    {
        if (_dataProvider.Value == this)
            _dataProvider.SetValue(null);
    }
}

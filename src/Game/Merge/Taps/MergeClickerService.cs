using System.Numerics;
using Engine.Composition;
using Engine.Diagnostics;
using Engine.Interface;
using Engine.Scenes;
using Game.Kinds;
using Game.Profile.Saves;
using Game.Shell.Effects;
using Toolkit.Utils;
using Toolkit.Windows;

namespace Game.Merge.Taps;

/// <summary>What a tap brings now, and what it would cost to make it bring more.</summary>
public readonly record struct StateSnapshot(
    CurrencyPack incByTapPack,
    CurrencyPack incUpgradeCost,
    int incUpgradeLvlIndex,
    bool canBuyIncUpgrade
);

/// <summary>Turns taps into income. It lives with the menu.</summary>
public sealed class MergeClickerService : IInitializable, ITickable, IDisposable
{
    private const MainMenu TARGET_SCREEN = MainMenu.MainMerge;
    private const float Jitter = 0.025f;

    /// <summary>The hand has to rest for so long before its income is written to disk, all at once.</summary>
    private const float RestBeforeSave = 2;

    /// <summary>Income of one that never rests is written as often as this.</summary>
    private const float LongestUnsaved = 25;

    private readonly GameLoop _loop;
    private readonly GameEconomyService _economy;
    private readonly CurrenciesService _currencies;
    private readonly MergeClickerSettings _settings;
    private readonly DataProvider<MergeClickerService> _dataProvider;
    private readonly SavesService _saves;
    private readonly TappingDoors _doors;
    private float _unsavedFor = -1;
    private float _busyFor;

    public MergeClickerService(
        GameLoop loop,
        GameEconomyService economy,
        CurrenciesService currencies,
        MergeClickerSettings settings,
        DataProvider<MergeClickerService> dataProvider,
        SavesService saves,
        SavesServiceV2 typedSaves,
        TappingDoors doors
    )
    {
        (_loop, _economy, _currencies, _settings) = (loop, economy, currencies, settings);
        (_dataProvider, _saves, _doors) = (dataProvider, saves, doors);
        UpgradesModule = new UpgradesModule(typedSaves);
        BonusesModule = new BonusesModule(UpgradesModule);
        AutoClicksModule = new AutoClicksModule(BonusesModule, loop.Chance);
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

    /// <summary>A tap that brings nothing yet.</summary>
    public event Action? OnPoke;

    public AutoClicksModule AutoClicksModule { get; }
    public UpgradesModule UpgradesModule { get; }
    public BonusesModule BonusesModule { get; }

    public void Initialize()
    {
        AutoClicksModule.OnAutoClick += SimulateClick;
        AutoClicksModule.IsActive = _doors.IsTappingOpen;
    }

    public void Tick()
    {
        BonusesModule.Tick(_loop.Clock.Delta);
        AutoClicksModule.Tick(_loop.Clock.Delta);
        if (_unsavedFor < 0)
            return;
        _unsavedFor += _loop.Clock.RealDelta;
        _busyFor += _loop.Clock.RealDelta;
        if (_unsavedFor >= RestBeforeSave || _busyFor >= LongestUnsaved && !BonusesModule.IsAnyActive)
            Save();
    }

    /// <param name="screenPosNormalized">In shares of the screen.</param>
    public void SimulateClick(Vector2 screenPosNormalized, ClickType clickType)
    {
        CurrencyPack income = _economy.GetClickIncValue();
        if (BonusesModule.TryGetActiveBonus(BonusesModule.BonusType.MultiplyIncome, out BonusesModule.BonusData bonus))
            income *= Math.Max(bonus.value, 1);
        _currencies.Transfer(income);
        if (clickType != ClickType.None)
        {
            _unsavedFor = 0;
            Faults.CallEach(OnUserClick);
        }
        Show(screenPosNormalized, income, clickType);
    }

    public void Poke() => Faults.CallEach(OnPoke);

    public bool TryBuyIncUpgrade(bool isFree)
    {
        if (!_economy.TryBuyIncUpgrade(isFree))
            return false;
        Save();
        return true;
    }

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

    /// <summary>Each bonus can be had once for every battle won.</summary>
    public bool IsBonusFree(BonusesModule.BonusType type) => UpgradesModule.Saved.IsFree(type, _doors.Wins);

    /// <summary>Spends the free use and begins the bonus. The use is saved with what it brings: both are lost or neither.</summary>
    public void ActivateFreeBonus(BonusesModule.BonusType type)
    {
        BonusesModule.ActivateBonus(type);
        UpgradesModule.Saved.UseFree(type, _doors.Wins);
        _unsavedFor = 0;
    }

    public void Dispose()
    {
        if (_unsavedFor >= 0)
            Save();
        if (_dataProvider.Value == this)
            _dataProvider.SetValue(null);
    }

    private void Save()
    {
        (_unsavedFor, _busyFor) = (-1, 0);
        _saves.SaveCachedData();
    }

    private void Show(Vector2 share, CurrencyPack income, ClickType clickType)
    {
        // The window's shares and the stage's differ wherever the window has room to spare.
        var stage = Stage.Of(_loop);
        Vector2 place = (share - new Vector2(0.5f)) * stage.Reach / stage.Size + new Vector2(0.5f);
        if (_settings.textPrefab is { } number)
        {
            Vector2 above = new(Scatter(), _settings.textYScrenOffset + Scatter());
            UIEvents.SendData(
                TARGET_SCREEN,
                new ShowFloatingNumber(number, place + above, income.amount, showPlusBeforeText: true)
            );
        }
        if (clickType == ClickType.User && _settings.userTapPrefab is { } effect)
            UIEvents.SendData(TARGET_SCREEN, new ShowEffect(effect, place));
    }

    private float Scatter() => float.Lerp(-Jitter, Jitter, _loop.Chance.NextSingle());
}

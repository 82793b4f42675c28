/*
 * Registers the kinds of items that installed features bring, and reads and writes their saved
 * state. Initialize fills the lookups and then starts the kinds' services; before it, every item
 * counts as unknown. Items are found by a runtime id made from enumeration type and value, but
 * saved under their SaveKey, so a save doesn't depend on the id. Choosing an item changes only the
 * saved state and reports through a callback; calling OnItemActivated is left to others.
 */
using System.Diagnostics.CodeAnalysis;
using Engine.Composition;
using Engine.Diagnostics;
using Game.Kinds;
using Game.Profile.Saves;
using Game.Shell.Composition;
using Toolkit.Features;
using Toolkit.Windows;

namespace Game.Menu.Customize;

/// <summary>
/// What the player has collected, and which item of each kind is chosen. The kinds come with features;
/// with none of them installed there is nothing to own.
/// </summary>
public sealed partial class CustomizeService(FeaturesService featuresService, SavesServiceV2 savesService, Container container)
    : IInitializable
{
    private readonly List<ICustomizeFeatureSettings> _customizeFeatures = [];
    private readonly Dictionary<long, IItemData> _items = [];
    private readonly Dictionary<Type, (IService Service, ICustomizeDataAsset Asset)> _kinds = [];
    private bool _isInitialized;

    public bool IsAnyCustomizeEnabled => _customizeFeatures.Count > 0;

    public DataSearchModule Search => field ??= new DataSearchModule(this);

    /// <summary>
    /// Callers write straight into this dictionary, so they depend on GetDataOrDefault handing out
    /// the live object, not a copy.
    /// </summary>
    private Dictionary<string, ItemSaveData> Saved => savesService.GetDataOrDefault<SaveData>().itemIDToData;

    public void Initialize()
    {
        if (_isInitialized)
            return;
        // Set before the work, so a call that comes back here from a service's Initialize does
        // nothing.
        _isInitialized = true;
        featuresService.TryGetFeaturesDerivedFrom(_customizeFeatures);
        IReadOnlyList<IService> services = container.ResolveAll<IService>();
        foreach (ICustomizeFeatureSettings feature in _customizeFeatures)
        {
            // A feature that fails here is logged and not registered, but stays in the list that
            // GetAllFeatures returns.
            if (feature.DataAsset is not { } asset)
                Log.Error("DataAsset is not set for " + feature.GetType().Name);
            else if (services.FirstOrDefault(service => service.GetType() == feature.ServiceType) is not { } service)
                Log.Error("Service is not set for " + feature.GetType().Name);
            else
                Register(asset, service);
        }
        // A second pass, because a service may look up saved states while it starts, as OfferNone
        // does, and those need registered items.
        foreach ((IService service, _) in _kinds.Values)
            service.Initialize();
    }

    /// <summary>In the order of their installation.</summary>
    public IReadOnlyList<ICustomizeFeatureSettings> GetAllFeatures() => _customizeFeatures;

    /// <summary>The player goes to the wardrobe, which lies where the merge screen was.</summary>
    public static void ShowWindow()
    {
        UIEvents.ShowWindow(MainMenu.Customize);
        UIEvents.HideWindow(MainMenu.MainMerge);
    }

    public static void HideWindow()
    {
        UIEvents.HideWindow(MainMenu.Customize);
        UIEvents.ShowWindow(MainMenu.MainMerge);
    }

    public bool TryGetService(Type enumType, [NotNullWhen(true)] out IService? service) =>
        (service = _kinds.GetValueOrDefault(enumType).Service) is not null;

    /// <summary>Tells the items of all kinds apart while the game runs. Nothing stores it.</summary>
    public static long GetRuntimeID(Type enumType, int value) => ((long)enumType.MetadataToken << 32) | (uint)value;

    /// <summary>
    /// Gives the same id as IItemData.RuntimeID. With a type token of 0x02000010 and the value 3 it
    /// is 0x0200001000000003.
    /// </summary>
    public static long GetRuntimeID<T>(T value)
        where T : struct, Enum => GetRuntimeID(typeof(T), Convert.ToInt32(value, null));

    public bool TryGetItemData(long runtimeID, [NotNullWhen(true)] out IItemData? item) =>
        _items.TryGetValue(runtimeID, out item);

    public bool TryGetItemData<T>(T value, [NotNullWhen(true)] out IItemData? item)
        where T : struct, Enum => TryGetItemData(GetRuntimeID(value), out item);

    /// <summary>False for an item that isn't in the game; one that was never touched is locked.</summary>
    public bool TryGetItemSaveData(long runtimeID, out ItemSaveData state)
    {
        state = default;
        if (!TryGetItemData(runtimeID, out IItemData? item))
            return false;
        state = Saved.GetValueOrDefault(item.SaveKey);
        return true;
    }

    public void SetItemSaveData(long runtimeID, ItemSaveData state)
    {
        if (TryGetItemData(runtimeID, out IItemData? item))
            Saved[item.SaveKey] = state;
    }

    /// <summary>
    /// Tells a touched item from an untouched one, for which TryGetItemSaveData is true as well.
    /// </summary>
    public bool HasItemSaveData(long runtimeID) =>
        TryGetItemData(runtimeID, out IItemData? item) && Saved.ContainsKey(item.SaveKey);

    public bool IsUnlocked<T>(T value)
        where T : struct, Enum => TryGetItemSaveData(GetRuntimeID(value), out ItemSaveData state) && state.isUnlocked;

    /// <summary>
    /// Changes this flag alone; the choice, the present count and the step stay as they are.
    /// </summary>
    public void SetUnlockState<T>(T value, bool isUnlocked)
        where T : struct, Enum
    {
        long id = GetRuntimeID(value);
        if (TryGetItemSaveData(id, out ItemSaveData state))
            SetItemSaveData(id, state with { isUnlocked = isUnlocked });
    }

    /// <summary>Floors are counted while the player is elsewhere: to be asked by whoever shows the item.</summary>
    public void CheckAutoConditions(IItemData item)
    {
        if (!TryGetItemSaveData(item.RuntimeID, out ItemSaveData state) || state.isUnlocked || state.isEnabled)
            return;
        int before = state.currUnlockStep;
        // Stops at the first step that isn't automatic or isn't met, or at the end, where
        // ElementAtOrDefault gives null. Given a met automatic step and then a price, it goes from
        // 0 to 1 and the item stays locked, as 1 < 2.
        while (item.Conditions.ElementAtOrDefault(state.currUnlockStep) is IConditionAuto and ICondition step)
        {
            if (!step.IsMet(item, container))
                break;
            state.currUnlockStep++;
        }
        // Without progress nothing is written. This also keeps an item without conditions locked,
        // for which 0 >= 0 would hold.
        if (state.currUnlockStep > before)
            SetItemSaveData(item.RuntimeID, state with { isUnlocked = state.currUnlockStep >= item.Conditions.Count });
    }

    public void TrySelectItem<T>(T value, Action<IItemData, ItemSaveData>? onItemStateChanged = null)
        where T : struct, Enum => TrySelectItem(typeof(T), Convert.ToInt32(value, null), onItemStateChanged);

    /// <summary>Chooses an unlocked item in place of any other of its kind. A locked one leaves the kind without a choice.</summary>
    public void TrySelectItem(Type enumType, int value, Action<IItemData, ItemSaveData>? onItemStateChanged)
    {
        if (!_kinds.TryGetValue(enumType, out var kind))
            return;
        foreach (IItemData item in kind.Asset.Items)
        {
            bool isChosen = item.EnumValue == value;
            // Passes over items that are locked, were never saved or are already as wanted, so the
            // callback hears of real changes only.
            if (!Saved.TryGetValue(item.SaveKey, out ItemSaveData state) || !state.isUnlocked || state.isEnabled == isChosen)
                continue;
            state.isEnabled = isChosen;
            // The state is a copy of the struct, so it has to be written back before the callback
            // can look it up.
            Saved[item.SaveKey] = state;
            onItemStateChanged?.Invoke(item, state);
        }
    }

    public void TrySelectItem(IItemData item, Action<IItemData, ItemSaveData>? onItemStateChanged) =>
        TrySelectItem(item.EnumType, item.EnumValue, onItemStateChanged);

    private void Register(ICustomizeDataAsset asset, IService service)
    {
        // A later asset with the same enumeration replaces the earlier one, and so do items with
        // the same id.
        _kinds[asset.ItemEnumType] = (service, asset);
        foreach (IItemData item in asset.Items)
            _items[GetRuntimeID(item.EnumType, item.EnumValue)] = item;
    }
}

internal sealed class CustomizeServiceInstaller : SerializedSceneInstaller
{
    protected override void InstallBindings() => BindFromNew<CustomizeService>();
}

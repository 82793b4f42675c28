using Game.Kinds;
using Toolkit.Utils;

namespace Game.Menu.Customize;

/// <summary>What the services of all kinds share. They live as long as the game, and hear when it changes its mode.</summary>
public abstract class ACustomizeService<TAsset> : IService
    where TAsset : class, ICustomizeDataAsset
{
    protected ACustomizeService(TAsset dataAsset, CustomizeService rootService, DataProvider<CurrentGamemode>? gamemode)
    {
        (DataAsset, RootService) = (dataAsset, rootService);
        gamemode?.OnValueChanged += mode =>
        {
            if (mode is not null)
                OnGamemodeChanged(mode.Type);
        };
    }

    public TAsset DataAsset { get; }
    public CustomizeService RootService { get; }
    public bool IsInitialized { get; private set; }

    public void Initialize()
    {
        if (IsInitialized)
            return;
        OnInitialize();
        IsInitialized = true;
    }

    public virtual void OnItemActivated(IItemData item) { }

    public virtual void OnItemDeactivated(IItemData item) { }

    protected virtual void OnInitialize() { }

    protected virtual void OnGamemodeChanged(Gamemode mode) { }

    /// <summary>A new player has none of the kind, and may always go back to that.</summary>
    protected void OfferNone<T>(T none)
        where T : struct, Enum
    {
        long id = CustomizeService.GetRuntimeID(none);
        if (RootService.TryGetItemSaveData(id, out CustomizeService.ItemSaveData state) && !state.isUnlocked)
            RootService.SetItemSaveData(id, state with { isUnlocked = true, isEnabled = true });
    }

    /// <summary>The chosen item, the first in the list should there be several.</summary>
    protected TItem? FindChosen<TItem>()
        where TItem : class, IItemData =>
        DataAsset
            .Items.OfType<TItem>()
            .FirstOrDefault(item =>
                RootService.TryGetItemSaveData(item.RuntimeID, out CustomizeService.ItemSaveData state)
                && state is { isUnlocked: true, isEnabled: true }
            );
}

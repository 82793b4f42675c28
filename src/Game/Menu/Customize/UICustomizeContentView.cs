/*
 * Shows one card for each item of a data asset and carries a tap through to its result. Init has
 * to come first, as it sets the services that everything else uses and builds the cards; Show then
 * refreshes them. A tap runs TakeStep, which selects an unlocked item, refuses one without
 * conditions, or solves the current condition and moves the saved step on by one. Once the steps
 * reach the number of conditions, the item is unlocked and selected in the same tap.
 */
using Engine.Composition;
using Engine.Diagnostics;
using Engine.Interface;
using Engine.Motion;
using Engine.Scenes;
using Game.Looks.Sounds;
using Game.Profile.Saves;
using Game.Shell.Popups;

namespace Game.Menu.Customize;

/// <summary>The cards of one kind of items. A tap chooses one that the player has, or does what unlocks it next.</summary>
public sealed class UICustomizeContentView : Component
{
    /// <summary>
    /// Finds the card again when the state of its item changes. Filled by Init and emptied by
    /// ReleaseResources.
    /// </summary>
    private readonly Dictionary<IItemData, CustomizeUIItem> _items = [];
    private CustomizeService _customizeService = null!;
    private Container _diContainer = null!;
    private ICustomizeDataAsset _dataAsset = null!;
    /// <summary>
    /// Stays null when no service is registered for the item type; state changes then only refresh
    /// the cards.
    /// </summary>
    private IService? _service;

    /// <summary>A step is being solved; other taps have to wait.</summary>
    private bool _clickOnItemProcess;

    public Rect Anchor { get; set; } = null!;
    public Rect RectTransform => Object.Require<Rect>();

    /// <summary>Where that comes from which only chance brings.</summary>
    public static void TellOfSecret() => PopupsService.ShowAutoNotification("Open chests and win prizes to find it.", 1.5f);

    public void Init(ICustomizeDataAsset dataAsset, CustomizeService customizeService, Container container)
    {
        // The old cards go first: adding an item that is already a key would throw.
        ReleaseResources();
        (_dataAsset, _customizeService, _diContainer) = (dataAsset, customizeService, container);
        _customizeService.TryGetService(dataAsset.ItemEnumType, out _service);
        foreach (IItemData item in dataAsset.Items)
        {
            CustomizeUIItem card = dataAsset.TabInfo!.itemPrefab!.AddTo(Anchor.Object).Require<CustomizeUIItem>();
            card.Object.Name = item.Title;
            // The card gets the lookup rather than a state, so it can read the current record
            // whenever it refreshes.
            card.SetData(item, GetSaveData);
            card.OnClick += ItemOnClick;
            _items.Add(item, card);
        }
    }

    public void ReleaseResources()
    {
        foreach (CustomizeUIItem card in _items.Values)
            card.Object.Destroy();
        _items.Clear();
    }

    public void Show()
    {
        Object.ActiveSelf = true;
        foreach ((IItemData item, CustomizeUIItem card) in _items)
        {
            // Conditions that are met without a tap, such as finished floors, are checked before
            // the refresh, so the card shows their outcome at once.
            _customizeService.CheckAutoConditions(item);
            card.Refresh();
        }
    }

    public void Hide() => Object.ActiveSelf = false;

    private CustomizeService.ItemSaveData? GetSaveData(long runtimeId) =>
        _customizeService.TryGetItemSaveData(runtimeId, out CustomizeService.ItemSaveData state) ? state : null;

    /// <summary>
    /// Handed to TrySelectItem as its callback. The item service acts first, then the card is
    /// redrawn, if this view has one for the item.
    /// </summary>
    private void OnItemStateChanged(IItemData item, CustomizeService.ItemSaveData state)
    {
        if (state.isEnabled)
            _service?.OnItemActivated(item);
        else
            _service?.OnItemDeactivated(item);
        _items.GetValueOrDefault(item)?.Refresh();
    }

    private void ItemOnClick(CustomizeUIItem card)
    {
        // Taps made while a solver runs are dropped, not queued.
        if (!_clickOnItemProcess)
            FrameTasks.Forget(TakeStep(card));
    }

    private async Task TakeStep(CustomizeUIItem card)
    {
        if (card.Context is not { } item)
        {
            Log.Error("item context is null");
            return;
        }
        if (GetSaveData(item.RuntimeID) is not { } state)
        {
            Log.Error("no save data");
            return;
        }
        // Tapping what is already worn changes nothing and takes nothing off.
        if (state is { isUnlocked: true, isEnabled: true })
            return;
        if (state.isUnlocked)
            Select(card, item, Effect.Wear);
        else if (item.Conditions.Count > 0)
            await Unlock(card, item, state);
        else
        {
            Refuse(card);
            TellOfSecret();
        }
    }

    /// <summary>
    /// Takes at most one step per tap. With three conditions, a tap at step 0 saves step 1, and as
    /// 1 &lt; 3 the item stays locked. The tap that saves step 3 also unlocks and selects it.
    /// </summary>
    private async Task Unlock(CustomizeUIItem card, IItemData item, CustomizeService.ItemSaveData state)
    {
        // Without a current condition there is nothing to solve, and only the count below decides.
        ICondition? step = item.GetCurrentCondition(state);
        if (step is not null)
        {
            if (!await TrySolveCondition(card, item, step))
                return;
            // What was solved has left its traces in the record.
            _customizeService.TryGetItemSaveData(item.RuntimeID, out state);
            state.currUnlockStep++;
            _customizeService.SetItemSaveData(item.RuntimeID, state);
        }
        if (TryUnlockIfConditionDone(item, state))
            Select(card, item, Effect.Unlock);
        else
            Keep(card);
    }

    /// <summary>
    /// Returns true only if the condition is met and, where it has a price, the price has been
    /// taken. Only a condition that is also a solver can be brought about by the tap itself; the
    /// others are refused until they are met.
    /// </summary>
    private async Task<bool> TrySolveCondition(CustomizeUIItem card, IItemData item, ICondition condition)
    {
        if (!condition.IsMet(item, _diContainer))
        {
            if (condition is not IConditionSolver solver)
            {
                Refuse(card);
                if (condition is CurrencyCondition)
                    PopupsService.ShowAutoNotification("Not enough coins yet.", 1.5f);
                return false;
            }
            _clickOnItemProcess = true;
            try
            {
                if (!await solver.Solve(_dataAsset, item, _diContainer))
                    return false;
            }
            catch (Exception e)
            {
                // After an exception the condition is still judged by IsMet below, just as after a
                // solver that returned true.
                Log.Error($"{condition.GetType().Name} could not be solved.", e);
            }
            finally
            {
                // Released on every way out, the early return included; otherwise no card would
                // react again.
                _clickOnItemProcess = false;
            }
            // A solver may succeed and yet leave more to do. Its partial progress is saved and
            // shown, but the step does not count yet.
            if (!condition.IsMet(item, _diContainer))
            {
                Keep(card);
                return false;
            }
        }
        // Paying comes last, after the condition is known to be met, so nothing is taken for a
        // step that fails earlier. Conditions without a price pass.
        return condition is not IConsumable price || price.Consume(item, _diContainer);
    }

    private bool TryUnlockIfConditionDone(IItemData item, CustomizeService.ItemSaveData state)
    {
        // Steps count from zero, so the step equals the number of conditions once the last is
        // done.
        if (state.currUnlockStep < item.Conditions.Count)
            return false;
        _customizeService.SetItemSaveData(item.RuntimeID, state with { isUnlocked = true });
        return true;
    }

    private void Select(CustomizeUIItem card, IItemData item, Effect sound)
    {
        // Selecting comes before Keep, so the new choice is part of what gets saved.
        _customizeService.TrySelectItem(item, OnItemStateChanged);
        Loop.TryGet<GameSounds>()?.Play(sound);
        card.Transform.PunchScale();
        Keep(card);
    }

    /// <summary>What was paid and what it has brought are written together.</summary>
    private void Keep(CustomizeUIItem card)
    {
        _diContainer.TryResolve<SavesService>()?.SaveCachedData();
        card.Refresh();
    }

    private void Refuse(CustomizeUIItem card)
    {
        Loop.TryGet<GameSounds>()?.Play(Effect.Refuse);
        card.Transform.ShakeScale(0.3f, 0.08f);
    }
}

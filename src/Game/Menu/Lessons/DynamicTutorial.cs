/*
 * Keeps two counters in Preferences, both raised at each start; a merge sets one back to 0, a
 * purchase the other. IsMergingForgotten reads the merge counter without needing an instance.
 * Construct has to run before the start, which subscribes to the shop.
 */
using Engine.Scenes;
using Engine.Storage;
using Game.Merge;
using Game.Profile.Saves;
using Game.Shell.Phases;
using Game.Shell.Tutorials;

namespace Game.Menu.Lessons;

/// <summary>Counts the visits to the menu in which nothing was merged or bought: who gets along needs fewer hints.</summary>
public sealed class DynamicTutorial : Component
{
    private const string WithoutPurchases = "VisitsWithoutPurchases";
    private const string WithoutMerge = "VisitsWithoutMerge";

    private IPartsShopService? _shop;
    private SavesServiceV2 _saves = null!;
    private PhaseEnteringGetter _phases = null!;

    public void Construct(IPartsShopService shop, SavesServiceV2 saves, PhaseEnteringGetter phases) =>
        (_shop, _saves, _phases) = (shop, saves, phases);

    /// <summary>The player doesn't seem to know how to merge.</summary>
    public static bool IsMergingForgotten(GameLoop loop) => loop.Get<Preferences>().GetInt(WithoutMerge) > 2;

    protected override void WhenStarted()
    {
        Preferences counters = Loop.Get<Preferences>();
        // Raised on arrival, so the present visit counts until something clears it: after three
        // starts without a merge the value is 3, and IsMergingForgotten turns true.
        counters.SetInt(WithoutPurchases, counters.GetInt(WithoutPurchases) + 1);
        counters.SetInt(WithoutMerge, counters.GetInt(WithoutMerge) + 1);
        Gloomhold.Services.OnMergeItemsMerged += OnMergeItems;
        _shop!.OnSuccessfulPurchase += OnPurchasesItem;
    }

    protected override void WhenDestroyed()
    {
        Gloomhold.Services.OnMergeItemsMerged -= OnMergeItems;
        // The shop is null if this is destroyed before Construct was called.
        _shop?.OnSuccessfulPurchase -= OnPurchasesItem;
    }

    private void OnMergeItems() => Loop.Get<Preferences>().SetInt(WithoutMerge, 0);

    private void OnPurchasesItem(PurchasedPartInfo bought)
    {
        Loop.Get<Preferences>().SetInt(WithoutPurchases, 0);
        // Notes at which menu visit the last purchase fell, in the save kept for
        // UI_EquipPartToEmptySlot.
        _saves.GetDataOrDefault<UI_EquipPartToEmptySlot_Save>().lastBuyAtMenuEnterCount =
            _phases.GetPhaseEnterCount<MainMenuOneHeroGridsData>();
    }
}

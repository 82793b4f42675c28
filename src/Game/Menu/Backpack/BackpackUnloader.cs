/*
 * Takes the currency content out of DataPhaseMediator and sends it to the menu's overlay as
 * BackpackItemData, one message for each flight. Packs that are empty or have no tab are passed
 * over.
 */
using Engine.Interface;
using Game.Kinds;
using Game.Merge;
using Game.Profile.Records;
using Game.Profile.Saves;
using Toolkit.Windows;

namespace Game.Menu.Backpack;

/// <summary>Shows what the last battle has brought, once. It is the player's already.</summary>
public sealed class BackpackUnloader(CurrenciesService currenciesService, ItemComplectsService itemComplectsService)
{
    /// <summary>Of one kind. More tokens than that fly in bundles.</summary>
    private const int MostFlights = 20;

    public void UnloadBackpack()
    {
        DataPhaseMediator mediator = DataPhaseMediator.Instance;
        BackpackContent? content = mediator.bag_content_transported;
        // Cleared before anything is sent, so a second call finds nothing to show.
        mediator.bag_content_transported = null;
        foreach (CurrencyPack pack in content?.CurrencyContent ?? [])
            if (pack.amount > 0 && itemComplectsService.TryGetTab(pack.type, out Rect? tab))
                Unload(pack, tab);
    }

    private void Unload(CurrencyPack pack, Rect tab)
    {
        // Rounded up, so 0.4 still makes one flight, and capped before the cast to int.
        int left = (int)Math.Min(Math.Ceiling(pack.amount), int.MaxValue);
        for (int flights = Math.Min(left, MostFlights); flights > 0; flights--)
        {
            // Later flights take up the remainder: 45 tokens make 15 bundles of 2, then 5 of 3.
            int bundle = left / flights;
            left -= bundle;
            UIEvents.SendData(MainMenu.DefaultOverlay, new BackpackItemData(currenciesService.GetIcon(pack.type), -bundle, tab));
        }
    }
}

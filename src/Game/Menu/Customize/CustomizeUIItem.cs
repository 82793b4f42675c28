/*
 * Fills an item's card and picks the event that sets its look. SetData stores the item and a
 * getter for its saved state, then Refresh updates the picture, asks for the state anew and raises
 * the selector that Choose returns. Clicks are only passed on, with the card as argument, to
 * whoever listens to OnClick.
 */
using System.Globalization;
using Engine.Composition;
using Engine.Diagnostics;
using Engine.Drawing;
using Engine.Interface;
using Engine.Scenes;
using Game.Hero.Roster;
using Game.Kinds;
using Toolkit.LocalEvents;
using Toolkit.Texts;

namespace Game.Menu.Customize;

/// <summary>An item's card. Its events switch the card's look.</summary>
public sealed class CustomizeUIItem : Component
{
    private Func<long, CustomizeService.ItemSaveData?>? _getItemSave;

    public event Action<CustomizeUIItem>? OnClick;

    public Image[] ItemSprites { get; set; } = [];
    public Label[] ItemNameFields { get; set; } = [];
    public Button Button { get; set; } = null!;
    public LESAggregator Aggregator { get; set; } = null!;

    /// <summary>What is still missing: presents, a floor, a price.</summary>
    public Label Missing { get; set; } = null!;

    public LESDoEventSelector? OnSelected { get; set; }
    public LESDoEventSelector? OnUnlock { get; set; }
    public LESDoEventSelector? OnAdsLock { get; set; }
    public LESDoEventSelector? OnLvlNumLock { get; set; }
    public LESDoEventSelector? OnPriceLock { get; set; }
    public LESDoEventSelector? OnDefaultLock { get; set; }

    public IItemData? Context { get; private set; }

    public void SetData(IItemData? item, Func<long, CustomizeService.ItemSaveData?> getter)
    {
        (Context, _getItemSave) = (item, getter);
        // Without an item the card keeps its former texts, picture and look.
        if (item is null)
            return;
        foreach (Label name in ItemNameFields)
            name.Text = item.Title;
        Refresh();
    }

    public void Refresh()
    {
        ShowPicture();
        // Without a saved state the look stays as it was, though the picture is already new.
        if (Context is not { } item || _getItemSave?.Invoke(item.RuntimeID) is not { } state)
            return;
        Choose(item.GetCurrentCondition(state), state)?.DoEvent(Aggregator, oneCallPerFrame: false);
    }

    /// <summary>
    /// Button has to be set by now; BuildCard does so while it adds the component.
    /// </summary>
    protected override void WhenCreated() => Button.Clicked.Add(() => OnClick?.Invoke(this));

    /// <summary>Without a skin each hero looks different, and another one may play by now.</summary>
    private void ShowPicture()
    {
        // Null at any link of this chain falls back to the item's icon.
        Surface? own = Context is BodySkinItemData { type: BodySkinType.None }
            ? Loop.TryGet<Container>()?.TryResolve<HeroesService>()?.GetOwnBodySprite()
            : null;
        if ((own ?? Context?.Icon) is { } picture)
            foreach (Image image in ItemSprites)
                image.Surface = picture;
    }

    private LESDoEventSelector? Choose(ICondition? step, in CustomizeService.ItemSaveData state)
    {
        // Comes first, since an unlocked item has no step left to show.
        if (state.isUnlocked)
            return state.isEnabled ? OnSelected : OnUnlock;
        switch (step)
        {
            case AdsWatchCountCondition presents:
                // With 5 asked for and 2 taken, the card says Click 3x.
                Missing.Text = string.Create(CultureInfo.InvariantCulture, $"Click {presents.Amount - state.adsWatchCount}x");
                return OnAdsLock;
            case LevelProgressCondition floors:
                Missing.Text = string.Create(
                    CultureInfo.InvariantCulture,
                    $"Win floor {floors.RequiredLevelCompletion.LastOrDefault()}"
                );
                return OnLvlNumLock;
            case CurrencyCondition price:
                // PriceNow is asked at each refresh, so the figure is as old as the last one.
                Missing.AppendAmount(price.PriceNow(Loop.TryGet<Container>()).amount).End();
                return OnPriceLock;
            // An unknown step is logged and then shown like no step at all, with the default lock.
            case not null:
                Log.Warning($"View for {step.GetType().Name} not implemented");
                break;
        }
        return OnDefaultLock;
    }
}

/*
 * Presents an unlockable hero in a window, as a fake hero dressed in his saved items. Construct
 * has to supply the services before the first HeroUnlockData arrives, since the listener
 * registered in OnCreated goes straight to Show. The window owns one shown hero at a time and
 * destroys him when another is shown or the window closes.
 */
using Engine.Interface;
using Game.Hero.Roster;
using Game.Kinds;
using Game.Profile.Records;
using Game.Shell.WorldWindows;

namespace Game.Hero;

/// <summary>A hero that the player can win now.</summary>
/// <param name="LookCloser">Leads to where that is done.</param>
public readonly record struct HeroUnlockData(HeroesType UnlockedHero, Action? LookCloser = null);

/// <summary>Lets a hero show itself who would like to join.</summary>
public sealed class HeroUnlockerWindow : WorldUIWindowBase
{
    private HeroesService _heroService = null!;
    private HeroBuilderService _heroBuilderService = null!;
    private PlayerHero? _unlockedHero;
    private Action? _lookCloser;

    public Label HeroName_tField { get; set; } = null!;
    public Button CloseBtn { get; set; } = null!;

    public void Construct(HeroesService heroService, HeroBuilderService heroBuilderService) =>
        (_heroService, _heroBuilderService) = (heroService, heroBuilderService);

    public override void OnCreated()
    {
        base.OnCreated();
        CloseBtn.Clicked.Add(() =>
        {
            CloseWindow();
            // Runs after closing, and still has its value then, because RemoveHero clears the hero
            // but not this action.
            _lookCloser?.Invoke();
        });
        RegisterDataListener<HeroUnlockData>(data => Show(data.UnlockedHero, data.LookCloser));
    }

    public override void OnClosed()
    {
        base.OnClosed();
        RemoveHero();
    }

    private void Show(HeroesType type, Action? lookCloser)
    {
        // Without full data for the hero it returns before touching anything, so whatever was
        // shown stays.
        if (!_heroService.TryGetFullHeroData(type, out HeroAsset? asset, out HeroData? data))
            return;
        RemoveHero();
        _lookCloser = lookCloser;
        // Under another head nobody would know him again. In older records some bring one along.
        _unlockedHero = _heroBuilderService
            .CreateFakeHero(type, data.EquipedItems.Where(item => item.type.ToSlotType() != PlayerItemType.Head))
            .Value;
        SetContent(_unlockedHero);
        _unlockedHero.Animator?.SetBool("celebrate", true);
        HeroName_tField.Text = asset.Data.info.heroName;
        // Marked only here, at the end, so a hero whose data was missing isn't counted as
        // announced.
        _heroService.SetHeroUnlockAsAnnounced(type);
    }

    private void RemoveHero()
    {
        // Null before the first hero and after each removal, so calling this again does nothing.
        if (_unlockedHero is not null)
            DestroyContentItem(_unlockedHero);
        _unlockedHero = null;
    }
}

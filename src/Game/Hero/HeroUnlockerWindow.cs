using Engine.Interface;
using Game.Hero.Roster;
using Game.Kinds;
using Game.Profile.Records;
using Game.Shell.WorldWindows;

namespace Game.Hero;

/// <summary>A hero that the player has just won.</summary>
public readonly record struct HeroUnlockData(HeroesType UnlockedHero);

/// <summary>Lets a new hero show itself.</summary>
public sealed class HeroUnlockerWindow : WorldUIWindowBase
{
    private HeroesService _heroService = null!;
    private HeroBuilderService _heroBuilderService = null!;
    private PlayerHero? _unlockedHero;

    public Label HeroName_tField { get; set; } = null!;
    public Button CloseBtn { get; set; } = null!;

    public void Construct(HeroesService heroService, HeroBuilderService heroBuilderService) =>
        (_heroService, _heroBuilderService) = (heroService, heroBuilderService);

    public override void OnCreated()
    {
        base.OnCreated();
        CloseBtn.Clicked.Add(CloseWindow);
        RegisterDataListener<HeroUnlockData>(data => Show(data.UnlockedHero));
    }

    public override void OnClosed()
    {
        base.OnClosed();
        RemoveHero();
    }

    private void Show(HeroesType type)
    {
        if (!_heroService.TryGetFullHeroData(type, out HeroAsset? asset, out HeroData? data))
            return;
        RemoveHero();
        _unlockedHero = _heroBuilderService.CreateFakeHero(type, data.EquipedItems).Value;
        SetContent(_unlockedHero);
        _unlockedHero.Animator?.SetBool("celebrate", true);
        HeroName_tField.Text = asset.Data.info.heroName;
        _heroService.SetHeroUnlockAsAnnounced(type);
    }

    private void RemoveHero()
    {
        if (_unlockedHero is not null)
            DestroyContentItem(_unlockedHero);
        _unlockedHero = null;
    }
}

using Engine.Scenes;
using Engine.Sculpting;
using Game.Hero;
using Game.Hero.Assembly;
using Game.Hero.Catalogue;
using Game.Hero.Roster;
using Game.Merge.Board;

namespace Game.Menu.Station;

/// <summary>The hero on the menu's stage. It is the active one, and wears what lies in the slots.</summary>
public sealed class StageHero : Component
{
    private HeroesService _heroes = null!;
    private IBodyPartsDB _parts = null!;
    private PlayerHero _hero = null!;
    private HeroesType _shown = HeroesType.None;

    public PlayerItemsManager Slots { get; set; } = null!;

    public void Construct(HeroesService heroes, IBodyPartsDB parts) => (_heroes, _parts) = (heroes, parts);

    protected override void WhenStarted()
    {
        _hero = Object.Get<PlayerHero>() ?? Object.Add<PlayerHero>();
        _hero.Init(_parts);
        Slots.Equipped += PutOn;
        Slots.Unequipped += TakeOff;
        FollowActiveHero();
    }

    protected override void EveryFrame() => FollowActiveHero();

    protected override void WhenDestroyed()
    {
        Slots.Equipped -= PutOn;
        Slots.Unequipped -= TakeOff;
    }

    private void FollowActiveHero()
    {
        if (
            _heroes.ActiveHeroType == _shown
            || !_heroes.HeroesCollection.TryGetHeroData(_heroes.ActiveHeroType, out HeroAsset? asset)
        )
            return;
        _shown = _heroes.ActiveHeroType;
        _hero.SetSkin(MainHeroProvider.TemplateOf(asset.Data.Name, [.. asset.Data.Limbs.Select(limb => new ModelKey(limb))]), 1);
        foreach (PlayerItemCell slot in Slots.ItemCells)
            if (slot.Item is { } item)
                PutOn(item.Type, item.Level);
    }

    private void PutOn(PartType part, int level) => _hero.SetBodyPart(part, level, showFx: true);

    private void TakeOff(PartType part) => _hero.SwitchDefault(part);
}

using Engine.Drawing;
using Engine.Scenes;
using Game.Hero;
using Game.Hero.Catalogue;
using Game.Hero.Roster;
using Game.Hero.Styles;
using Game.Kinds;
using Game.Menu.Backdrop;
using Game.Merge.Board;
using Toolkit.Windows;

namespace Game.Menu.Station;

/// <summary>The hero on the menu's stage. It is the active one, and wears what lies in the slots.</summary>
public sealed class StageHero : Component
{
    private const float Greeting = 1.5f;

    private HeroesService _heroes = null!;
    private IBodyPartsDB _parts = null!;
    private HeroCostume _costume = null!;
    private PlayerHero _hero = null!;
    private HeroBuilder _builder = null!;
    private HeroesType _shown = HeroesType.None;

    /// <summary>Until then whoever has just come shows his own face, before the gear covers it; 0 once he wears it.</summary>
    private double _greetsUntil;

    /// <summary>What the board on show would bring, if its style is still closed.</summary>
    private BodyItemData[]? _closedStyle;

    /// <summary>The parts of a closed style that it models, in place of its own.</summary>
    private BodyItemData[]? _preview;

    public PlayerItemsManager Slots { get; set; } = null!;
    public MergeController Board { get; set; } = null!;

    /// <summary>May look different behind another hero.</summary>
    public ParallaxBGCtrl? Background { get; set; }

    public void Construct(HeroesService heroes, IBodyPartsDB parts, HeroCostume costume, HeroBuilderService heroBuilder)
    {
        (_heroes, _parts, _costume, _builder) = (heroes, parts, costume, new HeroBuilder(heroBuilder, _hero));
        _costume.Changed += ChangeCostume;
    }

    protected override void WhenCreated()
    {
        _hero = Object.Get<PlayerHero>() ?? Object.Add<PlayerHero>();
        Board.Hero = _hero;
        Slots.Equipped += PutOn;
        Slots.Unequipped += TakeOff;
        Board.StyleShown += FollowStyle;
    }

    protected override void WhenStarted()
    {
        _hero.Init(_parts);
        FollowActiveHero();
    }

    protected override void EveryFrame()
    {
        FollowActiveHero();
        ModelClosedStyle();
        if (!IsGreeting || Clock.Now < _greetsUntil)
            return;
        _greetsUntil = 0;
        Dress();
    }

    protected override void WhenDestroyed()
    {
        Slots.Equipped -= PutOn;
        Slots.Unequipped -= TakeOff;
        Board.StyleShown -= FollowStyle;
        _costume?.Changed -= ChangeCostume;
    }

    private bool IsGreeting => _greetsUntil > 0;

    private void FollowActiveHero()
    {
        if (_heroes.ActiveHeroType == _shown)
            return;
        if (_shown != HeroesType.None)
            _greetsUntil = Clock.Now + Greeting;
        _shown = _heroes.ActiveHeroType;
        Background?.RefereshView();
        _builder.SetSkin(_shown);
        Dress();
    }

    private void FollowStyle(ItemComplect style, bool isOpen)
    {
        _closedStyle = isOpen ? null : style.previewDummyParts;
        ModelClosedStyle();
    }

    /// <summary>At the board only: behind the other tabs, and where he tries skins on, he stands as he is.</summary>
    private void ModelClosedStyle()
    {
        bool isAtBoard = Board.IsActive && !UIEvents.IsWindowOpen(MainMenu.TorsoSelection);
        BodyItemData[]? before = _preview;
        _preview = isAtBoard ? _closedStyle : null;
        if (_preview != before)
            Dress();
    }

    private void Dress()
    {
        if (_shown == HeroesType.None)
            return;
        _builder.UnequipAll().SetMaterial(_preview is null ? new ModelLook() : _heroes.HeroPreviewMaterial);
        foreach (PlayerItemCell slot in Slots.ItemCells)
            if (slot.Item is { } item && !IsGreeting)
                _hero.SetBodyPart(item.Type, item.Level, showFx: _preview is null);
        // Where the closed style has nothing to show, the hero keeps what it wears.
        foreach (BodyItemData part in _preview ?? [])
            _hero.SetBodyPart(part.type, part.level, showFx: true);
        ChangeCostume();
    }

    private void ChangeCostume() => _costume.PutOn(_hero.BodyConstructor);

    private void PutOn(PartType part, int level)
    {
        if (_shown != HeroesType.None && _preview is null && !IsGreeting)
            _hero.SetBodyPart(part, level, showFx: true);
    }

    private void TakeOff(PartType part)
    {
        if (_shown != HeroesType.None && _preview is null)
            _builder.Unequip(part);
    }
}

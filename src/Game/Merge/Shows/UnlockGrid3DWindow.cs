/*
 * Presents a newly opened style with a dressed-up hero. The GridUnlockData arrives before the
 * window opens and is kept in _windowData; OnOpening looks up the style, writes its name and
 * strength and builds the hero, EveryFrame fits him to the window's shape, and OnClosed clears him
 * away and announces StyleCelebrated. Construct must have run before that, since nearly all of its
 * services are used unchecked.
 */
using System.Numerics;
using Engine.Diagnostics;
using Engine.Interface;
using Engine.Motion;
using Engine.Scenes;
using Game.Hero;
using Game.Hero.Catalogue;
using Game.Hero.Roster;
using Game.Hero.Styles;
using Game.Looks;
using Game.Merge.Board;
using Game.Shell.WorldWindows;
using Toolkit.Events;

namespace Game.Merge.Shows;

/// <summary>Celebrates a style whose tokens are together: its board is open, and the hero shows what it has in store.</summary>
public sealed class UnlockGrid3DWindow : WorldUIWindowBase
{
    private const float Size = 0.95f;
    private const float GrowTime = 0.6f;

    /// <summary>In a tall window he leaps between the words and the button, with whatever his new parts put on his head.</summary>
    private const float SizeBelowWords = 0.8f;

    private static readonly Vector3 s_place = new(0, -0.35f, 0);
    private static readonly Vector3 s_placeBelowWords = new(0, -0.7f, 0);

    private HeroBuilderService _heroes = null!;
    private HeroesService _roster = null!;
    private IBodyPartsDB _parts = null!;
    private ItemComplectsDataAsset _itemComplectsData = null!;
    private HeroCostume? _costume;
    private GridUnlockData? _windowData;

    public Label ItemNameText { get; set; } = null!;
    public Label StrengthText { get; set; } = null!;
    public Button CloseWindowButton { get; set; } = null!;

    /// <summary>
    /// OnOpening reads _windowData straight away, so the data has to come first.
    /// </summary>
    public override bool IsRecieveDataBeforeOpen => true;

    public void Construct(
        ItemComplectsDataAsset itemComplectsData,
        HeroBuilderService heroes,
        HeroesService roster,
        IBodyPartsDB parts,
        HeroCostume? costume = null
    ) => (_itemComplectsData, _heroes, _roster, _parts, _costume) = (itemComplectsData, heroes, roster, parts, costume);

    public override void OnCreated()
    {
        base.OnCreated();
        CloseWindowButton.Clicked.Add(CloseWindow);
        RegisterDataListener<GridUnlockData>(data => _windowData = data);
    }

    public override void OnOpening()
    {
        if (_windowData is not { } data)
        {
            Log.Error("[UnlockGrid3DWindow] - No window data passed.");
            CloseWindow();
            return;
        }
        if (!_itemComplectsData.TryGetComplect(data.gridType, out ItemComplect style))
        {
            Log.Error($"[UnlockGrid3DWindow] - No item complect type data found for grid type: {data.gridType}");
            CloseWindow();
            return;
        }
        // Only called once both lookups have succeeded; the failing paths log, close and build no
        // content.
        base.OnOpening();
        ItemNameText.Text = style.visualInfo.name;
        TellStrength(style);
        // A figure for show only: the player's active hero type, wearing the style's preview parts
        // instead of his own.
        PlayerHero hero = _heroes.CreateFakeHero(_roster.ActiveHeroType).Value;
        foreach (Hero.Styles.BodyItemData part in style.previewDummyParts)
            hero.SetBodyPart(part.type, part.level);
        // Put on after the parts, as it works on the body they have just changed.
        _costume?.PutOn(hero.BodyConstructor);
        // Starts at nothing and grows to 1. The size he ends up with comes from the anchor, which
        // EveryFrame sets to 0.95 or 0.8.
        SetContent(hero, new PrefabInfo { localScale = Vector3.Zero });
        hero.Transform.ScaleTo(1, GrowTime).With(Ease.OutBack);
        hero.Animator?.SetBool("celebrate", true);
    }

    public override void OnClosed()
    {
        base.OnClosed();
        DestroyAllContentItems();
        if (_windowData is { } seen)
            EventAggregator.Invoke(new StyleCelebrated(seen.gridType));
        // Cleared after the event, so that one set of data is announced once and a later opening
        // can't show an old style.
        _windowData = null;
    }

    /// <summary>The game's window may take another shape meanwhile.</summary>
    protected override void EveryFrame()
    {
        (Vector3 place, float size) = Stage.Of(Loop).IsWide ? (s_place, Size) : (s_placeBelowWords, SizeBelowWords);
        WorldContainer?.ContentAnchor.SetLocal(place, Quaternion.Identity, new Vector3(size));
    }

    /// <summary>Beside the best that could be bought until now.</summary>
    private void TellStrength(ItemComplect style)
    {
        // The highest damage among the other open styles. The new style is left out, as it would
        // otherwise be compared with itself if it already counts as open. DefaultIfEmpty is needed
        // because Max throws on an empty sequence, as when no other style is open.
        int before = _itemComplectsData
            .GetAllTypes()
            .Where(type => type != style.type && _roster.IsStyleOpen(type))
            .Select(type => _itemComplectsData.TryGetComplect(type, out ItemComplect other) ? DamageOf(other) : 0)
            .DefaultIfEmpty(0)
            .Max();
        int now = DamageOf(style);
        // With 40 before and 120 now it says "3x"; the ratio is rounded to a whole number. Testing
        // for before > 0 first also keeps the division from zero. When the new parts aren't
        // stronger the line stays empty.
        StrengthText.Text = before > 0 && now > before ? $"Their parts are {MathF.Round((float)now / before)}x stronger!" : "";
    }

    /// <summary>
    /// The first part at level 0 stands for the whole style, so a style must list at least one
    /// part. A part that isn't in the catalogue counts as 0.
    /// </summary>
    private int DamageOf(in ItemComplect style) =>
        _parts.TryGetItem(style.parts[0].type, 0, out ItemData part) ? part.AdditionalDamageValue : 0;
}

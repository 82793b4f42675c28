using System.Numerics;
using Engine.Drawing;
using Engine.Interface;
using Engine.Scenes;
using Engine.Sculpting;
using Game.Hero.Catalogue;
using Game.Hero.Roster;
using Game.Hero.Styles;
using Game.Kinds;
using Game.Looks;
using Game.Modes.Floors.Rewards;
using StraelUtils;
using Toolkit.Texts;
using Toolkit.Utils;

namespace Game.Modes.Floors.Results;

/// <summary>Lays everything that a run has brought out in rows of cards.</summary>
public sealed class RewardList : Component
{
    /// <summary>The window has opened by then.</summary>
    private const float LeastDelay = 0.5f;
    private const int CardsInRow = 4;

    /// <summary>So many rows fit between the hero's feet and the button.</summary>
    private const float FullSizeRows = 1.7f;
    private const float LargestCard = 1.3f;

    /// <summary>So much of that height is left below the words about a friend on its way.</summary>
    private const float BelowFriend = 0.88f;
    private static readonly Vector2 s_step = new(234, 236);

    private PartItemToInfoDB _parts = null!;
    private HeroesCollectionData _heroes = null!;
    private IReadOnlyList<IInformer> _informers = [];
    private float _delay;
    private int _order;

    public Template RewardItem { get; set; } = null!;

    /// <summary>None: like any other card.</summary>
    public Template? RewardShardItem { get; set; }
    public Template? RewardStreakItem { get; set; }

    // Cards without a border of their own have the one of their kind, and without that the default one.
    public PanelLook DefaultBorder { get; set; } = Style.Board;

    /// <summary>None: that of the part's style.</summary>
    public PanelLook? BorderBodyPart { get; set; }
    public PanelLook? DefaultCurrencyBorder { get; set; }
    public GenericBorder<CurrencyType>[] CurrencyBorders { get; set; } = [];
    public PanelLook? DefaultShardsBorder { get; set; }
    public GenericBorder<HeroesType>[] ShardsBorders { get; set; } = [];
    public PanelLook? BorderStreak { get; set; }

    public readonly record struct GenericBorder<T>(T Type, PanelLook Border);

    public void Construct(PartItemToInfoDB parts, HeroesCollectionData heroes) => (_parts, _heroes) = (parts, heroes);

    /// <param name="delay">Seconds until the first card.</param>
    /// <param name="informers">The cards wait for those that are open.</param>
    public void Show(FloorDoneData done, float delay, IReadOnlyList<IInformer> informers)
    {
        Clear();
        (_delay, _informers) = (MathF.Max(delay, LeastDelay), informers);
        foreach ((PartType part, int count) in done.BattlePartsDropList)
            Add(RewardItem, _parts.GetIcon(part, 0) ?? Icons.Star, BorderBodyPart ?? StyleCards.Of(part.ToComplectType()), count);
        foreach (CurrencyPack pack in done.RewardCurrencyPack)
            Add(
                RewardItem,
                Picture(pack.type),
                FindBorder(CurrencyBorders, pack.type, DefaultCurrencyBorder),
                Without(pack.amount, StreakShare(done, pack.type))
            );
        if (done.StreakReward.amount > 0)
            Add(
                RewardStreakItem ?? RewardItem,
                Picture(done.StreakReward.type),
                BorderStreak ?? DefaultBorder,
                done.StreakReward.amount
            );
        foreach (HeroShardPack shards in done.RewardShardPacks)
            Add(
                RewardShardItem ?? RewardItem,
                Portrait(shards.type),
                FindBorder(ShardsBorders, shards.type, DefaultShardsBorder),
                shards.amount
            );
        LayOut(done.IsPetOnItsWay ? BelowFriend : 1);
    }

    public void Clear()
    {
        Utilities.ClearContainer(Object);
        _order = 0;
    }

    /// <summary>It has a card of its own.</summary>
    private static double StreakShare(FloorDoneData done, CurrencyType type) =>
        done.StreakReward.type == type ? done.StreakReward.amount : 0;

    /// <summary>What is left of a sum, so that the cards add up to it as they are read: cut short, they would lack up to one.</summary>
    public static double Without(double sum, double part)
    {
        double rest = sum - part;
        double whole = WholeOf(sum);
        return whole == WholeOf(part) && whole == WholeOf(rest)
            ? (Math.Floor(sum / whole) - Math.Floor(part / whole)) * whole
            : rest;
    }

    /// <summary>The smallest step that can be read.</summary>
    private static double WholeOf(double amount)
    {
        if (amount < 10_000)
            return 1;
        MathfEx.GetShortNumber(amount, out int thousands);
        double unit = Math.Pow(1_000, thousands);
        return RichTextEx.FormatOf(amount) == ShortNumFormat.OneDecimal ? unit / 10 : unit;
    }

    private Surface Picture(CurrencyType type) => PartPictures.Of(Loop).Get(type.Model());

    private Surface Portrait(HeroesType type) => _heroes.FaceOf(type) ?? Icons.Star;

    private PanelLook FindBorder<T>(GenericBorder<T>[] borders, T type, PanelLook? ofKind)
    {
        foreach (GenericBorder<T> border in borders)
            if (EqualityComparer<T>.Default.Equals(border.Type, type))
                return border.Border;
        return ofKind ?? DefaultBorder;
    }

    private void Add(Template template, Surface icon, PanelLook border, double amount) =>
        template.AddTo(Object).Require<RewardItem>().UpdateData(icon, border, amount, _delay, _order++, _informers);

    /// <summary>Each row stands in the middle, the last one too. Few cards are shown larger, many smaller.</summary>
    private void LayOut(float room)
    {
        int count = Object.Children.Count;
        int rows = (count + CardsInRow - 1) / CardsInRow;
        for (int i = 0; i < count; i++)
        {
            int row = i / CardsInRow;
            int inRow = Math.Min(count - row * CardsInRow, CardsInRow);
            Vector2 place = new(i % CardsInRow - (inRow - 1) / 2f, (rows - 1) / 2f - row - (1 - room));
            place *= s_step;
            Object.Children[i].Require<Rect>().At(place.X, place.Y);
        }
        float size = rows > 1 ? FullSizeRows * room / rows : Math.Min(LargestCard, (float)CardsInRow / Math.Max(count, 1));
        Transform.LocalScale = new Vector3(size);
    }
}

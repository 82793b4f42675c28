using System.Numerics;
using Engine.Drawing;
using Engine.Interface;
using Engine.Scenes;
using Engine.Sculpting;
using Game.Hero;
using Game.Hero.Roster;
using Game.Looks;
using Game.Merge;
using Game.Merge.Infos;
using Game.Modes.Floors.Rewards;

namespace Game.Modes.Floors.Results;

/// <summary>Lays everything that a run has brought out in rows of cards.</summary>
public sealed class RewardList : Component
{
    private const float DelayScreen = 0.5f;
    private const int CardsInRow = 4;

    private const int FullSizeRows = 2;
    private const float LargestCard = 1.3f;
    private static readonly Vector2 s_step = new(234, 236);

    private PartItemToInfoDB _parts = null!;
    private HeroesCollectionData _heroes = null!;
    private int _order;

    public Template Item { get; set; } = null!;
    public PanelLook CurrencyBorder { get; set; } = Style.Board;
    public PanelLook TokenBorder { get; set; } = Style.Board;
    public PanelLook StreakBorder { get; set; } = Style.Board;

    public void Construct(PartItemToInfoDB parts, HeroesCollectionData heroes) => (_parts, _heroes) = (parts, heroes);

    public void Show(FloorDoneData done)
    {
        Clear();
        foreach ((PartType part, int count) in done.BattlePartsDropList)
            Add(_parts.GetIcon(part, 0) ?? Icons.Star, StyleCards.Of(part.ToComplectType()), count);
        foreach (CurrencyPack pack in done.RewardCurrencyPack)
            Add(
                Picture(pack.type),
                pack.type.IsToken() ? TokenBorder : CurrencyBorder,
                pack.amount - StreakShare(done, pack.type)
            );
        if (done.StreakReward.amount > 0)
            Add(Picture(done.StreakReward.type), StreakBorder, done.StreakReward.amount);
        foreach (HeroShardPack shards in done.RewardShardPacks)
            Add(Portrait(shards.type), StyleCards.Of(ItemComplectType.Secret), shards.amount);
        LayOut();
    }

    public void Clear()
    {
        while (Object.Children.Count > 0)
            Object.Children[0].DestroyNow();
        _order = 0;
    }

    /// <summary>It has a card of its own.</summary>
    private static double StreakShare(FloorDoneData done, CurrencyType type) =>
        done.StreakReward.type == type ? done.StreakReward.amount : 0;

    private Surface Picture(CurrencyType type) => PartPictures.Of(Loop).Get(type.Model());

    private Surface Portrait(HeroesType type) =>
        (_heroes.TryGetHeroData(type, out HeroAsset? hero) ? hero.Data.shardsSprite?.SlotIcon : null) ?? Icons.Star;

    private void Add(Surface icon, PanelLook border, double amount) =>
        Item.AddTo(Object).Require<RewardItem>().UpdateData(icon, border, amount, DelayScreen, _order++);

    /// <summary>Each row stands in the middle, the last one too. Few cards are shown larger, many smaller.</summary>
    private void LayOut()
    {
        int count = Object.Children.Count;
        int rows = (count + CardsInRow - 1) / CardsInRow;
        for (int i = 0; i < count; i++)
        {
            int row = i / CardsInRow;
            int inRow = Math.Min(count - row * CardsInRow, CardsInRow);
            Vector2 place = new(i % CardsInRow - (inRow - 1) / 2f, (rows - 1) / 2f - row);
            place *= s_step;
            Object.Children[i].Require<Rect>().At(place.X, place.Y);
        }
        float size = rows > 1 ? (float)FullSizeRows / rows : Math.Min(LargestCard, (float)CardsInRow / Math.Max(count, 1));
        Transform.LocalScale = new Vector3(size);
    }
}

/*
 * Listens to what happens at the table and answers with effects. Sales, paid purchases and
 * CoinsEarned messages all end in ShowCoins, which sends a burst of coins and a floating number to
 * the main merge window. Merges and opened parts end in Burst, which plays sparks and a ring at
 * the cell. Counter, Shop and Reveal have to be set before WhenCreated, which subscribes to them.
 * Merges are heard only while the component is enabled.
 */
using System.Numerics;
using Engine.Drawing;
using Engine.Interface;
using Engine.Motion;
using Engine.Scenes;
using Engine.Sculpting;
using Game.Kinds;
using Game.Looks;
using Game.Merge.Board;
using Game.Merge.Purchase;
using Game.Shell.Effects;
using Game.Shell.WorldWindows;
using Toolkit.Animations;
using Toolkit.Animations.Extentions;
using Toolkit.Events;
using Toolkit.Windows;

namespace Game.Merge.Table;

/// <summary>Coins were paid for something over the table, and are to be seen on their way. The balance has them already.</summary>
/// <param name="Place">In shares of the stage, from its lower left corner.</param>
public readonly record struct CoinsEarned(Vector2 Place, CurrencyPack Amount);

/// <summary>What flies about on the merge table: a bought part hops from its button to its cell, and a merge throws sparks.</summary>
internal sealed class TableEffects : Component
{
    private const string MergeSparks = "Merge sparks";
    private const string MergeRing = "Merge ring";

    private static readonly Vector3 s_above = new(0, 0.7f, 0);

    private static readonly ParticleEffect s_sparks = new()
    {
        Duration = 0.7f,
        Burst = 18,
        Radius = 0.5f,
        Angle = 100,
        Speed = (3, 7.5f),
        Drag = 3,
        Gravity = 4,
        Size = (0.3f, 0.75f),
        Lifetime = (0.35f, 0.7f),
        Spin = (60, 240),
        Shape = BrushShape.Star,
        Glow = 0.5f,
        ColourOverLife = new((0, Colour.White), (0.3f, Colour.FromRgb(Palette.Sun)), (1, Colour.FromRgb(Palette.Orange, 0))),
    };

    /// <summary>
    /// A single particle that stays where it is and lives as long as the effect. It opens from a
    /// quarter of its size, 4.2 * 0.25 = 1.05, to the whole.
    /// </summary>
    private static readonly ParticleEffect s_ring = new()
    {
        Duration = 0.35f,
        Burst = 1,
        Speed = 0,
        Size = 4.2f,
        Lifetime = 0.35f,
        Shape = BrushShape.Ring,
        Glow = 0.4f,
        SizeOverLife = Curve.Smooth((0, 0.25f), (1, 1)),
        ColourOverLife = new((0, Colour.FromRgb(Palette.Cream)), (1, Colour.FromRgb(Palette.Sun, 0))),
    };

    /// <summary>
    /// Most of the climb comes early: 110 of the 170 units fall in the first 0.3 of the time, which
    /// is 0.27 seconds of the 0.9 set in MakeIncome.
    /// </summary>
    private static readonly Curve s_rise = Curve.Smooth((0, 60), (0.3f, 170), (1, 230));
    /// <summary>
    /// Runs over the same time as the rise: fully visible after about 0.11 seconds, and fading from
    /// 0.63 until it is gone at 0.9.
    /// </summary>
    private static readonly Curve s_fade = Curve.Smooth((0, 0), (0.12f, 1), (0.7f, 1), (1, 0));

    private IPartsShopService _shop = null!;
    private BodyItemVending _vending = null!;
    /// <summary>
    /// Both templates are built when first needed and then kept, so later payments use the same
    /// prototype.
    /// </summary>
    private Template? _coins;
    private Template? _income;

    /// <summary>Bought parts come from there, and sold ones leave there.</summary>
    public SalesArea Counter { get; set; } = null!;

    public MergePurchaseController Shop { get; set; } = null!;

    public NewPartsReveal Reveal { get; set; } = null!;

    /// <summary>The one that looks at the table.</summary>
    public Camera Camera { get; set; } = null!;

    /// <summary>
    /// Deliver uses the vending component that WhenCreated makes, so a purchase may be raised only
    /// after both have run.
    /// </summary>
    public void Construct(IPartsShopService shop)
    {
        _shop = shop;
        _shop.OnSuccessfulPurchase += Deliver;
    }

    protected override void WhenCreated()
    {
        _vending = Object.Add<BodyItemVending>(made => made.ItemSpawnPoint = Counter.Object);
        Counter.Sold += PayOut;
        Shop.Paid += PayOut;
        Reveal.Begun += BreakOpen;
        EventAggregator.AddListener<CoinsEarned>(this, earned => ShowCoins(earned.Place, earned.Amount));
        // The manager is shared and may still know the effects from an earlier table. Both are
        // registered in one call, so finding the sparks is enough to know that the ring is there.
        if (!FxManager.Instance.Keys.Contains(MergeSparks))
            FxManager.Instance.Activate([new FxData(MergeSparks, s_sparks, s_above), new FxData(MergeRing, s_ring, s_above)]);
    }

    protected override void WhenEnabled() => Gloomhold.Services.OnCreateNewItemAfterMerge += Celebrate;

    protected override void WhenDisabled() => Gloomhold.Services.OnCreateNewItemAfterMerge -= Celebrate;

    protected override void WhenDestroyed()
    {
        Counter.Sold -= PayOut;
        Shop.Paid -= PayOut;
        Reveal.Begun -= BreakOpen;
        // Construct may not have run, and then there is nothing to take back.
        _shop?.OnSuccessfulPurchase -= Deliver;
    }

    private void Deliver(PurchasedPartInfo bought) => _vending.PlayItemAnimtion(bought.cell);

    private void PayOut(CurrencyPack paid)
    {
        Vector3 pixel = Camera.ToScreen(Counter.Transform.Position);
        Vector2 place = Stage.Of(Loop).WindowToStage(new Vector2(pixel.X, pixel.Y));
        // Stage places are measured from the middle, while shares start at the lower left corner,
        // hence the added half. On a stage 1000 wide, a place at -250 gives -0.25 + 0.5 = 0.25.
        ShowCoins(place / Stage.Of(Loop).Size + new Vector2(0.5f), paid);
    }

    private void ShowCoins(Vector2 share, CurrencyPack paid)
    {
        _coins ??= new Template("Coins", MakeCoins);
        UIEvents.SendData(
            MainMenu.MainMerge,
            new ShowEffect(_coins.Prototype.Require<UITapEffect>(), share, ParticlesAttactorType.GameSoft)
        );
        ShowIncome(share, paid);
    }

    private void ShowIncome(Vector2 share, CurrencyPack earned)
    {
        _income ??= new Template("Income", MakeIncome);
        UIEvents.SendData(
            MainMenu.MainMerge,
            new ShowFloatingNumber(_income.Prototype.Require<UIFloatingText>(), share, earned.amount, showPlusBeforeText: true)
        );
    }

    private void MakeIncome(SceneObject root)
    {
        root.Add<Rect>().Sized(1, 1);
        Label number = root.AddLabel("", Style.Title with { Colour = Colour.FromRgb(Palette.Sun) }, 500, 100);
        number.Sprites = [PartPictures.Of(Loop).Get(CurrencyType.GameSoft.Model())];
        CanvasGroup group = number.Object.Add<CanvasGroup>();
        // Moves the label and not the root, so the climb starts from wherever the root has been
        // put.
        number.Object.Add<CoroutineAnimation>(rise =>
        {
            rise.DefaultDuration = 0.9f;
            rise.PositionCurves = new AnimateCurves(CurveY: s_rise);
            rise.ExtentionsList.Add(new CanvasGroupAnimation(group, s_fade));
        });
        root.Add<UIFloatingText>();
    }

    private void MakeCoins(SceneObject root)
    {
        root.Add<Rect>().Sized(1, 1);
        root.Add<UIParticle>(coins =>
        {
            (coins.Count, coins.Lifetime) = (7, (0.5f, 0.85f));
            coins.Picture = PartPictures.Of(Loop).Get(new ModelKey("coin"));
        });
        root.Add<UITapEffect>();
    }

    /// <summary>What stood for a locked part trembles ever more, until it bursts and the part is there.</summary>
    private void BreakOpen(Cell cell, float time)
    {
        SceneObject shell = cell.Object.AddChild("Shell");
        // The cell must already hold its item when the reveal begins, since the shape is chosen by
        // the item's type.
        LockedPartLook.AddShape(shell).Show(cell.Item!.Type);
        // Has to be linear: Tremble takes share * time for the seconds gone by, and any other ease
        // would make the shaking speed up or slow down.
        Loop.Get<Tweens>()
            .Value(0, 1, time, share => shell.Transform.LocalRotation = Tremble(share, time))
            .With(Ease.Linear)
            .For(shell)
            .WhenDone(() =>
            {
                shell.Destroy();
                Burst(cell);
            });
    }

    /// <summary>
    /// The swing grows with the share up to 16 degrees, so it is 8 halfway through. The beat
    /// depends on the seconds gone by, 55 radians in each or nearly nine swings, and so stays the
    /// same however long the reveal lasts.
    /// </summary>
    private static Quaternion Tremble(float share, float time) =>
        Angles.ToRotation(new Vector3(0, 16 * share * MathF.Sin(share * time * 55), 0));

    /// <summary>
    /// An item that lies in no cell has no place for sparks, and is passed over.
    /// </summary>
    private void Celebrate(BodyItem made)
    {
        if (made.Cell is { } cell)
            Burst(cell);
    }

    private static void Burst(ACell cell)
    {
        FxManager.Instance.ShowFx(MergeSparks, cell.Transform.Position);
        FxManager.Instance.ShowFx(MergeRing, cell.Transform.Position);
    }
}

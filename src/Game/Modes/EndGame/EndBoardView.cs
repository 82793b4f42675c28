/*
 * Runs the common result board for one kind of result, from the first count to the way out. A
 * derived view calls Begin first, since that clears the lines and hides the badge, and then adds
 * waves, finds or a badge. The claim button leads to Take, which books the reward and leaves,
 * after the coins have flown if there was a reward.
 */
using System.Numerics;
using Engine.Drawing;
using Engine.Interface;
using Engine.Motion;
using Engine.Scenes;
using Engine.Sculpting;
using Game.Hero.Catalogue;
using Game.Hero.Roster;
using Game.Kinds;
using Game.Looks;
using Game.Looks.Sounds;
using Game.Merge;
using Game.Profile.Records;
using StraelUtils;
using Toolkit.Texts;

namespace Game.Modes.EndGame;

/// <summary>A view on the common board. The reward was earned and saved before; the button only takes it.</summary>
public abstract class EndBoardView<T> : EndView<T>
{
    /// <summary>
    /// Also the delay of the badge, which so appears when the sum is complete.
    /// </summary>
    private const float CountTime = 1;

    /// <summary>As long as coins fly.</summary>
    private const float TransferTime = 1.1f;

    private CurrenciesService _currencies = null!;
    /// <summary>
    /// Only decides whether coins fly before leaving; Take passes no sum to the claim.
    /// </summary>
    private double _reward;

    public EndBoard Board { get; set; } = null!;

    /// <summary>
    /// True from the first press until the next Begin.
    /// </summary>
    protected bool IsTaken { get; private set; }

    public void Construct(CurrenciesService currencies) => _currencies = currencies;

    internal static Template Template<TView>(int lines)
        where TView : EndBoardView<T>, new() =>
        new(
            typeof(TView).Name,
            root =>
            {
                root.Add<Rect>().Stretch();
                EndBoard board = EndBoard.AddTo(root, lines);
                // Board has to be set here, because WhenCreated already uses it.
                root.Add<TView>(view => view.Board = board);
            }
        );

    protected override void WhenCreated()
    {
        Board.Claim.Clicked.Add(Take);
        Board.Coins.Picture = PartPictures.Of(Loop).Get(new ModelKey("coin"));
    }

    protected void Begin(string title, bool isWon, double reward)
    {
        (_reward, IsTaken) = (reward, false);
        Board.Title.Text = title;
        Board.Title.Tint = Colour.FromRgb(isWon ? Palette.Sun : Palette.Pink);
        Board.Title.Transform.LocalScale = new Vector3(0.3f);
        Board.Title.Transform.ScaleTo(1, 0.5f).With(Ease.OutBack).InRealTime();
        Board.Confetti.ActiveSelf = isWon;
        Board.Badge.ActiveSelf = false;
        foreach (Label line in Board.Lines)
            line.Text = "";
        // The parent is the row that holds both coin and number, so both go when there is no
        // reward.
        Board.Total.Object.Parent!.ActiveSelf = reward > 0;
        Count(reward, value => Board.Total.AppendAmount(Math.Floor(value)).End());
        Board.ClaimText.Text = reward > 0 ? "Claim" : "Continue";
        Board.Claim.Interactable = true;
    }

    /// <summary>The bar runs up to what was reached.</summary>
    protected void ShowWaves(int reached, int total) => Board.Waves.SetFillAmount(reached, total, useAnim: true);

    /// <summary>The coins make room for them.</summary>
    protected void ShowFound(Finds finds)
    {
        Utilities.ClearContainer(Board.Found);
        int count = finds.Parts.Length + finds.Shards.Length;
        Board.Found.ActiveSelf = count > 0;
        // The centres end up 360 apart, at -105 and 255. Half the widths, 230 and 110, make 340,
        // which leaves a gap of 20.
        Board.Total.Object.Parent!.Require<Rect>().At(count > 0 ? -105 : 0, 50);
        // All icons share 200 units: two are capped at 96 each, four get 50. The Max keeps an
        // empty list from dividing by zero.
        float size = Math.Min(96, 200f / Math.Max(count, 1));
        int place = 0;
        foreach (SurvivorUserData.CellItemSave part in finds.Parts)
            Add(PartInfosContent.Of(Loop).GetIcon(part.type, part.level));
        foreach (HeroShardPack shards in finds.Shards)
            Add(HeroesCollectionData.Of(Loop).FaceOf(shards.type))
                .AddLabel($"{shards.amount}", Style.Number, size, 40)
                .Object.Require<Rect>()
                .At(0, -size * 0.32f);

        // Centres the row around 0: three icons stand at -1, 0 and 1 times the size. This holds
        // only if Add runs exactly count times.
        SceneObject Add(Surface? picture)
        {
            SceneObject shown = Board.Found.AddImage(picture ?? Icons.Star, size).Object;
            shown.Require<Rect>().At((place++ - (count - 1) * 0.5f) * size, 4);
            return shown;
        }
    }

    protected void ShowBadge()
    {
        Board.Badge.ActiveSelf = true;
        Board.Badge.Transform.LocalScale = Vector3.Zero;
        Board.Badge.Transform.ScaleTo(1, 0.4f).After(CountTime).With(Ease.OutBack).InRealTime();
    }

    /// <summary>
    /// Calls show with a growing share of the target: 250 passes 125 halfway.
    /// </summary>
    protected void Count(double to, Action<double> show) =>
        Tween.Value(0, 1, CountTime, share => show(to * share)).For(Board).InRealTime();

    /// <summary>The player takes the reward, however much is still to be told.</summary>
    protected virtual void OnTaking() { }

    private void Take()
    {
        if (IsTaken)
            return;
        // Set before OnTaking, so a second press does nothing and an override already sees the
        // reward as taken.
        IsTaken = true;
        Board.Claim.Interactable = false;
        OnTaking();
        _currencies.Claim();
        if (_reward <= 0)
        {
            Leave();
            return;
        }
        Board.Coins.Play();
        Loop.TryGet<GameSounds>()?.Play(Effect.Coin);
        Loop.Get<Tweens>().Wait(TransferTime, Leave).For(this).InRealTime();
    }
}

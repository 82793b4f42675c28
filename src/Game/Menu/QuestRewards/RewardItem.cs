/*
 * Shows one prize as a card with a picture and a short text, and keeps a row of such cards filled.
 * Fill reuses the caller's cards and passes each thing to Build, which sets picture and text and
 * then shows or hides the card.
 */
using Engine.Drawing;
using Engine.Interface;
using Engine.Motion;
using Engine.Scenes;
using Game.Looks;
using Toolkit.Texts;

namespace Game.Menu.QuestRewards;

/// <summary>The picture of one thing, with its number: the level of a part, or how much money.</summary>
public sealed class RewardItem : Component
{
    private const float FadeTime = 0.25f;

    public static readonly Template Card = new(
        "Prize",
        root =>
        {
            root.Add<Rect>().Sized(150, 150);
            Image picture = root.AddImage(Icons.Star, 130);
            picture.Object.Require<Rect>().At(0, 12);
            Label number = root.AddLabel("", Style.Number);
            // Keeping 100 of the 150 free leaves the text a strip 50 high.
            number.Object.Require<Rect>().Stretch(0, 0, 100, 0);
            root.Add<RewardItem>(item => (item.Img, item.TField) = (picture, number));
        }
    );

    public Image Img { get; set; } = null!;
    public Label TField { get; set; } = null!;

    /// <summary>As many cards as there are things; those left over stay for the next time.</summary>
    public static void Fill(List<RewardItem> cards, SceneObject into, IReadOnlyList<RewardItemData> items, bool isShown)
    {
        // The caller's list only grows: with 2 cards and 3 things one card is added, and with 1
        // thing after that two cards are hidden.
        while (cards.Count < items.Count)
            cards.Add(Card.AddTo(into).Require<RewardItem>());
        for (int i = 0; i < cards.Count; i++)
        {
            if (i < items.Count)
                cards[i].Build(items[i].Icon, items[i].Level, items[i].Amount, isShown);
            else
                cards[i].Hide();
        }
    }

    public void Build(Surface icon, int level, double amount, bool show)
    {
        Img.Surface = icon;
        // Levels count from 0, so 0 reads "Lv.1". A negative level marks a thing without one, and
        // its amount is shown instead.
        TField.Text = level >= 0 ? $"Lv.{level + 1}" : RichTextEx.Amount(amount);
        if (show)
            Show(bodyShake: false);
        else
            Hide();
    }

    /// <summary>
    /// With bodyShake the picture starts clear and fades in over a quarter of a second of real
    /// time; without it, it is there at once.
    /// </summary>
    public void Show(bool bodyShake)
    {
        Object.ActiveSelf = true;
        Img.Tint = bodyShake ? new Colour(0, 0, 0, 0) : Colour.White;
        if (bodyShake)
            Loop.Get<Tweens>()
                .Value(new Colour(0, 0, 0, 0), Colour.White, FadeTime, now => Img.Tint = now)
                .InRealTime()
                .For(Object);
    }

    public void Hide() => Object.ActiveSelf = false;
}

/*
 * Builds the object trees for the three choice windows of a run and for the cards that they show.
 * Each template calls AddFrame for shade, title and an empty ChoiceCards row, then adds its screen
 * component and hands it the pieces. Cards come later through AddSkillCard, AddPartCard and
 * AddAbilityCard, which extend the common card of AddCard. They are made without an offer, and
 * ChoiceCards.Show puts them in their places. Positions are offsets from the middle or from a
 * pinned edge, so a changed size usually means changing its neighbours' offsets too.
 */
using System.Numerics;
using Engine.Drawing;
using Engine.Interface;
using Engine.Scenes;
using Game.Kinds;
using Game.Looks;
using Game.Shell.Popups;

namespace Game.Modes.Survivor.Growth;

/// <summary>
/// What all choices of a run share: the fight dimmed behind, a title, and a row of cards. Three of them fit into a tall
/// window as well as into a wide one.
/// </summary>
internal static class ChoiceLayouts
{
    public const float CardHeight = 540;
    private const float CardWidth = 324;
    private const float Beside = 410;
    private const float OwnedWidth = 1040;
    private const int Levels = 5;

    /// <summary>
    /// Sets both the number of slots for learned skills and how closely they stand, so a new enum
    /// value gets its slot by itself.
    /// </summary>
    private static readonly int s_skills = Enum.GetValues<PassiveSkillType>().Length;
    private static readonly PanelLook s_card = Style.Action with { Radius = 44 };
    private static readonly PanelLook s_mark = Style.Badge with { Radius = 60, Gloss = 0 };

    public static readonly Template PassiveSkills = new(
        nameof(UIChoosePassiveSkillScreen),
        root =>
        {
            (SceneObject body, ChoiceCards cards, _) = AddFrame(root, "Level up!");
            root.Add<UIChoosePassiveSkillScreen>(window =>
            {
                window.Pop(body);
                window.Cards = cards;
                // Both are built on the same spot; ChoiceCards.CentreBelow spreads those that are
                // shown, two of them to -215 and 215, a single one to 0. The next line relies on
                // this order.
                cards.Below = [AddExtra(body, "Take all", Style.Good), AddExtra(body, "New choice", Style.Tool)];
                (window.TakeAllButton, window.RerollButton) = (cards.Below[0].Button, cards.Below[1].Button);
                window.UsingPassives = [.. Enumerable.Range(0, s_skills).Select(place => AddOwned(body, place))];
            });
        }
    );

    /// <summary>The hero on show has one half of the window, the cards the other.</summary>
    public static readonly Template BodyParts = new(
        nameof(UIChoiseBodyPartScreen),
        root =>
        {
            (SceneObject body, ChoiceCards cards, Rect title) = AddFrame(root, "Borrow one for this run!", opacity: 0);
            title.Stand(tall => tall.At(0, 760), wide => wide.At(0, 428));
            // The row and the button below move together: in both layouts the cards end 270 under
            // the row's middle and the button begins 50 below that, at -570 in a tall window and
            // -300 in a wide one.
            cards.Object.Require<Rect>().Stand(tall => tall.At(0, -250), wide => wide.At(Beside, 20));
            Button apply = body.AddTextButton("Wear it", Style.Main, Style.Title, 460, 140);
            apply.Object.Require<Rect>().Stand(tall => tall.At(0, -640), wide => wide.At(Beside, -370));
            root.Add<UIChoiseBodyPartScreen>(window =>
            {
                window.Pop(body);
                (window.Cards, window.ApplyButton) = (cards, apply);
                window.Hand = body.AddModel("pointing-hand", 150);
                // Stays off until the screen wants to point at something.
                window.Hand.Object.ActiveSelf = false;
            });
        }
    );

    /// <summary>Lies in the arena's own scene, among the windows.</summary>
    public static readonly Template Abilities = new(
        nameof(RogueLikeScreen),
        root =>
        {
            (SceneObject body, ChoiceCards cards, _) = AddFrame(root, "The boss left this");
            // The canvas comes from AddFrame, so this can't move above it.
            root.Require<Canvas>().Order = 150;
            // ChoiceCards asks CanvasGroup.Allows before it listens to keys, so this group, on the
            // root above the cards, can silence them along with the window.
            CanvasGroup group = root.Add<CanvasGroup>();
            root.Add<RogueLikeScreen>(screen => (screen.Cards, screen.Content, screen.Group) = (cards, body, group));
        }
    );

    private static (SceneObject Body, ChoiceCards Cards, Rect Title) AddFrame(
        SceneObject root,
        string title,
        float opacity = 0.6f
    )
    {
        root.Add<Rect>().Stretch();
        root.Add<Canvas>();
        root.AddShade(opacity, stickPoints: false);
        // Added after the shade, so that title and cards lie in front of it.
        SceneObject body = root.AddChild("Body").Add<Rect>().Stretch().Object;
        Label label = body.AddLabel(title, Style.Shout with { Colour = Colour.FromRgb(Palette.Sun) }, 1000, 150);
        label.Object.Require<Rect>().At(0, 428);
        // The area has no size of its own: cards are placed around its middle, three of them at
        // -344, 0 and 344.
        ChoiceCards cards = body.AddArea("Cards", 0, 0).At(0, 70).Object.Add<ChoiceCards>();
        return (body, cards, label.Object.Require<Rect>());
    }

    /// <summary>The card's own component has yet to be told what it offers.</summary>
    public static T AddCard<T>(this ChoiceCards row, PanelLook? look = null)
        where T : ARogueLikeButton, new()
    {
        SceneObject card = row.Object.AddArea("Card", CardWidth, CardHeight).Object;
        // Added before the face and 28 larger, so 14 of it shows on each side. Cards stand 344
        // apart and are 324 wide, which leaves a gap of 20 that one frame fits into.
        SceneObject mark = card.AddPanel("Mark", s_mark, CardWidth + 28, CardHeight + 28).Object;
        mark.ActiveSelf = false;
        Button button = card.AddButton("Face", look ?? s_card, CardWidth, CardHeight);
        SceneObject face = button.Object;
        // Header and description start empty; SetOffer fills them.
        Label header = face.AddLabel("", Style.Number with { Size = 48 }, CardWidth - 32, 110);
        header.Object.Require<Rect>().PinTo(0.5f, 1).At(0, -14);
        Label text = face.AddLabel("", Style.Small with { Size = 38 }, CardWidth - 36, 130);
        text.Object.Require<Rect>().PinTo(0.5f, 0).At(0, 74);
        return card.Add<T>(made =>
        {
            (made.Button, made.Face, made.Mark) = (button, face.Require<Panel>(), mark);
            (made.ItemDescription, made.Roulette) = (text, AddRoulette(face));
            made.HeaderRollette = header.Object.Add<TextRoulete>(names => names.Text = header);
        });
    }

    public static PassiveSkillRogueLikeButton AddSkillCard(this ChoiceCards row)
    {
        PassiveSkillRogueLikeButton card = row.AddCard<PassiveSkillRogueLikeButton>();
        card.Badge = AddBadge(card);
        // AddBadge hangs the badge on the lower edge, where this card has its stars, so it moves
        // to the top.
        card.Badge.Object.Require<Rect>().PinTo(0.5f, 1).At(0, 30);
        SceneObject stars = card.Button.Object.AddArea("Stars", 0, 0).PinTo(0.5f, 0).At(0, 46).Object;
        card.ProgressBar = stars.Add<PassiveSkillProgressBar>(bar => bar.Stars = [.. Enumerable.Range(0, Levels).Select(Star)]);
        return card;

        Image Star(int level)
        {
            Image star = stars.AddImage(Icons.Star, 44);
            // Centres the row on its area: five stars stand at -96, -48, 0, 48 and 96.
            star.Object.Require<Rect>().At((level - (Levels - 1) * 0.5f) * 48, 0);
            star.Outline = 3;
            return star;
        }
    }

    public static BodyPartRogueLikeButton AddPartCard(this ChoiceCards row)
    {
        BodyPartRogueLikeButton card = row.AddCard<BodyPartRogueLikeButton>(Style.SpiritCard);
        // The star only holds the place until SetPartType sets the real icon.
        card.PartTypeIcon = card.Button.Object.AddImage(Icons.Star, 84);
        // The picture window reaches from 128 to 338 below the card's top, so the icon lies over
        // its lower right corner.
        card.PartTypeIcon.Object.Require<Rect>().PinTo(1, 1).At(-26, -262);
        card.RecommendedBar = AddBadge(card);
        return card;
    }

    private static ChoiceBadge AddBadge(ARogueLikeButton card)
    {
        SceneObject bar = card.Button.Object.AddPanel("Badge", Style.Badge, CardWidth - 60, 58).PinTo(0.5f, 0).At(0, -26).Object;
        return bar.Add<ChoiceBadge>(badge => badge.Text = bar.AddLabel("", Style.Small));
    }

    public static RogueLikeButton AddAbilityCard(this ChoiceCards row)
    {
        RogueLikeButton card = row.AddCard<RogueLikeButton>();
        card.Rarity = card.Button.Object.AddLabel("", Style.Small, CardWidth - 40, 50);
        // The label is 50 high and starts at 24, so it ends at 74, just where the description
        // begins.
        card.Rarity.Object.Require<Rect>().PinTo(0.5f, 0).At(0, 24);
        return card;
    }

    private static IconsRoulette AddRoulette(SceneObject face)
    {
        const float Size = 210;
        SceneObject window = face.AddPanel("Pictures", Style.Groove, CardWidth - 44, Size).PinTo(0.5f, 1).At(0, -128).Object;
        SceneObject opening = window.AddArea("Opening", 0, 0).Stretch(8, 8, 8, 8).Object;
        opening.Add<RectMask>();
        return opening.Add<IconsRoulette>(icons =>
        {
            // Two pictures let one come in while the other leaves. At 210 above or below the
            // middle, a picture of 180 is wholly outside the opening, which is 194 high, so the
            // mask hides it at both ends of its way.
            icons.Images = [AddPicture(), AddPicture()];
            (icons.StartPoint, icons.EndPoint) = (Size, -Size);
        });

        // The first one comes when the card begins to spin.
        Rect AddPicture()
        {
            SceneObject picture = opening.AddImage(Icons.Star, Size - 30).Object;
            picture.ActiveSelf = false;
            return picture.Require<Rect>();
        }
    }

    private static FramedButton AddExtra(SceneObject body, string text, PanelLook look)
    {
        // The frame is 12 wider than the button on each side and is its sibling, not its child:
        // whoever moves or hides one has to see to the other, as CentreBelow does when it places
        // both.
        SceneObject mark = body.AddPanel("Mark", s_mark, 414, 128).At(0, -290).Object;
        mark.ActiveSelf = false;
        Button button = body.AddTextButton(text, look, Style.Number, 390, 104);
        button.Object.Require<Rect>().At(0, -290);
        return new FramedButton(button, mark);
    }

    private static UsingPassiveSkiilBar AddOwned(SceneObject body, int place)
    {
        const float Slot = 96;
        // However many there are to learn, the row keeps to a tall window.
        float step = MathF.Min(Slot + 10, OwnedWidth / s_skills);
        SceneObject slot = body.AddPanel($"Skill {place + 1}", Style.Groove, Slot, Slot)
            .At((place - (s_skills - 1) * 0.5f) * step, -430)
            .Object;
        // Shrinks the slot with the step, so that neighbours never overlap. With 8 skills the step
        // stays 106 and the scale 1; with 13 it is 80, the scale about 0.75, and the slots stand
        // from -480 to 480.
        slot.Transform.LocalScale = new Vector3(step / (Slot + 10));
        SceneObject content = slot.AddArea("Content", Slot, Slot).Object;
        Image icon = content.AddImage(Icons.Star, 80);
        Label level = content.AddLabel("", Style.Small, 50, 44);
        level.Object.Require<Rect>().PinTo(1, 0).At(6, -8);
        return slot.Add<UsingPassiveSkiilBar>(bar =>
        {
            (bar.SkillIcon, bar.Content, bar.LevelText) = (icon, content, level);
            // Nothing is learned yet, so the slot must not show the star that holds the icon's
            // place.
            bar.Clear();
        });
    }
}

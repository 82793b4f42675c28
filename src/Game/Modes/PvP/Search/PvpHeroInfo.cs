/*
 * Shows a fighter's name, rating, portrait and flag on a card, in a full or a short form. AddTo
 * builds the parts first and then adds the PvpHeroInfo that holds them, so the setters rely on
 * those properties being filled. RatingSymbol gives the rating label its cup, which
 * SetRaitingValue writes as a sprite mark.
 */
using Engine.Drawing;
using Engine.Interface;
using Engine.Scenes;
using Game.Looks;
using Game.Profile.Records;
using Toolkit.Animations;
using Toolkit.Texts;

namespace Game.Modes.PvP.Search;

/// <summary>The card of one of the two who fight.</summary>
public sealed class PvpHeroInfo : Component
{
    /// <summary>It has no room for a flag.</summary>
    public bool IsShort { get; set; }
    public Label UserName { get; set; } = null!;
    public Label UserRating { get; set; } = null!;
    public Image AvatarImage { get; set; } = null!;
    public Image FlagImage { get; set; } = null!;
    public CoroutineAnimation? OnSetValue { get; set; }
    public CoroutineAnimation? OnSwitchPosition { get; set; }

    /// <summary>
    /// The mark asks for sprite 0, which is the cup that RatingSymbol puts in the label's list.
    /// </summary>
    public void SetRaitingValue(int rating) => UserRating.Append(rating).Append("<sprite=0>").End();

    public void SetFakeUserData(in RandomUser user, bool showAnim)
    {
        if (showAnim)
            OnSetValue?.Play();
        UserName.Text = user.userName;
        // Without an avatar the former picture stays, while a missing flag hides the flag image
        // below.
        if (user.avatar is { } avatar)
            AvatarImage.Surface = avatar;
        FlagImage.Object.ActiveSelf = !IsShort && user.flagImage is not null;
        if (!IsShort && user.flagImage is { } flag)
            FlagImage.Surface = flag;
    }

    public void SwitchPosition() => OnSwitchPosition?.Play();

    /// <param name="look">Tells whose it is.</param>
    internal static PvpHeroInfo AddTo(SceneObject parent, string name, PanelLook look, bool isShort = false)
    {
        (float width, float height) = isShort ? (400, 110) : (460, 190);
        SceneObject card = parent.AddPanel(name, look, width, height).Object;
        // The face leaves 12 of the height free: 190 gives 178, and 110 gives 98. The labels start
        // at that same distance from the left.
        float face = height - 12;
        Image avatar = card.AddImage(Icons.Star, face);
        avatar.Object.Require<Rect>().PinTo(0, 0.5f).At(-10, 10);
        Label title = card.AddLabel("", isShort ? Style.Small with { Size = 42 } : Style.Number);
        title.Object.Require<Rect>().Stretch(face, isShort ? 24 : 84, isShort ? 6 : 12, isShort ? 20 : 96);
        Label rating = card.AddLabel("", Style.Number with { Colour = Colour.FromRgb(Palette.Sun) });
        rating.Object.Require<Rect>().Stretch(face, 24, 84, 26);
        rating.Object.Add<RatingSymbol>();
        // The object is only switched off, so SetRaitingValue can still write to it on a short
        // card.
        rating.Object.ActiveSelf = !isShort;
        Image flag = card.AddImage(Icons.Star, 92);
        flag.Object.Require<Rect>().PinTo(1, 1).At(18, 24);
        flag.Object.ActiveSelf = !isShort;
        return card.Add<PvpHeroInfo>(info =>
        {
            (info.IsShort, info.UserName, info.UserRating) = (isShort, title, rating);
            (info.AvatarImage, info.FlagImage) = (avatar, flag);
            info.OnSetValue = card.AddSpring(0.2f, (0, 0.94f), (0.5f, 1.04f), (1, 1));
        });
    }
}

/// <summary>Gives the label on its object the cup to write ratings with.</summary>
internal sealed class RatingSymbol : Component
{
    /// <summary>
    /// Needs the Label to be on the object already, so add this component after it.
    /// </summary>
    protected override void WhenCreated() =>
        Object.Require<Label>().Sprites = [PartPictures.Of(Loop).Get(new Engine.Sculpting.ModelKey("cup"))];
}

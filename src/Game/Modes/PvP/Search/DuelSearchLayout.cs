/*
 * Lays out the rival search, both its flat window and the 3D stage behind it. The window template
 * places the cards, titles and button for tall and wide windows, and switches between searching
 * and found when the screen's stage moments come. The stage template makes an anchor for each hero
 * and hands both to FaceToFace. That component places, turns and scales the two anchors in each
 * frame, so they follow a change of window shape or of the heroes' parts.
 */
using System.Numerics;
using Engine.Drawing;
using Engine.Interface;
using Engine.Motion;
using Engine.Scenes;
using Game.Hero;
using Game.Looks;
using Game.Shell.Popups;
using Game.Shell.WorldWindows;
using Toolkit.LocalEvents;
using static Game.Modes.PvP.Search.PvpSearchScreen;
using static Game.Shell.FlatWindows;

namespace Game.Modes.PvP.Search;

/// <summary>The player's hero and his rival: side by side in a wide window, one above the other in a tall one.</summary>
internal static class DuelSearchLayout
{
    public static readonly PanelLook PlayerCard = Style.MonsterCard;
    public static readonly PanelLook RivalCard = Style.SweetCard with
    {
        Top = Colour.FromRgb(0xFF9A8A),
        Bottom = Colour.FromRgb(0xF0445A),
    };

    /// <summary>
    /// Rival first, player second: whoever fills the content anchors by index depends on this
    /// order.
    /// </summary>
    private static readonly Template s_stage = new(
        "Duel stage",
        root =>
        {
            SceneObject rival = root.AddChild("Rival");
            SceneObject player = root.AddChild("Player");
            root.Add<WorldUIComponentsContainer>(stage =>
                stage.CustomContentAnchors.AddRange([rival.Transform, player.Transform])
            );
            root.Add<FaceToFace>(pair => (pair.Rival, pair.Player) = (rival.Transform, player.Transform));
        }
    );

    public static readonly Template Window = Window<PvpSearchScreen>(
        (root, window) =>
        {
            window.WorldContainerPrefab = s_stage;
            Image shade = root.AddShade(1);
            shade.Tint = Colour.FromRgb(0x2B1860, 0.97f);
            SceneObject body = root.AddChild("Body").Add<Rect>().Stretch().Object;
            window.Pop(body);
            body.AddArea("Rays", 0, 0).Object.Add<SunRays>(rays => rays.Tint = Colour.FromRgb(Palette.Violet, 0.4f));
            Label title = body.AddLabel("Who dares?", Style.Shout, 1000, 150);
            title.Object.Require<Rect>().PinTo(0.5f, 1).At(0, -50);
            Label versus = body.AddLabel("VS", new TextLook(190, Palette.Sun) { Thickness = 8, Shadow = 0.35f }, 400, 220);
            versus.Object.Require<Rect>().Stand(tall => tall.At(0, 30), wide => wide.At(0, 40));
            // Holds the rival's place until he is found. In a wide window it stands above his
            // card, in a tall one beside it.
            Label unknown = body.AddLabel("?", new TextLook(420) { Thickness = 8, Shadow = 0.35f }, 400, 460);
            unknown.Object.Require<Rect>().Stand(tall => tall.At(190, 400), wide => wide.At(Standings.Aside, 90));
            unknown.Object.AddBreath().PlayOnEnable = true;

            window.MainHeroInfo = PvpHeroInfo.AddTo(body, "Player card", PlayerCard);
            // In a tall window the two cards mirror each other through the middle, the player's
            // low on the right and the rival's high on the left. In a wide one they stand level,
            // left and right.
            window.MainHeroInfo.Object.Require<Rect>().Stand(tall => tall.At(285, -420), wide => wide.At(-Standings.Aside, -330));
            window.FakeUserInfo = PvpHeroInfo.AddTo(body, "Rival card", RivalCard);
            window.FakeUserInfo.Object.Require<Rect>().Stand(tall => tall.At(-285, 420), wide => wide.At(Standings.Aside, -330));
            window.FakeUserInfo.OnSwitchPosition = window.FakeUserInfo.Object.AddSpring(0.5f, (0, 1), (0.3f, 1.2f), (1, 1));

            window.CancelButton = body.AddTextButton("Never mind", Style.Side, Style.Caption, 420, 120);
            window.CancelButton.Object.Add<BackKey>();
            window.CancelButton.Object.Require<Rect>().PinTo(0.5f, 0).At(0, 30);

            LESAggregator moments = window.Aggregator = body.Add<LESAggregator>();
            // Puts the searching look back at each opening, so a window that once showed a rival
            // doesn't start with him.
            moments.AddCallback(SearchStage.Opened, () => Show(isFound: false));
            moments.AddCallback(SearchStage.Found, () => Show(isFound: true));
            void Show(bool isFound)
            {
                // The question mark and the VS take turns: exactly one of them is visible.
                unknown.Object.ActiveSelf = !isFound;
                versus.Object.ActiveSelf = isFound;
                title.Text = isFound ? "Rival found!" : "Who dares?";
                if (!isFound)
                    return;
                // Starts at three times its size and drops to normal in 0.35 seconds. The scale
                // has to be set first, or a second find would start from 1 and show no movement.
                versus.Transform.LocalScale = new Vector3(3);
                versus.Transform.ScaleTo(1, 0.35f).With(Ease.OutBack);
            }
        }
    );
}

/// <summary>Turns two who stand on one stage towards each other, and finds them room in any window.</summary>
internal sealed class FaceToFace : Component
{
    /// <summary>
    /// In radians, about 34 degrees.
    /// </summary>
    private const float Turn = 0.6f;

    /// <summary>Between a card and the edge of a tall window, and how far from the middle that is.</summary>
    private const float Room = 1.7f;
    private const float Aside = 0.76f;

    /// <summary>
    /// The player's turn. The rival gets the inverse, so the two face each other.
    /// </summary>
    private static readonly Quaternion s_toTheRight = Quaternion.CreateFromAxisAngle(Vector3.UnitY, Turn);

    public Transform Rival { get; set; } = null!;
    public Transform Player { get; set; } = null!;

    /// <summary>All the time, as the parts that they wear come one by one.</summary>
    protected override void EveryFrame()
    {
        // The camera of a wide window already keeps the middle of the stage on its left.
        bool isWide = Stage.Of(Loop).IsWide;
        (float size, float aside) = isWide ? (0.8f, 0) : FitBesideCard(Player);
        // In a wide window the size is fixed and he stands at the stage's middle; in a tall one
        // both values follow from how far his parts reach. Aside is a distance, so the player's is
        // negated to put him on the left.
        Player.SetLocal(new Vector3(-aside, isWide ? 0.5f : -1, 0), s_toTheRight, new Vector3(size));
        (size, aside) = isWide ? (0.8f, 2.97f) : FitBesideCard(Rival);
        Rival.SetLocal(new Vector3(aside, isWide ? 0.5f : 1.35f, 0), Quaternion.Inverse(s_toTheRight), new Vector3(size));
    }

    /// <summary>Wings and cannons reach far behind a monster: the widest must be smaller.</summary>
    private static (float Size, float Aside) FitBesideCard(Transform place)
    {
        (float sin, float cos) = MathF.SinCos(Turn);
        (float back, float front) = RoomForHero.ReachOf(place.Object, new Vector3(cos, 0, sin));
        // The reach is taken along the direction that lies across the screen once he has turned.
        // From -1 to 1 it is 2 long, and 1.7 / 2 = 0.85 is capped at 0.72. From -2.5 to 1 it is
        // 3.5 long and gives about 0.49. A reach of zero divides to infinity and also ends at the
        // cap.
        float size = MathF.Min(0.72f, Room / (front - back));
        // Shifts him so that the middle of his reach, not his own origin, lies 0.76 from the
        // centre. With -2.5 to 1 and size 0.49, that middle is about -0.36 off, so he stands at
        // 0.40 and his long back has room behind him.
        return (size, Aside + (back + front) / 2 * size);
    }
}

/*
 * Builds the window of skins, the card used for each skin, and the hanger button that leads there.
 * The window's template wires a scrolling grid, a cross and a button behind everything into
 * TorsoMenuSelector, which later makes the cards from the card template. A card redraws itself
 * through its aggregator: TorsoSelectorButton announces a state there, and Dress answers by
 * changing the panel, plate, padlock and texts. HangerHook shows or hides the hanger according to
 * the save.
 */
using System.Numerics;
using Engine.Drawing;
using Engine.Interface;
using Engine.Scenes;
using Game.Looks;
using Game.Menu.Customize;
using Game.Menu.Footer;
using Game.Profile.Saves;
using Toolkit.LocalEvents;
using static System.MathF;
using static Game.Shell.FlatWindows;

namespace Game.Menu.Torso;

/// <summary>The skins lie over the merge table, so that the hero stays in sight. Below them everything waits.</summary>
internal static class TorsoLayout
{
    private const int Columns = 3;
    private const float CardWidth = 280;
    private const float CardHeight = 330;
    private const float Gap = 16;

    /// <summary>At the end a wide window shows whole rows: of another above them the cross would cover a name.</summary>
    private const float BelowLast = 82;
    /// <summary>
    /// Three cards and two gaps make 872; the 60 are the shelf's insets of 30 on either side, so
    /// the board is 932 wide. Changing those insets means changing this too.
    /// </summary>
    private const float Width = Columns * CardWidth + (Columns - 1) * Gap + 60;
    /// <summary>
    /// The scale that brings the board to the width a wide screen has for it.
    /// </summary>
    private const float WideSize = WideMenu.BoardWidth / Width;

    /// <summary>
    /// Static fields are set from top to bottom, so this look has to stand above the one that
    /// copies it.
    /// </summary>
    private static readonly PanelLook s_plain = Style.Tool with { Radius = 40, Border = 5, Lip = 10 };
    private static readonly PanelLook s_worn = s_plain with { Edge = Colour.FromRgb(Palette.Sun), Border = 11, Gloss = 0.2f };
    private static readonly PanelLook s_locked = Style.Pill with { Radius = 40, Border = 5, Lip = 8 };

    /// <summary>
    /// The shape is a distance: negative inside, positive outside. Min joins two shapes and Max
    /// keeps only what they share. Y grows downwards here, so the bar at 0.5 is the foot of the
    /// hanger.
    /// </summary>
    private static readonly Icon s_hanger = new(
        "hanger",
        p =>
        {
            // A ring of radius 0.2 about (0, -0.52), 0.08 thick to either side. The second term is
            // positive only in the lower left quarter and cuts it away, which leaves the open
            // hook.
            float hook = Max(
                Abs((p - new Vector2(0, -0.52f)).Length() - 0.2f) - 0.08f,
                Min(p.X, p.Y + 0.5f) > 0 ? -0.05f : Min(-p.X, p.Y + 0.52f)
            );
            float bar = Icons.Stroke(p, -0.82f, 0.5f, 0.82f, 0.5f, 0.09f);
            // Taking the absolute value of X mirrors the one slanting stroke, so it draws both
            // shoulders.
            float sides = Icons.Stroke(new Vector2(Abs(p.X), p.Y), 0, -0.12f, 0.82f, 0.5f, 0.09f);
            return Min(Min(hook, Icons.Stroke(p, 0, -0.32f, 0, -0.1f, 0.08f)), Min(bar, sides));
        }
    );

    private static readonly Template s_card = new("Skin", BuildCard);

    public static readonly Template Window = Window<TorsoMenuSelector>(
        (root, window) =>
        {
            // Nothing else can be touched meanwhile: a press beside the skins only closes them.
            SceneObject sheet = root.AddArea("Sheet", 0, 0).Stretch().Object;
            sheet.Add<PointerBlocker>();
            // The sheet is itself the button, and it is made before the board, so the board lies
            // over it and only what is left free around the skins closes the window.
            window.Beside = sheet.Add<Button>();

            SceneObject board = root.AddPanel("Skins", Style.Board, Width, 900)
                .Stand(
                    tall =>
                    {
                        tall.PinTo(0.5f, 0).At(0, FooterLayout.Height + 16).Sized(Width, 870);
                        // Takes back the scale that the wide arrangement sets; otherwise it would
                        // stay after a change from wide to tall.
                        tall.Transform.LocalScale = Vector3.One;
                    },
                    wide =>
                    {
                        // The height is divided by the scale because the scale multiplies it
                        // again: on the screen the board is 1080 less both margins high.
                        wide.PinTo(1, 0.5f).At(-WideMenu.Margin, 0).Sized(Width, (1080 - 2 * WideMenu.Margin) / WideSize);
                        wide.Transform.LocalScale = new Vector3(WideSize);
                    }
                )
                .Object;
            SceneObject shelf = board.AddArea("Shelf", 0, 0).Stretch(30, 30, 30, 40).Object;
            shelf.Add<RectMask>();
            shelf.Add<PointerBlocker>();
            window.List = shelf.Add<ScrollView>();
            window.List.Content = shelf.AddArea("Cards", 0, 0).Stretch();
            (window.List.Content.AnchorMin, window.List.Content.Pivot) = (new(0, 1), new(0.5f, 1));
            // The columns must agree with those that TorsoMenuSelector counts with when it scrolls
            // to a card; it reads cell size, spacing and padding from this grid.
            window.LayoutGroup = window.List.Content.Object.Add<GridLayout>(grid =>
            {
                (grid.CellSize, grid.Columns) = (new(CardWidth, CardHeight), Columns);
                (grid.Spacing, grid.FitsHeight, grid.Padding) = (new(Gap), true, new(0, BelowLast, 0, 0));
            });
            window.OriginSelector = s_card;
            window.CloseButton = board.AddIconButton("Close skins", Icons.Close, Style.Bad, 108);
            window.CloseButton.Object.Require<Rect>().PinTo(1, 1).At(16, 20);
            window.CloseButton.Object.Add<BackKey>();
        }
    );

    /// <summary>The short way here, at the hero's foot. The other one is the pet's.</summary>
    public static void AddHanger(SceneObject root, Action open)
    {
        SceneObject hook = root.AddArea("Hook", 96, 96)
            .Stand(tall => tall.PinTo(0.5f, 1).At(-192, -476), wide => wide.PinTo(0.5f, 0.5f).At(-714, -106))
            .Object;
        Button hanger = hook.AddIconButton("Change skin", s_hanger, Style.Tool with { Radius = 48 }, 96, open);
        // The hook sits on the parent and switches only the button inside it, so it stays active
        // itself while the hanger is hidden.
        hook.Add<HangerHook>(known => known.Hanger = hanger.Object);
    }

    /// <summary>
    /// Makes an empty card; name, picture and way are filled in by TorsoSelectorButton.SetData.
    /// Plate, question mark and padlock are all created here, and Dress picks which of them are
    /// seen.
    /// </summary>
    private static void BuildCard(SceneObject root)
    {
        root.Add<Rect>().Sized(CardWidth, CardHeight);
        Panel panel = root.Add<Panel>();
        panel.Look = s_plain;
        Image picture = root.AddImage(Icons.Star, 220);
        picture.Object.Require<Rect>().At(0, 46);
        Label name = root.AddLabel("", Style.Small with { Size = 38 });
        name.Object.Require<Rect>().Stretch(14, 14, CardHeight - 82, 22);
        SceneObject plate = root.AddPanel("Missing", Style.Pill with { Radius = 28 }, 202, 54).PinTo(0.5f, 0).At(0, 82).Object;
        SceneObject gift = plate.AddModel("gift", 58).PinTo(0, 0.5f).At(10, 2).Object;
        Label count = plate.AddLabel("", Style.Small with { Size = 36 });
        count.Object.Require<Rect>().Stretch(58, 12, 2, 6);
        SceneObject secret = root.AddLabel("?", Style.Shout).Object;
        secret.Require<Rect>().Stretch(0, 0, 20, 88);
        SceneObject padlock = root.AddImage(Icons.Lock, 100).Object;
        padlock.Require<Rect>().At(0, 50);
        Label way = root.AddLabel("", Style.Small with { Size = 32 });
        way.Object.Require<Rect>().Stretch(10, 10, 186, 86);
        // The button announces its states on this same aggregator, so both must share the one
        // instance.
        LESAggregator events = root.Add<LESAggregator>();
        root.Add<TorsoSelectorButton>(button =>
        {
            (button.Button, button.Aggregator) = (root.Add<Button>(), events);
            (button.AdCountText, button.Way, button.Icons, button.Names) = (count, way, [picture], [name]);
        });
        // Every state gets a callback, so a state added to the enum is dressed too; until it has a
        // look of its own it falls to the locked one.
        foreach (SelectorStateType state in Enum.GetValues<SelectorStateType>())
            events.AddCallback(state, () => Dress(state));

        // Sets every changing part anew for the given state, so nothing is left over from the
        // state before.
        void Dress(SelectorStateType state)
        {
            panel.Look = state switch
            {
                SelectorStateType.Equiped => s_worn,
                SelectorStateType.Available => s_plain,
                _ => s_locked,
            };
            plate.ActiveSelf = gift.ActiveSelf = state == SelectorStateType.ReadyToAvailable;
            // A blocked card with a way, such as "Win floor 5", shows its name, the padlock, that
            // text and a faint picture. With an empty way it shows only the question mark over a
            // tinted picture. The text is read at this moment, so it must be set before the state
            // is announced.
            bool isClosed = state == SelectorStateType.Block;
            // Nobody is told yet what it is, as in the wardrobe.
            bool isSecret = isClosed && way.Text.Length == 0;
            secret.ActiveSelf = isSecret;
            name.Object.ActiveSelf = !isSecret;
            padlock.ActiveSelf = way.Object.ActiveSelf = isClosed && !isSecret;
            picture.Tint = isSecret ? CustomizeLayout.Secret : Colour.White.WithOpacity(isClosed ? 0.35f : 1);
        }
    }
}

/// <summary>Only there for those who know the wardrobe.</summary>
internal sealed class HangerHook : Component
{
    private SavesService? _saves;

    public void Construct(SavesService? saves) => _saves = saves;

    public SceneObject Hanger { get; set; } = null!;

    /// <summary>
    /// Looked up every frame, so the hanger appears as soon as the lock is gone. Without saves the
    /// comparison is null against false, which is not true, and the hanger stays hidden.
    /// </summary>
    protected override void EveryFrame() =>
        Hanger.ActiveSelf = _saves?.ActualData.SurvivorData.LockedGameFunctions.LockCustomizer == false;
}

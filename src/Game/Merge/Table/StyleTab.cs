/*
 * Builds a style's tab out of code, from its layout to the handlers that repaint it. Make and the
 * Secret template choose a card and a sign, and both go through Build, so the two kinds of tab
 * behave alike. Build wires one local function, Paint, to the tab's event aggregator, and Paint
 * works out the whole look afresh from the button's state flags. It keeps nothing between calls,
 * so the order in which events arrive doesn't matter to it.
 */
using Engine.Drawing;
using Engine.Interface;
using Engine.Motion;
using Engine.Scenes;
using Engine.Sculpting;
using Game.Hero.Catalogue;
using Game.Hero.Styles;
using Game.Kinds;
using Game.Looks;
using Game.Merge.Bar;
using Game.Shell.Effects.Buttons;
using Game.Shell.Tutorials;
using Toolkit.LocalEvents;

namespace Game.Merge.Table;

/// <summary>Builds the tabs above the board. Each shows the first part of its style.</summary>
internal static class StyleTab
{
    public const float Height = 112;
    public const float Width = 148;
    private const float CatchBounce = 0.25f;

    private static readonly PanelLook s_closed = new(0x6A55A8, 0x4A3788, 0x2B1860) { Radius = 30, Lip = 9 };

    /// <summary>Doesn't give away what is behind it.</summary>
    public static readonly Template Secret = new(
        "Secrets style",
        tab => Build(tab, StyleCards.Of(ItemComplectType.Secret), StyleSigns.Keyhole).Tint = Colour.FromRgb(Palette.Gold)
    );

    /// <summary>
    /// The style needs at least one part, because the sign is taken from the first. Build adds the
    /// button component that is fetched at the end, so it has to run before that.
    /// </summary>
    public static SelectStyleButton Make(SceneObject row, ItemComplect style)
    {
        SceneObject tab = row.AddChild($"{style.visualInfo.name} style");
        // A star takes the place of the picture when no model can be found for the part.
        Surface first = ModelOf(tab.Loop, style.parts[0].type) is { } model ? PartPictures.Of(tab.Loop).Get(model) : Icons.Star;
        Build(tab, style.visualInfo.card, first);
        return tab.Require<SelectStyleButton>();
    }

    /// <returns>The picture on it.</returns>
    private static Image Build(SceneObject tab, PanelLook card, Surface sign)
    {
        tab.Add<Rect>().Sized(Width, Height);
        Panel panel = tab.Add<Panel>();
        panel.Look = s_closed;
        tab.Add<Button>();
        Image picture = tab.AddImage(sign, 88);
        picture.Object.Require<Rect>().At(0, 6);

        SceneObject closed = tab.AddArea("Closed", 0, 0).Stretch().Object;
        Slider bar = closed.AddProgressBar("Tokens", Width - 16, 38);
        bar.Object.Require<Rect>().PinTo(0.5f, 0).At(0, 8);
        Label tokens = bar.Object.AddLabel("", Style.Small with { Size = 26 });
        Image padlock = closed.AddImage(Icons.Lock, 40);
        padlock.Object.Require<Rect>().PinTo(1, 1).At(-6, -4);
        padlock.Outline = 4;

        // Lies in the same spot and size as the token bar above, 132 wide with 8 to spare on
        // either side. That works because Paint shows one of the two at a time.
        SceneObject power = tab.AddPanel("Damage", Style.Pill with { Radius = 18 }, Width - 16, 38)
            .PinTo(0.5f, 0)
            .At(0, 8)
            .Object;
        Label damage = power.AddLabel("", Style.Small with { Size = 28 });
        damage.Object.Add<StatSymbols>();

        SceneObject dot = tab.AddPanel("New", Style.Side with { Radius = 20, Lip = 4 }, 40, 42).PinTo(1, 1).At(2, 4).Object;
        dot.Add<Bouncer>();
        dot.AddLabel("!", Style.Small).Object.Require<Rect>().Stretch(0, 0, 0, 4);
        SwitcherNotification news = tab.Add<SwitcherNotification>(shown =>
            shown.Circle = dot.Add<CanvasGroup>(group => group.Alpha = 0)
        );
        // A copy of the style's card with the radius and lip of the closed look, so that the tab
        // keeps its shape when it opens and changes its colours and border.
        PanelLook open = card with { Radius = 30, Lip = 9, Border = 5 };
        LESAggregator events = tab.Add<LESAggregator>();
        events.AddCallback(SelectStyleEvents.OnItemCatch, () => tab.Transform.PunchScale(CatchBounce));
        tab.Add<SelectStyleButton>(button =>
        {
            (button.LesAggregator, button.OpenProgressSlider, button.OpenProgressText) = (events, bar, tokens);
            button.DamageText = damage;
            button.TutorialWorldObject = tab.Add<TutorialWorldObject>(anchor =>
                (anchor.activeMode, anchor.IsScreenSpaceObject) = (TutorialWorldObject.Lifecycle.FromScript, true)
            );
            // Goes through the enum itself, so an event added there repaints the tab with no
            // change here. A catch both bounces the tab and repaints it.
            foreach (SelectStyleEvents change in Enum.GetValues<SelectStyleEvents>())
                events.AddCallback(change, Paint);

            // Build doesn't call this, so the panel keeps the closed look it was given above until
            // the first event.
            void Paint()
            {
                SelectStyleButton.State state = button.CurrentState;
                closed.ActiveSelf = state.HasFlag(SelectStyleButton.State.Locked);
                power.ActiveSelf = !closed.ActiveSelf;
                // Something new on the board, or a board that has never been looked at.
                if (
                    state.HasFlag(SelectStyleButton.State.Inactive)
                    && !closed.ActiveSelf
                    && (
                        state.HasFlag(SelectStyleButton.State.Notification)
                        || !state.HasFlag(SelectStyleButton.State.AtLeastOneTimeEnteredTab)
                    )
                )
                    news.Show();
                else
                    news.Hide();
                // Locked and active are judged apart: a locked tab that is also active keeps its
                // closed colours but gets the white edge, 8 wide.
                PanelLook look = closed.ActiveSelf ? s_closed : open;
                panel.Look = state.HasFlag(SelectStyleButton.State.Active)
                    ? look with
                    {
                        Edge = Colour.FromRgb(Palette.White),
                        Border = 8,
                    }
                    : look;
            }
        });
        return picture;
    }

    /// <summary>
    /// Looks at the item with index 0 of that part type. A missing item, value or statuette all end
    /// in null, which Make answers with the star. Inactive children are searched too.
    /// </summary>
    private static ModelKey? ModelOf(GameLoop loop, PartType part) =>
        PartsContent.Of(loop).TryGetItem(part, 0, out ItemData data)
            ? data.Item?.Value?.Object.GetInChildren<Statuette>(includeInactive: true)?.Model
            : null;
}

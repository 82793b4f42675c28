/*
 * Builds the settings button and the panel it opens, and wires the two together. AddSettings makes
 * the shade, the board with its ribbon and buttons, and one row for each switch, then hands them
 * to a SettingsPanel, which does the opening, closing and resizing. The rows lie in an area of
 * their own, so that the panel can move them as one when the last is hidden.
 */
using Engine.Drawing;
using Engine.Input;
using Engine.Interface;
using Engine.Scenes;
using Game.Looks;
using Game.Shell.Audio;
using Game.Shell.Popups;
using Game.Shell.Texts;

namespace Game.Menu.Settings;

/// <summary>The settings: a button for a corner, and the panel it opens.</summary>
public static class SettingsLayout
{
    private const float SwitchWidth = 190;
    private const float KnobSize = 84;
    /// <summary>
    /// The height of the first row above the middle. With rows 190 apart, the three lie at 220, 30
    /// and -160.
    /// </summary>
    private const float FirstRow = 220;

    private static readonly PanelLook s_track = new(0xFFFFFF, 0xE4DDF5, 0x21124C)
    {
        Radius = 44,
        Border = 6,
        Lip = 0,
        Gloss = 0,
    };
    private static readonly PanelLook s_knob = new(0xFFFFFF, 0xE6D9FF, 0x5B3FB0)
    {
        Radius = 42,
        Border = 5,
        Lip = 8,
        Gloss = 0.1f,
    };

    /// <summary>The panel lies over all that was added to the parent before it.</summary>
    /// <param name="canQuit">Nothing is lost by it here.</param>
    public static Button AddSettings(this SceneObject parent, bool canQuit = false)
    {
        // Made before the panel, so the open panel covers it.
        Button opener = parent.AddIconButton("Settings", Icons.Settings, Style.Tool);
        SceneObject all = parent.AddChild("Settings panel").Add<Rect>().Stretch().Object;
        Image shade = all.AddShade();
        // The shade fills the parent, so a tap beside the board lands on this button and closes
        // the panel.
        Button beside = shade.Object.Add<Button>();
        SceneObject board = all.AddPanel("Panel", Style.Board, SettingsPanel.Width, SettingsPanel.Height).StandSmaller().Object;
        // What isn't a switch must not count as a tap beside the panel.
        board.Add<PointerBlocker>();
        SceneObject ribbon = board.AddPanel("Ribbon", Style.Action, 600, 150).PinTo(0.5f, 1).At(0, 62).Object;
        Label title = ribbon.AddLabel("", Style.Title).Says(texts => texts.Settings);
        // The lip's height is added on one side to keep the title off the ribbon's lip.
        title.Object.Require<Rect>().Stretch(40, 40, 8, 8 + Style.Action.Lip);
        Button close = board.AddIconButton("Close settings", Icons.Close, Style.Bad, 112);
        close.Object.Add<BackKey>();
        close.Object.Require<Rect>().PinTo(1, 1).At(22, 22);
        AddWindowButtons(board, canQuit);
        Rect rows = board.AddArea("Rows", SettingsPanel.Width, SettingsPanel.Height);
        // Haptic has to stay last: the panel takes the last switch's row as the one to hide
        // without a gamepad. The switch sits on its track, so the row is its parent.
        SettingsSlider[] switches =
        [
            AddRow(rows.Object, SettingsType.Music, Icons.Music, FirstRow, texts => texts.Music),
            AddRow(rows.Object, SettingsType.Sounds, Icons.Sound, FirstRow - SettingsPanel.RowHeight, texts => texts.Sounds),
            AddRow(
                rows.Object,
                SettingsType.Haptic,
                Icons.Vibration,
                FirstRow - 2 * SettingsPanel.RowHeight,
                texts => texts.Haptic
            ),
        ];
        // The parts are set in the initialiser because the panel needs them as soon as it is
        // created and enabled: it listens to the close buttons then, and clears the shade.
        SettingsPanel panel = all.Add<SettingsPanel>(made =>
        {
            (made.Blackout, made.Panel) = (shade, board);
            made.CloseButtons = [close, beside];
            made.Sliders = switches;
            (made.Rows, made.HapticRow) = (rows, switches[^1].Object.Parent!);
        });
        opener.Object.TurnWhenClicked(opener.Object.GetInChildren<Image>()!.Object);
        // The button takes the panel's OnShow when it is created, so the panel must exist by now.
        opener.Object.Add<SettingsButton>(button => button.SettingsPanel = panel);
        return opener;
    }

    private static void AddWindowButtons(SceneObject board, bool canQuit)
    {
        // Needs a board that is already in a scene, and so a parent that is.
        InputState input = board.Scene!.Loop.GetOrCreate<InputState>();
        Button fill = board.AddTextButton("Full screen (F11)", Style.Tool, Style.Small with { Size = 38 }, 430, 112);
        fill.Clicked.Add(() => input.Press(ActionMap.FullScreen));
        // Alone, the button stands in the middle. Beside Quit it moves left and spans -365 to 65,
        // while Quit spans 91 to 361, a gap of 26.
        fill.Object.Require<Rect>().PinTo(0.5f, 0).At(canQuit ? -150 : 0, 54);
        if (!canQuit)
            return;
        Button quit = board.AddTextButton("Quit", Style.Bad, Style.Small with { Size = 38 }, 270, 112);
        quit.Clicked.Add(input.RequestClose);
        quit.Object.Require<Rect>().PinTo(0.5f, 0).At(226, 54);
    }

    /// <summary>
    /// Gives back the switch on the track, not the row. The caption is passed as a function of the
    /// texts, not as fixed words.
    /// </summary>
    private static SettingsSlider AddRow(
        SceneObject board,
        SettingsType type,
        Icon sign,
        float y,
        Func<MenuTexts, string> caption
    )
    {
        SceneObject row = board.AddArea($"{type} row", 720, 150).At(0, y).Object;
        // The words switch as well.
        row.Add<PointerBlocker>();
        Image image = row.AddImage(sign, 92);
        image.Object.Require<Rect>().PinTo(0, 0.5f).At(10, 0);
        image.Outline = 4;
        row.AddLabel("", Style.Caption, 360, 90).Says(caption).Object.Require<Rect>().PinTo(0, 0.5f).At(130, 0);
        Rect track = row.AddPanel($"{type} switch", s_track, SwitchWidth, 92).PinTo(1, 0.5f).At(0, 0);
        Rect knob = track.Object.AddPanel("Knob", s_knob, KnobSize, KnobSize + 6);
        // The knob lies over the track and would otherwise catch the taps meant for the row's
        // button.
        knob.Object.Require<Panel>().MeetsPointer = false;
        return track.Object.Add<SettingsSlider>(made =>
        {
            (made.Type, made.Knob, made.SliderBack) = (type, knob, track.Object.Require<Panel>());
            made.ActivateButton = row.Add<Button>();
            // (190 - 84) / 2 = 53: that far from the middle, the knob's edge meets the end of the
            // track.
            made.Reach = (SwitchWidth - KnobSize) / 2;
            (made.OffColor, made.OnColor) = (Colour.FromRgb(0x6B55A8), Colour.FromRgb(0x6FD04E));
        });
    }
}

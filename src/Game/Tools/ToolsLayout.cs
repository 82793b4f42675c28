/*
 * Builds the pieces of the tools window and holds their sizes and looks. Window is the template of
 * the frame, with a list of groups and a page of options; ToolsWindow then fills both lists
 * through the Add methods. Nothing is remembered here: heights are worked out from the text before
 * a row is made, and what a press does is passed in by the caller.
 */
using Engine.Diagnostics;
using Engine.Interface;
using Engine.Scenes;
using Game.Looks;
using Toolkit.Debugging;

namespace Game.Tools;

/// <summary>How the tools window looks: plain and dense, since nobody plays with it.</summary>
internal static class ToolsLayout
{
    /// <summary>More would take their time to lay out, and nobody reads them.</summary>
    public const int MostTexts = 60;

    private const int Order = 5000;
    private const float Height = 980;
    /// <summary>
    /// The two lists must fit the panel's width of 1010: margins of 20 on both sides, 300 for the
    /// tabs and 650 for the page leave 20 between them.
    /// </summary>
    private const float TabsWidth = 300;
    private const float PageWidth = 650;
    private const float RowHeight = 74;

    /// <summary>All groups are in sight without scrolling.</summary>
    private const float TabHeight = 54;
    /// <summary>
    /// Counts for tabs and rows alike. Fifteen tabs need 15 * 54 + 14 * 10 = 950 of the 980 in
    /// height; a sixteenth goes beyond it.
    /// </summary>
    private const float Gap = 10;

    /// <summary>How many letters fit on a line, by experience.</summary>
    private const int LettersInLine = 43;
    /// <summary>
    /// Goes with the letters of s_small, as LettersInLine does; with another size both need a new
    /// measure.
    /// </summary>
    private const float LineHeight = 36;

    private static readonly PanelLook s_plain = Style.Tool with { Radius = 16, Border = 4, Lip = 6 };
    private static readonly PanelLook s_chosen = Style.Good with { Radius = 16, Border = 4, Lip = 6 };
    private static readonly PanelLook s_slot = Style.Groove with { Radius = 16 };
    private static readonly TextLook s_letters = new(32) { Thickness = 2 };
    private static readonly TextLook s_small = new(26) { Thickness = 1 };

    public static readonly Template Window = new(
        "Tools",
        root =>
        {
            root.Add<Rect>();
            root.Add<Canvas>().Order = Order;
            SceneObject board = root.AddPanel("Tools panel", Style.Board with { Radius = 30 }, 1010, Height + 40).Object;
            board.Add<PointerBlocker>();
            ScrollView tabs = board.AddList("Groups", TabsWidth, Height, Gap);
            tabs.Object.Require<Rect>().PinTo(0, 0.5f).At(20, 4);
            ScrollView page = board.AddList("Options", PageWidth, Height, Gap);
            page.Object.Require<Rect>().PinTo(1, 0.5f).At(-20, 4);
            // ToolsWindow touches Panel as soon as it is created, so its parts have to be set by
            // then.
            root.Add<ToolsWindow>(window => (window.Panel, window.Tabs, window.Page) = (board, tabs, page));
        }
    );

    public static void AddTab(SceneObject list, string name, bool isChosen, Action open) =>
        list.AddTextButton(name, isChosen ? s_chosen : s_plain, s_letters, TabsWidth, TabHeight, open);

    /// <summary>
    /// Rows are 24 narrower than the page, 626 in all. Whatever is put into a row reckons with the
    /// same width.
    /// </summary>
    public static SceneObject AddRow(SceneObject list, float height = RowHeight) =>
        list.AddArea("Row", PageWidth - 24, height).Object;

    public static void AddHalfButton(SceneObject row, DebugOption option, bool isRight)
    {
        // (650 - 24 - 10) / 2 = 308. One half is pinned to the left edge and one to the right,
        // which leaves the gap in the middle.
        float width = (PageWidth - 24 - Gap) / 2;
        Button button = row.AddTextButton(option.Name, s_plain, s_letters, width, RowHeight, option.Press);
        button.Object.Require<Rect>().PinTo(isRight ? 1 : 0, 0.5f).At(0, 0);
    }

    /// <returns>Where the option's value shows, if it has one.</returns>
    public static Label? AddOption(SceneObject list, DebugOption option, Action edit)
    {
        const float SlotWidth = 200;
        // Zero without a description, so the row keeps its 74; one of two lines makes it 74 + 2 *
        // 36 = 146.
        int lines = LinesOf(option.About);
        SceneObject row = AddRow(list, RowHeight + lines * LineHeight);
        // A value takes 200 and the gap 10, which leaves 416 of 626 for the name.
        float width = PageWidth - 24 - (option.Read is null ? 0 : SlotWidth + Gap);
        if (option.Press is { } press)
            row.AddTextButton(option.Name, s_plain, s_letters, width, RowHeight, press)
                .Object.Require<Rect>()
                .PinTo(0, 1)
                .At(0, 0);
        else
            AddLetters(row, option.Name, s_letters, width, RowHeight);
        if (option.About is { } about)
            AddLetters(row, about, s_small, PageWidth - 24, lines * LineHeight).Object.Require<Rect>().PinTo(0, 0).At(0, 0);
        // Null tells ToolsWindow that there is no label to keep up to date; edit is then never
        // used.
        if (option.Read is null)
            return null;
        Button slot = row.AddButton($"{option.Name} value", s_slot, SlotWidth, RowHeight, edit);
        slot.Object.Require<Rect>().PinTo(1, 1).At(0, 0);
        // Starts empty: ToolsWindow writes the value in each frame while it is open.
        return slot.Object.AddLabel("", s_letters);
    }

    /// <summary>An error shows its title until it is pressed.</summary>
    public static void AddMessage(SceneObject list, ErrorLog.IMessage message, Action expand)
    {
        // The flag belongs to the message. The caller's expand clears it and asks for a new fill,
        // which then comes to the branch with the full text.
        if (message.ExpandButtonActive)
            list.AddTextButton(
                message.Title,
                Style.Bad with
                {
                    Radius = 16,
                    Border = 4,
                    Lip = 6,
                },
                s_letters,
                PageWidth - 24,
                RowHeight,
                expand
            );
        else
            AddText(list, $"{message.Title} {message.Message}");
    }

    public static void AddText(SceneObject list, string text)
    {
        const int MostLetters = 1500;
        // Cut before the lines are counted, so that the height fits what is shown and not the
        // whole text.
        string shown = text.Length > MostLetters ? text[..MostLetters] : text;
        float height = LinesOf(shown) * LineHeight;
        AddLetters(AddRow(list, height), shown, s_small, PageWidth - 24, height);
    }

    private static Label AddLetters(SceneObject parent, string text, TextLook look, float width, float height)
    {
        Label label = parent.AddLabel(text, look, width, height);
        label.Alignment = TextAlignment.Left;
        // Only a starting place: AddOption pins the description anew to the other edge, away from
        // the name.
        label.Object.Require<Rect>().PinTo(0, 1).At(0, 0);
        return label;
    }

    /// <summary>
    /// An estimate by letters, not a measure. An empty line counts as 1, 42 letters as 1, 43
    /// already as 2, and 100 as 1 + 100 / 43 = 3.
    /// </summary>
    private static int LinesOf(string? text) =>
        text is null ? 0 : Log.Plain(text).Split('\n').Sum(line => 1 + line.Length / LettersInLine);
}

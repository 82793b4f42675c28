/*
 * Shows the groups of the DebugConsole, the error log and the event book, and lets values be
 * edited by keyboard. Each frame it hears the keys, rebuilds both lists if something made them
 * stale, and then writes the current values into the labels. Changes only set _isStale; Fill alone
 * builds. An edit lives in _edited and _typed, and the console's IsTyping, set from them, keeps
 * ShortCutsHandler from acting on the same keys.
 */
using Engine.Input;
using Engine.Interface;
using Engine.Scenes;
using Game.Shell.Mediation;
using StraelUtils;
using Toolkit.Debugging;

namespace Game.Tools;

/// <summary>
/// The panel for who tunes the game: F12 opens and closes it, over everything and without a pause. On the left the groups
/// of options, on the right those of one group. A value is pressed, then typed.
/// </summary>
internal sealed class ToolsWindow : Component
{
    private const string Key = "F12";
    private const string LogTab = "Log";
    private const string EventsTab = "Events";

    /// <summary>
    /// Only the values on the open page. An option gets in here only if it has a Read, which is why
    /// EveryFrame may call it unchecked.
    /// </summary>
    private readonly List<(Label Label, DebugOption Option)> _values = [];
    private string _tab = "";
    private DebugOption? _edited;
    private string _typed = "";
    /// <summary>
    /// How many events there were at the last fill; a different count makes the page stale.
    /// </summary>
    private int _eventsShown;
    private bool _isStale;

    public SceneObject Panel { get; set; } = null!;
    public ScrollView Tabs { get; set; } = null!;
    public ScrollView Page { get; set; } = null!;

    private DebugConsole Console => Loop.Get<DebugConsole>();
    private ErrorLog Errors => Loop.Get<ErrorLog>();
    private EventBook Events => Loop.GetOrCreate<EventBook>();

    protected override void WhenCreated()
    {
        Console.Changed += Age;
        Panel.ActiveSelf = false;
    }

    /// <summary>
    /// The console may outlive the window and would go on calling it.
    /// </summary>
    protected override void WhenDestroyed() => Console.Changed -= Age;

    protected override void EveryFrame()
    {
        // Also for the key that ends it, whoever hears of that first.
        Console.IsTyping = Panel.ActiveSelf && _edited is not null;
        foreach (InputEvent happened in Loop.Get<InputState>().Events)
            if (happened.Kind == InputKind.KeyDown)
                Hear(happened.Code);
        // A closed window isn't filled at all. Nothing is missed, since F12 marks it stale when it
        // opens again.
        if (!Panel.ActiveSelf)
            return;
        // The log and the events age the page only while their own tab is open, so a busy log
        // doesn't rebuild the options.
        _isStale |= (_tab == LogTab && Errors.HasChanged) || (_tab == EventsTab && Events.Count != _eventsShown);
        if (_isStale)
            Fill();
        // Comes after Fill, so that new labels have their text in the same frame. Dots stand for a
        // value that waits for its first digit.
        foreach ((Label label, DebugOption option) in _values)
            label.Text = option == _edited && _typed.Length == 0 ? "..." : option.Read!();
    }

    /// <summary>
    /// Only a mark: many changes within a frame cost one fill.
    /// </summary>
    private void Age() => _isStale = true;

    private void Hear(string key)
    {
        if (key == Key)
        {
            Panel.ActiveSelf = !Panel.ActiveSelf;
            (_edited, _isStale) = (null, true);
        }
        else if (Panel.ActiveSelf && _edited is { } option)
        {
            Type(option, key);
        }
    }

    private void Type(DebugOption option, string key)
    {
        // An option for a key takes the very next one and is done. F12 can't be chosen, since Hear
        // keeps it for the window.
        if (option.TakesKey)
        {
            option.Write!(key == "Backspace" ? "" : key);
            _edited = null;
            return;
        }
        const string Keypad = "Keypad ";
        // "Keypad 5" counts as "5".
        if (key.StartsWith(Keypad, StringComparison.Ordinal))
            key = key[Keypad.Length..];
        if (key == "Backspace")
            _typed = _typed.Length > 0 ? _typed[..^1] : "";
        else if (key is [>= '0' and <= '9'] or ".")
            _typed += key;
        else
            return;
        // Written after each key, without waiting for an end: typing 12.5 writes "1", "12", "12."
        // and "12.5". Erasing everything writes "0". Enter is ignored; the edit lasts until
        // another value is picked for typing, a tab is opened or F12 is pressed.
        option.Write!(_typed.Length == 0 ? "0" : _typed);
    }

    private void Edit(DebugOption option)
    {
        // A switch turns at once and never takes keys. Whatever doesn't read as "True" counts as
        // off.
        if (option.IsSwitch)
            option.Write!(option.Read!() == bool.TrueString ? bool.FalseString : bool.TrueString);
        else
            (_edited, _typed) = (option, "");
    }

    private void Open(string tab)
    {
        (_tab, _edited, _isStale) = (tab, null, true);
        // Another tab starts from its beginning. Fill doesn't set the place, so a mere refresh
        // doesn't ask for this jump.
        Page.Place = new(0, 1);
    }

    private void Fill()
    {
        _isStale = false;
        // The labels go with the rows cleared below, so EveryFrame must not find them here any
        // more.
        _values.Clear();
        Utilities.ClearContainer(Tabs.Content!.Object);
        Utilities.ClearContainer(Page.Content!.Object);
        // Groups may share a name; they get one tab, and their options come one after the other on
        // its page.
        string[] tabs = [.. Console.Groups.Select(group => group.Cathegory).Distinct(), LogTab, EventsTab];
        // Nothing chosen yet, or the chosen group is gone. The first tab exists in any case, as
        // Log and Events are always added.
        if (!tabs.Contains(_tab))
            _tab = tabs[0];
        foreach (string tab in tabs)
            ToolsLayout.AddTab(Tabs.Content!.Object, tab, tab == _tab, () => Open(tab));
        if (_tab == LogTab)
            FillLog();
        else if (_tab == EventsTab)
            FillEvents();
        else
            FillOptions(Console.Groups.Where(group => group.Cathegory == _tab).SelectMany(group => group.Options));
    }

    private void FillOptions(IEnumerable<DebugOption> options)
    {
        // The row whose right half is still free, or null if the next button has to begin one.
        // Three plain buttons make a full row and a half one.
        SceneObject? half = null;
        foreach (DebugOption option in options)
        {
            if (option is { Press: not null, Read: null, About: null })
            {
                // Plain buttons stand two in a row.
                bool isSecond = half is not null;
                SceneObject row = half ?? ToolsLayout.AddRow(Page.Content!.Object);
                ToolsLayout.AddHalfButton(row, option, isSecond);
                half = isSecond ? null : row;
                continue;
            }
            // Anything larger closes a half row. Otherwise a later button would jump up into it,
            // ahead of this option.
            half = null;
            if (ToolsLayout.AddOption(Page.Content!.Object, option, () => Edit(option)) is { } value)
                _values.Add((value, option));
        }
    }

    private void FillLog()
    {
        // Taken back on every fill; left on, it would have the log rebuilt in each frame.
        Errors.HasChanged = false;
        ToolsLayout.AddHalfButton(ToolsLayout.AddRow(Page.Content!.Object), new DebugOption("Clear Log", Errors.Clear), false);
        // The last messages come first, and only the first 60 of them are laid out.
        foreach (ErrorLog.IMessage message in Errors.Messages.Reverse().Take(ToolsLayout.MostTexts))
            ToolsLayout.AddMessage(Page.Content!.Object, message, () => (message.ExpandButtonActive, _isStale) = (false, true));
    }

    private void FillEvents()
    {
        _eventsShown = Events.Count;
        foreach (string line in Events.Lines.Reverse().Take(ToolsLayout.MostTexts))
            ToolsLayout.AddText(Page.Content!.Object, line);
    }
}

using Engine.Composition;
using Engine.Scenes;
using Game.Shell.Covers;
using Game.Shell.Popups;
using Game.Shell.WorldWindows;
using Toolkit.Utils;
using Toolkit.Windows;

namespace Game.Shell.Commands;

/// <summary>What comes before what, where several things are due.</summary>
public enum MenuTurn
{
    BrokenBattle,
    Reward,

    // From here on these are new things, of which a visit brings one.
    Style,
    Hero,
    Tab,
    Lesson,

    /// <summary>Only helps where it can, and is in nobody's way.</summary>
    Hint,
}

/// <summary>Something that would like to open over the menu.</summary>
/// <param name="IsWanted">Asked when its turn comes, and again as long as it says no. It should ask the player's record.</param>
public sealed record MenuEntry(MenuTurn Turn, Func<bool> IsWanted, Action Open)
{
    /// <summary>None: as soon as no popup and nothing in the round is on the screen any more.</summary>
    public Func<bool>? IsOver { get; init; }

    /// <summary>New things of one topic, such as the steps of a lesson, may come in the same visit.</summary>
    public string? Topic { get; init; }

    /// <summary>It may come again in this visit, whenever it is wanted.</summary>
    public bool Repeats { get; init; }
}

/// <summary>
/// Everything that opens over the menu unasked comes through here, one after the other, when the player's hands are free.
/// What answers a tap doesn't. The queue goes with the menu; what hasn't been shown is found wanted again next time.
/// </summary>
public sealed class MenuQueue : ITickable, IDisposable
{
    private const float CalmSeconds = 0.3f;
    private const float CoverSeconds = 0.3f;

    /// <summary>So long the player waits at most for what is about to open, once he sees the menu: coins may still fly into their places.</summary>
    private const float ArrivalSeconds = 4;

    private readonly GameLoop _loop;
    private readonly DataProvider<MenuQueue>? _slot;
    private readonly List<MenuEntry> _entries = [];
    private readonly List<Func<bool>> _holds = [];
    private readonly LiniarCommandManager<MenuQueue> _commands = new("Menu", selfDestruct: false);
    private MenuEntry? _newThing;
    private float _calmFor = -CoverSeconds;
    private float _arrivedFor;
    private bool _isOpen;

    public MenuQueue(GameLoop loop, DataProvider<MenuQueue>? slot = null)
    {
        (_loop, _slot) = (loop, slot);
        _slot?.SetValue(this);
    }

    /// <summary>Something has come up by itself and isn't over yet.</summary>
    public bool IsShowing => _commands.GetCommandsCount() > 0;

    /// <summary>The player is where news are told. Elsewhere only lessons come, which may be about that very place.</summary>
    public Func<bool> IsAtBoard { get; set; } = static () => true;

    /// <summary>Something opens in a moment, so the player had better not begin anything else.</summary>
    public bool IsAboutToShow { get; private set; }

    /// <summary>The menu is there to be seen.</summary>
    public void Begin() => _isOpen = true;

    public void Add(MenuEntry entry) => _entries.Add(entry);

    /// <summary>Nothing opens while this says that the player is busy.</summary>
    public void HoldWhile(Func<bool> isBusy) => _holds.Add(isBusy);

    public void Tick()
    {
        bool isFree = _isOpen && !_commands.Pause && !IsShowing;
        _arrivedFor = isFree && !IsMenuCovered && IsAtBoard() ? _arrivedFor + _loop.Clock.RealDelta : 0;
        IsAboutToShow = _arrivedFor is > 0 and < ArrivalSeconds && FindNext() is { Turn: < MenuTurn.Lesson };
        if (!isFree)
            return;
        if (IsPlayerBusy())
        {
            _calmFor = Math.Min(_calmFor, 0);
            return;
        }
        _calmFor += _loop.Clock.RealDelta;
        if (_calmFor < CalmSeconds)
            return;
        _calmFor = 0;
        if (FindNext() is { } next)
            Open(next);
    }

    public void Dispose()
    {
        _commands.Release();
        if (_slot?.Value == this)
            _slot.SetValue(null);
    }

    /// <summary>A note would lie over whatever opens. While it is read, the player may go on.</summary>
    private static bool IsMenuCovered =>
        FirstLoadScreen.HasInstance
        || PopupsService.IsAnyInTheWay
        || UIEvents.IsWindowOpen(PopupsType.AutoCloseMessage)
        || UIEvents.IsAnyWindowOpen<Screens3D>();

    private bool IsPlayerBusy() => IsMenuCovered || _holds.Exists(isBusy => isBusy());

    private static bool IsNewThing(MenuEntry entry) => entry.Turn is >= MenuTurn.Style and < MenuTurn.Hint;

    private MenuEntry? FindNext() =>
        _entries.Where(MayCome).OrderBy(entry => entry.Turn).FirstOrDefault(entry => entry.IsWanted());

    private bool MayCome(MenuEntry entry) => (entry.Turn >= MenuTurn.Lesson || IsAtBoard()) && MayComeNow(entry);

    private bool MayComeNow(MenuEntry entry) =>
        !IsNewThing(entry) || _newThing is null || (entry.Topic is not null && entry.Topic == _newThing.Topic);

    private void Open(MenuEntry entry)
    {
        if (!entry.Repeats)
            _entries.Remove(entry);
        if (IsNewThing(entry))
            _newThing = entry;
        bool isUp = false;
        _commands.Add(
            new FuncCommand(() =>
            {
                if (!isUp)
                {
                    isUp = true;
                    entry.Open();
                }
                return entry.IsOver?.Invoke() ?? true;
            })
        );
    }
}

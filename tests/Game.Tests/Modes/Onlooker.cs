/*
 * Saves numbered pictures of a MenuGame, either when asked through Keep or by itself when
 * something new has stood open long enough. The constructor opens an offscreen display and hangs
 * Watch on the game's AfterFrame, so the check runs after each frame. Watch compares the names
 * from FindOpen with those it remembers, and passes whatever is due to Keep. Dispose has to be
 * called to unhook it from the game.
 */
using System.Globalization;
using System.Numerics;
using Desktop;
using Engine.Devices;
using Engine.Input;
using Engine.Interface;
using Engine.Scenes;
using Game.Kinds;
using Game.Modes.Floors.Chest;
using Game.Modes.Floors.Results;
using Game.Shell.Popups;
using Game.Shell.WorldWindows;
using Game.Tests.Menu;
using Toolkit.Windows;

namespace Game.Tests.Modes;

/// <summary>Looks over a bot's shoulder, and keeps a picture of everything that comes up.</summary>
internal sealed class Onlooker : IDisposable
{
    /// <summary>By then what has come up stands still.</summary>
    private const float Patience = 1;

    private readonly MenuGame _game;
    private readonly string _folder;
    private readonly Display _display;
    private readonly Dictionary<string, double> _cameUp = [];
    private readonly HashSet<string> _seen = [];
    /// <summary>
    /// Runs on through all chapters, so files sort in the order in which they were taken.
    /// </summary>
    private int _pictures;

    public Onlooker(MenuGame game, string folder, int width = 1280, int height = 720)
    {
        (_game, _folder) = (game, Directory.CreateDirectory(folder).FullName);
        _display = new Display(Window.OpenOffscreen(width, height));
        // Tells the game the size of the offscreen window, so that it lays itself out for the
        // picture.
        game.Feel(new InputEvent(InputKind.Resized, new Vector2(width, height)));
        game.AfterFrame = Watch;
    }

    /// <summary>Stands before the number of each picture.</summary>
    public string Chapter { get; set; } = "";

    /// <summary>Otherwise only what is asked for is kept.</summary>
    public bool IsWatching { get; set; } = true;

    public void Keep(string what)
    {
        string number = (++_pictures).ToString("000", CultureInfo.InvariantCulture);
        _display.Save(_game.GameRun, Path.Combine(_folder, $"{number}-{Chapter}-{what}.png"));
    }

    public void Dispose()
    {
        // Unhooked before the display goes, so that no later frame can draw on a disposed one.
        _game.AfterFrame = null;
        _display.Dispose();
    }

    private void Watch()
    {
        // Nothing is forgotten or timed during a pause. What was already waiting before it and is
        // still open may be due at once afterwards.
        if (!IsWatching)
            return;
        HashSet<string> open = [.. FindOpen()];
        // Forgetting both the time and the picture lets a window that closes and opens again be
        // kept once more.
        foreach (string gone in _cameUp.Keys.Where(name => !open.Contains(name)).ToArray())
        {
            _cameUp.Remove(gone);
            _seen.Remove(gone);
        }
        double now = _game.Loop.Clock.RealNow;
        foreach (string name in open)
            _cameUp.TryAdd(name, now);
        // Add is reached only after the patience has run out, and is true only the first time. A
        // window up since 10.0 is kept at about 11.0 and then not again while it stays open. Those
        // due in the same frame share one picture, their names joined by a plus.
        string[] due = [.. open.Where(name => now - _cameUp[name] >= Patience && _seen.Add(name))];
        if (due.Length > 0)
            Keep(string.Join("+", due));
    }

    private IEnumerable<string> FindOpen()
    {
        foreach (string window in (string[])[.. Open<Screens3D>(), .. Open<PopupsType>(), .. Open<TutorialScreen>()])
            yield return window;
        foreach (MainMenu tab in (MainMenu[])[MainMenu.MainMerge, MainMenu.BossChests, MainMenu.QuestRewards])
            if (UIEvents.IsWindowOpen(tab))
                yield return $"{tab}";
        // The names below are parts of the results window, so they are looked up only while it is
        // open.
        if (!UIEvents.IsWindowOpen(Screens3D.WinLose_floors))
            yield break;
        var result = _game.Find<WinLose3D>();
        if (result.Pets.PetLoadText.Object.ActiveInHierarchy)
            yield return "PetShadow";
        if (result.Pets.Offer.BtnContainer.ActiveInHierarchy)
            yield return "PetOffer";
        if (result.BodySkins.Offer.BtnContainer.ActiveInHierarchy)
            yield return "SkinOffer";
        if (result.CasinoChestProgressionInformer.Object.ActiveInHierarchy)
            yield return "ChestBar";
        if (result.Claims.X1ClaimBtn.Btn.Object.ActiveInHierarchy)
            yield return "Claim";
    }

    private static IEnumerable<string> Open<T>()
        where T : struct, Enum =>
        Enum.GetValues<T>().Where(window => UIEvents.IsWindowOpen(window)).Select(window => $"{window}");
}

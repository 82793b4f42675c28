/*
 * Watches the data folder's list of troubles and turns it into messages for the player. Begin puts
 * the component among the lasting objects, and WhenCreated builds a warning plate there, hidden at
 * first. EveryFrame shows the plate for as long as something is unsaved and asks for another save
 * at intervals. Damaged files are reported apart from that, by popup, and only in the main menu.
 */
using Engine.Interface;
using Engine.Scenes;
using Engine.Storage;
using Game.Kinds;
using Game.Looks;
using Game.Shell.Popups;
using Toolkit.Windows;

namespace Game.Shell;

/// <summary>Tells the player what became of their files, and keeps trying to save what the disk has refused.</summary>
public sealed class SaveWatch : Component
{
    private const int Layer = 1900;
    private const float RetrySeconds = 3;
    private const string SaveFile = Game.Shell.Phases.Settings.SaveFile_userPrg;

    private DataFolder _data = null!;
    private SceneObject _note = null!;
    private float _sinceRetry;

    public static void Begin(GameLoop loop) => loop.Lasting.Create("Saves").Add<SaveWatch>();

    protected override void WhenCreated()
    {
        _data = Loop.Get<DataFolder>();
        _note = Loop.Lasting.AddCanvas("Can't save", Layer);
        // The warning may lie over a running game, so clicks have to go through to what is below.
        _note.Require<Canvas>().MeetsPointer = false;
        SceneObject plate = _note.AddPanel("Plate", Style.Bad, 940, 190).PinTo(0.5f, 1).At(0, -120).Object;
        Label text = plate.AddLabel(
            "Your progress can't be saved!<br>Is the disk full? Make some room,<br>and don't close the game before this is gone.",
            Style.Small,
            900,
            160
        );
        text.Object.Require<Rect>().At(0, Style.Bad.Lip / 2);
        _note.ActiveSelf = false;
    }

    protected override void EveryFrame()
    {
        bool isUnsaved = _data.Troubles.IsAnythingUnsaved;
        if (_note.ActiveSelf != isUnsaved)
            _note.ActiveSelf = isUnsaved;
        // Going back to 0 on success gives the next trouble its full wait. With frames of one
        // second the sum runs 1, 2, 3, 4, and the retry comes at 4, since 3 isn't more than 3.
        _sinceRetry = isUnsaved ? _sinceRetry + Clock.RealDelta : 0;
        if (_sinceRetry > RetrySeconds)
        {
            _sinceRetry = 0;
            _data.SaveAgain();
        }
        // In the menu the player has time to read.
        if (UIEvents.IsWindowOpen(MainMenu.MainMerge) && !PopupsService.IsAnyInTheWay)
            TellOfDamage();
    }

    private void TellOfDamage()
    {
        if (!_data.Troubles.TryTakeDamage(out (string File, Damage Damage) found))
            return;
        // Asked before the file's name, so a file that fell back to its backup gets this message
        // whichever file it is.
        if (found.Damage == Damage.TookBackup)
            PopupsService.ShowNotification(
                "Ouch!",
                "Your newest save was damaged.<br>You go on from the one before it, so the last minutes may be missing."
            );
        else if (found.File == SaveFile)
            PopupsService.ShowNotification(
                "Oh no!",
                $"Your save is damaged, so you begin anew. The old one is kept in<br>{_data.Root}<br>Have you a copy? Close the game and put it there."
            );
        else
            PopupsService.ShowNotification(
                "Ouch!",
                "Some of your settings were damaged.<br>Please look whether all is as you like it."
            );
    }
}

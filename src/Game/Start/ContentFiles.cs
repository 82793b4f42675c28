/*
 * Gathers the declarations of content files into one ContentFolder. Each part of the game declares
 * its own files on the folder, the shared ones first and then those of each mode, and the filled
 * folder goes back to the caller.
 */
using Engine.Storage;
using Game.Battle.Running;
using Game.Battle.Waves;
using Game.Hero.Catalogue;
using Game.Hero.Roster;
using Game.Hero.Skills;
using Game.Hero.Styles;
using Game.Profile.Remote;
using Game.Profile.Streak;
using Game.Shell.Phases;
using Game.Shell.Popups;
using Game.Shell.Texts;
using Game.Shell.Tutorials;

namespace Game.Start;

/// <summary>The designer's files, and what each of them holds. A mode's own files are declared by the mode.</summary>
public static class ContentFiles
{
    public static ContentFolder Open() => Open(ContentFolder.BesideProgram);

    /// <summary>
    /// Takes another root than the program's own folder, with the same declarations.
    /// </summary>
    public static ContentFolder Open(string root)
    {
        var content = new ContentFolder(root);
        RemoteContent.Declare(content);
        PopupsCollection.Declare(content);
        MenuTexts.Declare(content);
        MenuDoors.Declare(content);
        // Reading Lessons runs the static initializers of InterfaceRoots, so the window layers are
        // put together here at the latest.
        TutorialsSequenceAsset.Declare(content, InterfaceRoots.Lessons);
        BattleServices.Declare(content);
        PartsContent.Declare(content);
        StylesContent.Declare(content);
        HeroContent.Declare(content);
        PassiveSkillsData.Declare(content);
        DatabaseAbillities.Declare(content);
        ExpProgressData.Declare(content);
        WinStreakInstaller.Declare(content);
        CameraPreset.Declare(content);
        // A mode added to GameModes.All has its files declared here without a change to this
        // method.
        foreach (GameMode mode in GameModes.All)
            mode.Content(content);
        return content;
    }
}

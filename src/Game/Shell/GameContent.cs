using Engine.Scenes;
using Engine.Storage;
using Game.Battle.Running;
using Game.Battle.Waves;
using Game.Hero.Catalogue;
using Game.Hero.Roster;
using Game.Hero.Styles;
using Game.Modes.Floors.Levels;
using Game.Profile.Remote;
using Game.Profile.Streak;
using Game.Shell.Popups;
using Game.Shell.Texts;

namespace Game.Shell;

/// <summary>The designer's files, and what each of them holds. A new kind of file is declared here.</summary>
public static class GameContent
{
    public static ContentFolder Of(GameLoop loop) => loop.TryGet<ContentFolder>() ?? loop.Install(Open());

    public static ContentFolder Open() => Open(ContentFolder.BesideProgram);

    public static ContentFolder Open(string root)
    {
        var content = new ContentFolder(root);
        RemoteContent.Declare(content);
        PopupsCollection.Declare(content);
        MenuTexts.Declare(content);
        BattleServices.Declare(content);
        PartsContent.Declare(content);
        StylesContent.Declare(content);
        HeroContent.Declare(content);
        ExpProgressData.Declare(content);
        FloorsContent.Declare(content);
        WinStreakInstaller.Declare(content);
        CameraPreset.Declare(content);
        return content;
    }
}

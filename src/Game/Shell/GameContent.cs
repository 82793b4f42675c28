using Engine.Storage;
using Game.Shell.Remote;

namespace Game.Shell;

/// <summary>The designer's files, and what each of them holds.</summary>
public static class GameContent
{
    public static ContentFolder Open()
    {
        var content = new ContentFolder(ContentFolder.BesideProgram);
        RemoteContent.Declare(content);
        return content;
    }
}

/*
 * Reads the win streak settings from the game's content and binds them together with
 * WinStreakService, which takes them in its constructor.
 */
using Engine.Scenes;
using Engine.Storage;
using Game.Shell;
using Game.Shell.Composition;

namespace Game.Profile.Streak;

internal sealed class WinStreakInstaller(GameLoop loop) : SerializedSceneInstaller
{
    /// <summary>
    /// Shared by Declare and InstallBindings, so the path that is read is the one declared.
    /// </summary>
    private const string Settings = "floors/streak";

    public static void Declare(ContentFolder content) => content.Declare<WinStreakDataAsset>(Settings);

    protected override void InstallBindings()
    {
        BindFromInstance(GameContent.Of(loop).Read<WinStreakDataAsset>(Settings));
        BindFromNew<WinStreakService>();
    }
}

using Engine.Scenes;
using Game.Shell.Composition;
using Game.Shell.DebugTools;
using Game.Tools.HotKeys;
using Toolkit.Debugging;

namespace Game.Tools;

/// <summary>
/// Brings the tools, but only into a game that was started with them. Otherwise there is no window, no hook into the game
/// and no key.
/// </summary>
internal sealed class ToolsInstaller : SerializedSceneInstaller
{
    /// <summary>Asked for on the command line.</summary>
    public static void AllowIn(GameLoop loop)
    {
        loop.Install(new DebugConsole());
        // From the very beginning: what is wrong with the player's files is told long before there is a window.
        loop.Install(loop.Lasting.Create("Error log").Add<ErrorLog>());
    }

    protected override void InstallBindings()
    {
        GameLoop loop = Container.Resolve<GameLoop>();
        if (loop.TryGet<DebugConsole>() is null)
            return;
        BindFromNew<DebugHotButtons>();
        BindFromNew<DebugMenuModifier>();
        BindFromNew<DebugLevelSelector>();
        BindFromNew<Modes_DebugService>();
        BindFromNew<Currencies_DebugService>();
        BindFromNew<Ads_DebugService>();
        BindFromNew<Player_DebugService>();
        BindFromNew<HeroPartsDebugService>();
        BindFromNew<Heroes_DebugService>();
        BindFromNew<Orbs_DebugService>();
        BindFromNew<Enemies_DebugService>();
        BindFromNew<Chest_DebugService>();
        BindFromNew<Looks_DebugService>();
        BindFromNew<ShortCutsHandler>();
        ToolsLayout.Window.Create(loop.Lasting);
    }
}

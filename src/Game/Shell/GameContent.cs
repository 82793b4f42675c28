using Engine.Scenes;
using Engine.Storage;

namespace Game.Shell;

/// <summary>The designer's files of a running game.</summary>
public static class GameContent
{
    public static ContentFolder Of(GameLoop loop) => loop.Get<ContentFolder>();
}

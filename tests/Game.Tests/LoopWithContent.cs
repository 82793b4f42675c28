using Engine.Scenes;
using Game.Start;

namespace Game.Tests;

/// <summary>A bare game that can read the designer's files.</summary>
internal static class LoopWithContent
{
    public static GameLoop Create()
    {
        var loop = new GameLoop();
        loop.Install(ContentFiles.Open());
        return loop;
    }
}

using System.Runtime.CompilerServices;
using Game.Kinds;

namespace Game.Tests.Modes;

public class BattleMemoryTests
{
    /// <summary>A battle is the largest thing in the game: whoever outlives one must let go of it.</summary>
    [Fact]
    public void Nothing_in_the_menu_remembers_the_battle_with_a_boss()
    {
        using var game = new FloorsGame();
        WeakReference world = FightBoss(game);
        game.Game.Run(1);
        GC.Collect();
        GC.WaitForPendingFinalizers();
        GC.Collect();
        Assert.False(world.IsAlive);
    }

    [MethodImpl(MethodImplOptions.NoInlining)]
    private static WeakReference FightBoss(FloorsGame game)
    {
        game.Enter(5, [(PartType.Head_Wazowski, 6), (PartType.Hands_Hander, 6), (PartType.Legs_Spider, 6)]);
        var world = new WeakReference(game.World);
        Assert.True(game.Play());
        game.GoToMenu();
        return world;
    }
}

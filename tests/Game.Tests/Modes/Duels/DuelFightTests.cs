/*
 * Tries DuelTrial in two quick ways: a hero with a single weapon against a bare opponent, and a
 * hero steered over the floor of the arena.
 */
using Engine.Diagnostics;
using Engine.Scenes;
using Gallery;
using Game.Hero.Catalogue;
using Game.Hero.Styles;
using Game.Kinds;

namespace Game.Tests.Modes.Duels;

public class DuelFightTests
{
    /// <summary>
    /// Left[0] is the player's share of health, so exactly 1 means he lost nothing in eight
    /// seconds.
    /// </summary>
    [Fact]
    public void No_weapon_hurts_its_wearer()
    {
        using IDisposable silence = Log.Capture([]);
        GameLoop loop = LoopWithContent.Create();
        StylesContent.Of(loop);
        foreach (PartType weapon in ShootingRange.Weapons(PartsContent.Of(loop)).ToArray())
            Assert.True(new DuelTrial([(weapon, 0)], []).Fight(atMost: 8).Left[0] == 1, $"{weapon} hurts its own hero.");
    }

    [Fact]
    public void No_corner_of_the_arena_is_out_of_reach() =>
        Assert.Empty(new DuelTrial([], [], Lead.StandsStill).WalkEverywhere());
}

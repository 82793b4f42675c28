using System.Numerics;
using Engine.Drawing;
using Engine.Scenes;
using Game.Modes.Survivor.Growth;

namespace Game.Tests.Modes;

public class CrystalWordsTests
{
    /// <summary>Each line is half as wide as the window.</summary>
    [Fact]
    public void Between_two_crystals_both_can_be_read_in_a_tall_window()
    {
        var visuals = Visuals.Of(new GameLoop());
        visuals.ScreenSize = new Vector2(540, 960);
        Assert.True(HeightBeside(-17) - HeightBeside(17) > 6);

        float HeightBeside(float way) => CrystalWords.Move(visuals, default, new Vector3(way, 0, 5), isInRing: true).Y;
    }
}

/*
 * Checks that the words of two crystals find places inside the window, clear of the clock, the
 * hero and each other. The second words are placed after the first have joined the taken boxes.
 */
using System.Numerics;
using Engine.Crowds;
using Game.Modes.Survivor.Growth;

namespace Game.Tests.Modes;

public class CrystalWordsTests
{
    /// <summary>The hero stands in the middle below the wave's clock, and each line is half as wide as a tall window.</summary>
    [Theory]
    [InlineData(540, 960, 80)]
    [InlineData(900, 900, 80)]
    [InlineData(1280, 800, 80)]
    [InlineData(1280, 800, 0)]
    public void Words_of_two_crystals_cover_neither_each_other_nor_clock_nor_hero(float width, float height, float apart)
    {
        var window = new Vector2(width, height);
        var middle = new Vector2(width / 2, height * 0.45f);
        var half = new Vector2(130, 30);
        List<FlatBox> taken =
        [
            new(new(width / 2 - 100, 0), new(width / 2 + 100, height * 0.25f)),
            FlatBox.Around(middle, new(60)),
        ];
        // The wishes lie at most 160 apart while words are 260 wide, so the second can't simply
        // have its wish beside the first.
        foreach (float side in (float[])[-apart, apart])
        {
            Vector2 wish = middle + new Vector2(side, -70);
            Vector2 place = CrystalWords.FreePlace(wish, wish, half, window, taken);
            // One less on each side, so that boxes which merely touch don't count as overlapping.
            FlatBox words = FlatBox.Around(place, half - Vector2.One);
            Assert.True(new FlatBox(Vector2.Zero, window).Contains(words));
            Assert.DoesNotContain(taken, other => other.Overlaps(words));
            taken.Add(words);
        }
    }
}

/*
 * Checks that PartsDBWrapper strings the parts of a slot into one queue of levels, by comparing
 * what it finds with the data it wraps. Both tests take that data from the services of a
 * BoardGame, which is disposed after each test.
 */
using Engine.Composition;
using Game.Hero.Catalogue;
using Game.Kinds;
using Game.Tests.Merge;

namespace Game.Tests.Hero;

public sealed class PartsQueueTests : IDisposable
{
    private const int Levels = 5;

    private readonly BoardGame _game = new();

    public void Dispose() => _game.Dispose();

    /// <summary>After the last level that is used comes the first of the slot's next part.</summary>
    [Theory]
    [InlineData(0, 0, 0)]
    [InlineData(4, 0, 4)]
    [InlineData(12, 2, 2)]
    [InlineData(-1, -1, 0)]
    [InlineData(100_000, -1, 0)]
    public void Higher_levels_lead_from_one_part_to_the_next(int place, int part, int level)
    {
        var origin = (BodyItemsData)_game.Services.Resolve<IBodyPartsDB>();
        var queue = new PartsDBWrapper(origin, Levels);
        queue.Initialize();
        Assert.Equal(Levels, PartsDBWrapper.PartMaxLevel);
        Assert.Equal(part >= 0, queue.HasItem(PartType.Hands_Handgun, place));
        Assert.Equal(part >= 0, queue.TryGetItemByQueue(PartType.Hands_Handgun, place, out ItemData found));
        if (part < 0)
            return;
        Assert.True(origin.TryGetSlotData(PartType.Hands_Handgun.ToSlotType(), out PlayerBodyItemData? slot));
        PlayerItemData expected = slot.data[part].Value!;
        Assert.Equal(expected.itemsData.data[level], found);
        // The found item carries its place in the whole queue as its level, 12 in the example and
        // not 2.
        Assert.Equal((expected.ItemsType, place), (found.Item!.Value!.Type, found.Item.Value.Level));
    }

    [Fact]
    public void A_torso_has_no_row()
    {
        var origin = (BodyItemsData)_game.Services.Resolve<IBodyPartsDB>();
        // For a torso the place does not count: 12 gives the same item as level 0 of the wrapped
        // data.
        Assert.True(new PartsDBWrapper(origin, Levels).TryGetItemByQueue(PartType.Torso_Doll, 12, out ItemData found));
        Assert.True(origin.TryGetItem(PartType.Torso_Doll, 0, out ItemData first));
        Assert.Equal(first, found);
    }
}

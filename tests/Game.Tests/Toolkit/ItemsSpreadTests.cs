using System.Numerics;
using Engine.Diagnostics;
using Engine.Scenes;
using Orix.ItemsSpread;
using Orix.Pool;

namespace Game.Tests.Toolkit;

public class ItemsSpreadTests
{
    private readonly GameLoop _loop = new();
    private readonly SpreadItem _coin = new Template("coin", root => root.Add<SpreadItem>()).Prototype.Require<SpreadItem>();
    private readonly Fountain _fountain;
    private readonly Transform _purse;
    private readonly List<float> _started = [];
    private readonly List<float> _ended = [];

    public ItemsSpreadTests()
    {
        _purse = _loop.Lasting.Create("purse").Transform;
        _purse.Position = new Vector3(4, 0, 0);
        _fountain = _loop.Lasting.Create("fountain").Add<Fountain>();
        _fountain.DefaultSpawnTransform = _fountain.Transform;
        _fountain.DefaultSpreadItemsSO = new Treasures { CTypeToPrefabs = [new(Treasure.Coin, [_coin]), new(Treasure.Coin, [])] };
        _fountain.DefaultSpreadSetting = new() { SpawnDelayRange = new(0.1f), ItemFlyDuration = 0.5f };
    }

    private enum Treasure
    {
        Coin = 3,
        Gem = 4,
    }

    private sealed class Treasures : SpreadItemsBaseSO<Treasure>;

    private sealed class Fountain : ItemsSpreadBase<Treasure, Treasures>;

    private int InFlight => ItemsPool<SpreadItem>.Instance.GetActiveItemsOnScene(_coin);

    private ulong Start(OverrideSettings overrides = default, SpreadSettings<Treasure, Treasures>? settings = null) =>
        _fountain.RunSpread(_purse, Treasure.Coin, settings, overrides, "prize", onPathStart: NoteStart, onPathEnd: NoteEnd);

    private ItemOnPathStartData NoteStart(ItemOnPathStartData data)
    {
        Assert.Equal(("prize", 3), (data.Item.Context, data.Item.CurrencyType));
        _started.Add(data.Item.MyTransform.Position.X);
        return data;
    }

    private ItemOnPathEndData NoteEnd(ItemOnPathEndData data)
    {
        _ended.Add(data.Item.MyTransform.Position.X);
        return data;
    }

    [Fact]
    public void Items_come_for_a_time_one_after_another_and_each_arrives_once()
    {
        var settings = _fountain.DefaultSpreadSetting! with { UseFixedSpreadDuration = true, SpreadDuration = 9 };
        Assert.Equal(1UL, Start(new() { OverrideSpreadLifetime = true, SpreadLifetime = 0.95f }, settings));
        Step(1);
        Assert.Equal([0], _started);
        Step(100);
        Assert.Equal(Enumerable.Repeat(0f, 10), _started);
        Assert.Equal(Enumerable.Repeat(4f, 10), _ended);
        Assert.False(_fountain.StopSpread(1, waitForItemsDone: true));
        Assert.Equal(0, InFlight);
    }

    [Theory]
    [InlineData(true, 4)]
    [InlineData(false, 1.92f)]
    public void A_stopped_spread_lets_its_items_arrive_or_ends_them_where_they_are(bool waits, float firstEnd)
    {
        ulong id = Start();
        Step(13);
        Assert.True(_fountain.StopSpread(id, waits));
        Assert.Equal(waits ? 0 : 3, _ended.Count);
        _fountain.IsPaused = true;
        Step(30);
        Assert.Equal(waits ? 3 : 0, InFlight);
        _fountain.IsPaused = false;
        Step(30);
        Assert.Equal((3, 3, 0), (_started.Count, _ended.Count, InFlight));
        Assert.Equal(firstEnd, _ended[0], 1e-3f);
    }

    [Fact]
    public void Hooks_may_call_items_off_fail_or_stop_everything_and_nothing_is_left_in_the_air()
    {
        var log = new List<LogLine>();
        using IDisposable capture = Log.Capture(log);
        int offered = 0;
        _fountain.RunSpread(
            _purse,
            Treasure.Coin,
            onPreCreate: data => data with { CancelSpawn = ++offered % 2 == 0 },
            onPathStart: NoteStartOf,
            onPathEnd: data =>
            {
                _ended.Add(0);
                _fountain.StopAllSpreads(waitForItemsDone: false);
                throw new InvalidOperationException("on purpose");
            }
        );
        Step(100);
        Assert.InRange(offered, 5, 7);
        Assert.Equal((_started.Count, 0), (_ended.Count, InFlight));
        Assert.Single(log, line => line.Text.Contains("hook", StringComparison.Ordinal));
        ItemOnPathStartData NoteStartOf(ItemOnPathStartData data)
        {
            _started.Add(0);
            return data;
        }
    }

    [Fact]
    public void An_item_called_back_to_its_pool_is_forgotten_even_if_it_flies_for_another_already()
    {
        Start();
        Step(1);
        ItemsPool<SpreadItem>.Instance.ReturnAllToPool();
        SpreadItem again = ItemsPool.GetItem(_coin)!;
        again.Transform.Position = new Vector3(0, 7, 0);
        Step(2);
        Assert.Equal(new Vector3(0, 7, 0), again.Transform.Position);
        Assert.Empty(_ended);
    }

    [Fact]
    public void What_is_missing_is_named()
    {
        var log = new List<LogLine>();
        using IDisposable capture = Log.Capture(log);
        Assert.Equal(0UL, _fountain.RunSpread(null, Treasure.Coin));
        Assert.Equal(0UL, _fountain.RunSpread(_purse, Treasure.Coin, new() { UseCustomItemsList = true }));
        _fountain.DefaultSpreadSetting = null;
        Assert.Equal(0UL, _fountain.RunSpread(_purse, Treasure.Coin));
        Assert.Equal(1UL, _fountain.RunSpread(_purse, Treasure.Gem, new() { SpawnMode = SpawnMode.ItemsPerSecod }));
        Step(12);
        Assert.Equal(5, log.Count);
        Assert.Equal("ItemsSpreadBase - prefab of type Gem is null", log[^1].Text);
    }

    private void Step(int count)
    {
        for (int i = 0; i < count; i++)
            _loop.RunFrame(0.02f);
    }
}

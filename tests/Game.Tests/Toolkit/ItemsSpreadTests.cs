using System.Numerics;
using Engine.Scenes;
using Orix.ItemsSpread;
using Orix.Pool;

namespace Game.Tests.Toolkit;

public class ItemsSpreadTests
{
    private readonly GameLoop _loop = new();
    private readonly SpreadItem _coin = new Template("coin", root => root.Add<SpreadItem>()).Prototype.Require<SpreadItem>();

    [Fact]
    public void Things_come_one_after_another_and_each_arrives_once_even_if_a_listener_stops_them_all()
    {
        ItemsSpread spread = _loop.Lasting.Create("spread").Add<ItemsSpread>();
        Transform from = _loop.Lasting.Create("from").Transform;
        Transform to = _loop.Lasting.Create("to").Transform;
        to.Position = new Vector3(4, 0, 0);
        var settings = new SpreadSettings
        {
            SpreadDuration = 0.95f,
            SpawnDelayRange = new(0.1f),
            ItemFlyDuration = 0.5f,
        };
        int started = 0;
        var ended = new List<float>();
        spread.RunSpread(from, to, [_coin], settings, _ => started++, coin => ended.Add(coin.Transform.Position.X));
        Run(2);
        Assert.Equal(10, started);
        Assert.Equal(Enumerable.Repeat(4f, 10), ended);

        (started, int stopped) = (0, 0);
        ulong id = 0;
        id = spread.RunSpread(
            from,
            to,
            [_coin],
            settings,
            _ => started++,
            _ =>
            {
                stopped++;
                spread.StopSpread(id, false);
            }
        );
        Run(2);
        Assert.Equal(started, stopped);
        Assert.InRange(started, 5, 7);
        Assert.False(spread.StopSpread(id, true));
        Assert.Equal(0, ItemsPool<SpreadItem>.Instance.GetActiveItemsOnScene(_coin));
    }

    private void Run(float seconds)
    {
        for (float passed = 0; passed < seconds; passed += 0.02f)
            _loop.RunFrame(0.02f);
    }
}

using Engine.Diagnostics;
using Engine.Scenes;
using Toolkit.Lists;

namespace Game.Tests.Toolkit;

public class DataSystemTests
{
    private readonly GameLoop _loop = new();
    private readonly List<LogLine> _lines = [];

    private record struct Countdown(float Left, Action WhenDone);

    private sealed class Countdowns : DataSystemBase<Countdown>
    {
        protected override void Update(StructsList<Countdown> list, float deltaTime)
        {
            list.Lock();
            for (int i = 0; i < list.Count; i++)
            {
                ref Countdown countdown = ref list.GetRaw(i);
                countdown.Left -= deltaTime;
                if (countdown.Left > 0)
                    continue;
                list.RemoveRaw(i);
                countdown.WhenDone();
            }
            list.Unlock();
        }
    }

    private sealed class Ticks : DataSystemBase<Countdown>
    {
        public List<(UpdateMethod Kind, float Delta)> Heard { get; } = [];

        protected override void Update(StructsList<Countdown> list, float deltaTime) =>
            Heard.Add((CurrentUpdateType, MathF.Round(deltaTime, 3)));
    }

    [Fact]
    public void A_callback_that_throws_is_called_once_and_stops_no_other_system()
    {
        using IDisposable capture = Log.Capture(_lines);
        Countdowns countdowns = DataSystemsUpdater.GetOrCreateSystem<Countdowns>();
        Ticks ticks = DataSystemsUpdater.GetOrCreateSystem<Ticks>();
        int calls = 0;
        countdowns.Add(
            new Countdown(
                0.1f,
                () =>
                {
                    calls++;
                    throw new InvalidOperationException("on purpose");
                }
            ),
            UpdateMethod.Update
        );
        for (int i = 0; i < 5; i++)
            _loop.RunFrame(0.05f);
        Assert.Equal(1, calls);
        Assert.Equal(0, countdowns.GetList(UpdateMethod.Update).Count);
        Assert.Equal(5, ticks.Heard.Count(t => t.Kind == UpdateMethod.Update));
        Assert.Single(_lines, l => l.Level == LogLevel.Error);
    }

    [Fact]
    public void Each_kind_of_tick_follows_its_own_clock()
    {
        Ticks ticks = DataSystemsUpdater.GetOrCreateSystem<Ticks>();
        _loop.Clock.Scale = 0.5f;
        _loop.RunFrame(0.08f);
        Assert.Equal(
            [
                (UpdateMethod.FixedUpdate, 0.02f),
                (UpdateMethod.FixedUpdate, 0.02f),
                (UpdateMethod.RealtimeUpdate, 0.08f),
                (UpdateMethod.Update, 0.04f),
                (UpdateMethod.LateUpdate, 0.04f),
            ],
            ticks.Heard
        );
        DataSystemsUpdater.IsUpdate = false;
        _loop.RunFrame(0.2f);
        Assert.Equal(5, ticks.Heard.Count);
        DataSystemsUpdater.IsUpdate = true;
        _loop.Clock.Scale = 0;
        _loop.RunFrame(0.05f);
        Assert.Equal((UpdateMethod.RealtimeUpdate, 0.05f), ticks.Heard[5]);
    }

    [Fact]
    public void There_is_one_system_of_a_class()
    {
        using IDisposable capture = Log.Capture(_lines);
        Ticks first = DataSystemsUpdater.GetOrCreateSystem<Ticks>();
        DataSystemsUpdater.AddSystem(new Ticks());
        Assert.Same(first, DataSystemsUpdater.GetOrCreateSystem<Ticks>());
        Assert.Equal($"Can't add {typeof(Ticks)} system twice!", Assert.Single(_lines).Text);
    }
}

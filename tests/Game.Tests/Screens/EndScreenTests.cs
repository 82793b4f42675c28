/*
 * Checks which window opens for each kind of battle result, and when the battle counts as left. A
 * proxy is activated with a result, the Manager opens a Window made from a template, and the
 * Window keeps what it was sent in Done. Create notes in _left each proxy that raises an event, so
 * an empty list means that the battle still waits for its window to be closed.
 */
using Engine.Diagnostics;
using Engine.Interface;
using Engine.Scenes;
using Game.Kinds;
using Game.Modes.EndGame;
using Game.Modes.Floors.Rewards;
using Game.Modes.PvP;
using Toolkit.Windows;

namespace Game.Tests.Screens;

public class EndScreenTests
{
    private readonly GameLoop _loop = new();
    /// <summary>
    /// Holds one entry for each event and not for each proxy, so the same proxy can stand in it
    /// twice.
    /// </summary>
    private readonly List<AEndGameStraelScreen> _left = [];

    private sealed class Manager : UIManagerBase<GameScreen>;

    private sealed class Window : UIEndGameWithStraelWindow
    {
        /// <summary>
        /// The last result of a registered kind, null until one arrives. A later result replaces
        /// it, which lets one window be checked several times.
        /// </summary>
        public object? Done { get; private set; }

        public override void OnCreated()
        {
            base.OnCreated();
            RegisterDataListener<FloorDoneData>(done => Done = done);
            RegisterDataListener<PvpDoneData>(done => Done = done);
            RegisterDataListener<PvpDoneData_2D>(done => Done = done);
            RegisterDataListener<WaveEnd_Survivor>(done => Done = done);
        }
    }

    [Fact]
    public void Each_result_opens_its_own_window()
    {
        Manager windows = CreateWindows(GameScreen.Win, GameScreen.Lose, GameScreen.Floors_WinLose_3D, GameScreen.PvP_WinLose_3D);
        AEndGameStraelScreen lost = Create<UIGameLoseStraelProxy>();
        var done = new FloorDoneData { RewardCurrencyPack = [] };

        lost.Activate([done]);
        Assert.Same(done, Find(GameScreen.Floors_WinLose_3D).Done);
        // The proxy for a lost battle must not open its usual window when the result has one of
        // its own.
        Assert.False(windows.IsWindowOpen(GameScreen.Lose));

        var duel = new PvpDoneData(default, Win: true);
        lost.Activate([duel]);
        Assert.Equal(duel, Find(GameScreen.PvP_WinLose_3D).Done);

        lost.Activate([new WaveEnd_Survivor { ActWaveNr = 3 }]);
        // Compared by value, as the expected result is built anew.
        Assert.Equal(new WaveEnd_Survivor { ActWaveNr = 3 }, Find(GameScreen.Lose).Done);
        // This kind shares the Lose window with the one before, so Done has to change from the
        // wave result to this one.
        lost.Activate([new PvpDoneData_2D { Player_newRate = 1020 }]);
        Assert.Equal(new PvpDoneData_2D { Player_newRate = 1020 }, Find(GameScreen.Lose).Done);

        // A result of an unknown kind and no result at all both fall back to the plain window of
        // the proxy, Lose or Win, and the battle is not left.
        lost.Activate(["of another kind"]);
        Create<UIGameWinStraelProxy>().Activate([null]);
        Assert.True(windows.IsWindowOpen(GameScreen.Lose) && windows.IsWindowOpen(GameScreen.Win));
        Assert.Empty(_left);

        Find(GameScreen.Lose).CloseWithStraelScreen();
        // Both plain windows are open, but only the proxy behind the closed one reports.
        Assert.Equal([lost], _left);

        // With allowInstantiate off, only a window that exists already is found. One that was
        // never opened gives null, and reading its Done fails the test.
        Window Find(GameScreen id) => (Window)windows.GetOrCreateWindow(id, allowInstantiate: false)!;
    }

    [Fact]
    public void A_battle_whose_result_nobody_can_show_is_left_at_once()
    {
        AEndGameStraelScreen won = Create<UIGameWinStraelProxy>();
        // There is no manager at all at this point. The next call meets one that knows no windows,
        // and each of the two cases has to add one entry.
        won.Activate([new FloorDoneData { RewardCurrencyPack = [] }]);
        CreateWindows();
        won.Activate([null]);
        Assert.Equal([won, won], _left);
    }

    private T Create<T>()
        where T : AEndGameStraelScreen, new()
    {
        T proxy = _loop.Lasting.Create("Proxy").Add<T>();
        // The content of the event is ignored: whatever a proxy raises counts as leaving.
        proxy.AddEventListener((_, _) => _left.Add(proxy));
        return proxy;
    }

    private Manager CreateWindows(params GameScreen[] ids) =>
        _loop
            .Lasting.Create("Windows")
            .Add<Manager>(manager =>
            {
                // Each id gets the same recording Window. Without ids the manager exists but has
                // nothing to open.
                foreach (GameScreen id in ids)
                    manager.Prefabs.Add(
                        new(
                            id,
                            new Template(
                                id.ToString(),
                                root =>
                                {
                                    root.Add<Rect>();
                                    root.Add<Window>();
                                }
                            )
                        )
                    );
            });
}

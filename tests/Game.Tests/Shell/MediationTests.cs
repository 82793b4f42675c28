/*
 * Checks how NetworkMediator starts its modules and how AdsManager answers before and after a
 * mediator is in place. Dummy mediators stand behind both, and the fake Module writes to a shared
 * journal when it is started and when it is disposed of. The tests compare that journal and the
 * collected answers as whole lists, so order and number of calls both count. The first test needs
 * to run with no mediator in place.
 */
using Engine.Diagnostics;
using Engine.Scenes;
using Game.Profile.Remote;
using Game.Shell.Mediation;

namespace Game.Tests.Shell;

public sealed class MediationTests
{
    private const string Place = AdConstants.PLAYER_REVIVAL;

    private readonly GameLoop _loop = new();
    private readonly List<LogLine> _lines = [];
    private readonly List<string> _order = [];
    private readonly List<bool> _answers = [];

    private sealed class Module(string name, ModuleInitializationOrder order, List<string> journal, Func<Task>? start = null)
        : IModule
    {
        public bool IsInitialized => false;
        public ModuleInitializationOrder InitializationOrder => order;

        public Task Initialize(IRemoteDataMediator remote, INetworkMediator network)
        {
            // Written before the start delegate runs, so a module that throws or never finishes
            // still leaves its line. The two flags show how far the mediators were at that moment.
            journal.Add($"{name} {remote.IsInitialized} {network.IsInitialized}");
            return start?.Invoke() ?? Task.CompletedTask;
        }

        public void Dispose() => journal.Add(name + " goes");
    }

    [Fact]
    public void Before_the_start_nothing_is_there_and_nothing_breaks()
    {
        AdsManager.showRewarded(Place, _answers.Add);
        AdsManager.showInterstitial(Place);
        Varnel.trackLevelStarted(1);

        // No loop runs here, so the refusal has to come before showRewarded returns.
        Assert.Equal([false], _answers);
        Assert.False(AdsManager.isRewardedAvailable(Place));
        Assert.False(NetworkMediator.TryGetRemoteConfig(out RemoteConfigs? _));
    }

    [Fact]
    public void A_rewarded_request_is_granted_at_once_and_a_break_silences_interstitials()
    {
        var mediator = new Dummy_NetworkMediator();
        int watched = 0;
        int asked = 0;
        // Subscribed ahead of the counting listener: if its exception ended the event, watched
        // would stay 0.
        mediator.OnRewardedWatched += () => throw new InvalidOperationException("A listener that fails keeps no one waiting.");
        // Adds 1 while no answer has been given and 100 after one. The expected 1 therefore shows
        // that the event came once and before the answer.
        mediator.OnRewardedWatched += () => watched += _answers.Count == 0 ? 1 : 100;
        AdsManager.OnInterstitialShown += () => asked++;
        Assert.True(NetworkMediator.Initialize(mediator, new Dummy_RemoteDataMediator(), [], null).IsCompletedSuccessfully);

        AdsManager.showRewarded(Place, _answers.Add);
        AdsManager.showInterstitial(Place);
        // Set between two requests, so of the two interstitials asked for just the first is
        // counted.
        AdsManager.SkipInterstitials_timeable = true;
        AdsManager.showInterstitial(Place);

        Assert.Equal([true], _answers);
        Assert.Equal((1, 1), (watched, asked));
    }

    [Fact]
    public void Modules_start_at_their_moment_and_a_broken_or_silent_one_holds_no_one_up()
    {
        using IDisposable capture = Log.Capture(_lines);
        // Listed out of order and with a gap, so the journal can come out right only if
        // InitializationOrder decides and null is passed over.
        IModule?[] modules =
        [
            new Module("last", ModuleInitializationOrder.AfterAll, _order),
            null,
            new Module("broken", ModuleInitializationOrder.BeforeAll, _order, () => throw new IOException("no line")),
            new Module("silent", ModuleInitializationOrder.BeforeAll, _order, () => new TaskCompletionSource().Task),
            new Module("middle", ModuleInitializationOrder.AfterRemoteData, _order),
        ];
        NetworkMediator.OnInitialized += _answers.Add;

        Task? start = null;
        _loop.Tasks.Post(
            _ => start = NetworkMediator.Initialize(new Dummy_NetworkMediator(), new Dummy_RemoteDataMediator(), [], modules),
            null
        );
        // 30 frames of 0.25 s make 7.5 s, enough to get past the 5 s after which the silent module
        // is given up.
        for (int i = 0; i < 30; i++)
            _loop.RunFrame(0.25f);

        Assert.True(start!.IsCompletedSuccessfully);
        // "middle" finds the remote data ready but not the network, "last" finds both, though two
        // modules before them failed.
        Assert.Equal(["broken False False", "silent False False", "middle True False", "last True True"], _order);
        Assert.Equal([true], _answers);
        Assert.Equal(
            ["Module Module initialization failed: no line", "Module Module initialization failed: no answer within 5 s"],
            _lines.Select(line => line.Text)
        );
    }

    [Fact]
    public void Another_mediator_takes_over_from_the_first_and_the_same_one_starts_once()
    {
        var first = new Dummy_NetworkMediator();
        IModule[] modules = [new Module("old", ModuleInitializationOrder.AfterAll, _order)];
        NetworkMediator.OnInitialized += _answers.Add;

        _ = NetworkMediator.Initialize(first, new Dummy_RemoteDataMediator(), [], modules);
        // The same mediator again changes nothing: the module is not started a second time and
        // OnInitialized stays at one answer.
        _ = NetworkMediator.Initialize(first, new Dummy_RemoteDataMediator(), [], modules);
        Assert.Equal([true], _answers);
        _ = NetworkMediator.Initialize(new Dummy_NetworkMediator(), new Dummy_RemoteDataMediator(), [], null);

        // The second mediator brings no modules of its own, yet its start disposes of those that
        // came with the first.
        Assert.Equal(["old True True", "old goes"], _order);
        Assert.Equal([true, true], _answers);
    }
}

/*
 * Drives InternetConnection against a fake line and checks how often it answers, how often it
 * tries the line and how soon it is done. A test first sets how Line shall behave, then asks for a
 * check and steps the game loop by hand, so seconds here are frame lengths given to RunFrame. Pass
 * runs frames alone, while Tick also ticks the connection after each frame. The counters in Line
 * then show what was tried.
 */
using Engine.Scenes;
using Game.Shell;

namespace Game.Tests.Shell;

public sealed class InternetConnectionTests : IDisposable
{
    private readonly GameLoop _loop = new();
    private readonly Line _line = new();
    private readonly List<bool> _answers = [];
    private readonly InternetConnection _connection;

    public InternetConnectionTests() => _connection = new InternetConnection(_loop, _line);

    public void Dispose() => _connection.Dispose();

    [Theory]
    // reachable, ping, page, answer, pings sent, seconds it takes at most
    [InlineData(false, "yes", "yes", false, 0, 0f)]
    [InlineData(true, "yes", "never", true, 1, 0f)]
    [InlineData(true, "no", "yes", true, 3, 1.5f)]
    [InlineData(true, "never", "yes", true, 3, 8f)]
    [InlineData(true, "breaks", "never", false, 3, 4.5f)]
    public void Whoever_asks_is_answered_once_and_in_time(
        bool isReachable,
        string ping,
        string page,
        bool answer,
        int pings,
        float seconds
    )
    {
        (_line.IsReachable, _line.PingAnswer, _line.PageAnswer) = (isReachable, ping, page);
        // Posted so that the check begins inside a frame of the loop. Rows with 0 seconds get no
        // further frame, so their answer must be there after RunFrame(0).
        _loop.Tasks.Post(_ => _connection.CheckConnection(_answers.Add), null);
        _loop.RunFrame(0);
        if (seconds > 0)
            _connection.CheckConnection(_answers.Add); // joins the check that runs
        Pass(seconds);
        Assert.Equal(seconds > 0 ? [answer, answer] : [answer], _answers);
        // Both callers share one check: the rows that ask twice still expect 3 pings, not 6.
        Assert.Equal(pings, _line.Pings);
        // Twenty more seconds would bring out an answer given twice.
        Pass(20);
        Assert.InRange(_answers.Count, 1, 2);
    }

    [Fact]
    public void It_rests_while_there_is_no_way_out_and_looks_again_once_somebody_found_one()
    {
        _line.IsReachable = false;
        Tick(6);
        Assert.Equal(1, _line.Looks);
        Tick(20);
        Assert.Equal(1, _line.Looks);
        _line.IsReachable = true;
        _connection.CheckConnection(null);
        Tick(6);
        // The setter leaves Looks alone, so the check asked for and the ticks after it make up the
        // two new looks.
        Assert.Equal(3, _line.Looks);
        Assert.True(_connection.IsLazyConnected);
    }

    private void Tick(float seconds)
    {
        for (float passed = 0; passed < seconds; passed += 0.25f)
        {
            _loop.RunFrame(0.25f);
            _connection.Tick();
        }
    }

    private void Pass(float seconds)
    {
        for (float passed = 0; passed < seconds; passed += 0.05f)
            _loop.RunFrame(0.05f);
    }

    private sealed class Line : IReach
    {
        private bool _isReachable = true;

        public string PingAnswer { get; set; } = "yes";
        public string PageAnswer { get; set; } = "yes";
        public int Pings { get; private set; }
        public int Looks { get; private set; }

        public bool IsReachable
        {
            // Reading counts as a look. The comparison is true after the increment, so the result
            // is _isReachable alone.
            get => ++Looks > 0 && _isReachable;
            set => _isReachable = value;
        }

        public Task<bool> Ping(int server)
        {
            Pings++;
            return Answer(PingAnswer);
        }

        public Task<bool> Fetch() => Answer(PageAnswer);

        /// <summary>
        /// "breaks" throws before there is a task, "never" gives a task that stays open, so that
        /// the caller's own time limit has to end it. Any other word but "yes" is a prompt false.
        /// </summary>
        private static Task<bool> Answer(string how) =>
            how switch
            {
                "breaks" => throw new IOException("no line"),
                "never" => new TaskCompletionSource<bool>().Task,
                _ => Task.FromResult(how == "yes"),
            };
    }
}

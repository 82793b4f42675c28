using System.Net;
using System.Net.Sockets;
using System.Text;
using Engine.Diagnostics;
using Engine.Scenes;
using Engine.Storage;
using Game.Profile.Remote;

namespace Game.Tests.Shell;

/// <summary>
/// A document of values that several players share, on a real server of this machine. The game waits only seconds for an
/// answer: no other test may keep the server from giving it.
/// </summary>
[CollectionDefinition(nameof(RemoteSourceTests), DisableParallelization = true)]
[Collection(nameof(RemoteSourceTests))]
public sealed class RemoteSourceTests : IDisposable
{
    private readonly string _folder = Directory.CreateTempSubdirectory("gloomhold-").FullName;
    private readonly List<LogLine> _lines = [];
    private readonly GameLoop _loop = LoopWithContent.Create();
    private readonly TcpListener _server = new(IPAddress.Loopback, 0);
    private readonly CancellationTokenSource _end = new();

    public void Dispose()
    {
        _end.Cancel();
        _server.Dispose();
        _end.Dispose();
        Directory.Delete(_folder, recursive: true);
    }

    [Theory]
    [InlineData("""{ "survConfig": { "player": { "startHp": 300 } } }""", 300, null)]
    // Whoever fails leaves the values beside the address.
    [InlineData("""{ "survConfig": { "player": { "st""", 250, "gives no values")]
    [InlineData("never", 250, "no answer")]
    [InlineData("huge", 250, "gives no values")]
    [InlineData("refused", 250, "gives no values")]
    public void The_game_starts_in_time_whatever_the_server_does(string answer, int health, string? said)
    {
        _server.Start();
        int port = ((IPEndPoint)_server.LocalEndpoint).Port;
        if (answer == "refused")
            _server.Stop();
        else
            _ = Serve(answer);
        Write(
            $$"""{ "source": "http://me:secret@127.0.0.1:{{port}}/?key=secret", "survConfig": { "player": { "startHp": 250 } } }"""
        );

        Assert.InRange(Start(), 0, 5);
        Assert.Equal(health, SurvRemoteData.Configs.player.startHp);
        string trouble = string.Join('\n', _lines.Where(line => line.Level != LogLevel.Info).Select(line => line.Text));
        Assert.Equal(said is null, trouble.Length == 0);
        Assert.DoesNotContain("\n", trouble, StringComparison.Ordinal);
        // Logs are sent to others.
        Assert.DoesNotContain(_lines, line => line.Text.Contains("secret", StringComparison.Ordinal));
        Assert.Contains(_lines, line => line.Text.Contains(said ?? "comes from http", StringComparison.Ordinal));
    }

    [Theory]
    [InlineData("http://example.invalid/values.json")]
    [InlineData("file:///etc/hostname")]
    [InlineData("values")]
    public void Only_a_safe_address_is_asked(string source)
    {
        Write($$"""{ "source": "{{source}}" }""");
        Start();
        Assert.Contains(_lines, line => line.Text.Contains("begins with https", StringComparison.Ordinal));
    }

    private void Write(string text) => File.WriteAllText(Path.Combine(_folder, "remote.json"), text);

    /// <returns>Seconds of the game's time.</returns>
    private double Start()
    {
        using var data = new DataFolder(_folder);
        _loop.Install(data);
        Task? start = null;
        _loop.Tasks.Post(
            _ =>
                start = _loop
                    .Lasting.Create("Mediation")
                    .Add<SDK_Installer>(sdk => sdk.useManualInitialization = true)
                    .Initialize(),
            null
        );
        while (start is not { IsCompleted: true })
        {
            using (Log.Capture(_lines))
                _loop.RunFrame(0.02f);
            Thread.Sleep(20); // The game belongs to this thread.
        }
        Assert.True(start.IsCompletedSuccessfully);
        return _loop.Clock.RealNow;
    }

    private async Task Serve(string answer)
    {
        using TcpClient client = await _server.AcceptTcpClientAsync(_end.Token);
        NetworkStream stream = client.GetStream();
        _ = await stream.ReadAsync(new byte[4096], _end.Token);
        if (answer == "never")
            await Task.Delay(Timeout.Infinite, _end.Token);
        string body = answer == "huge" ? new string(' ', 2 << 20) : answer;
        string head = $"HTTP/1.1 200 OK\r\nContent-Length: {body.Length}\r\nConnection: close\r\n\r\n";
        await stream.WriteAsync(Encoding.ASCII.GetBytes(head + body), _end.Token);
    }
}

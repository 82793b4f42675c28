using Engine.Scenes;

namespace Game.Profile.Remote;

/// <summary>Somewhere that a document of tunable records comes from.</summary>
internal interface IRemoteSource
{
    Task<byte[]> Read();
}

/// <summary>Gives another source a few seconds. What comes later is dropped: the game has begun with other values.</summary>
internal sealed class TimedSource(GameLoop loop, IRemoteSource source) : IRemoteSource
{
    private const int PatienceMilliseconds = 3000;

    /// <exception cref="TimeoutException">There was no answer in time.</exception>
    public async Task<byte[]> Read()
    {
        Task<byte[]> reading = Task.Run(source.Read);
        await Task.WhenAny(reading, loop.Tasks.Delay(PatienceMilliseconds, inRealTime: true));
        if (reading.IsCompleted)
            return await reading;
        _ = reading.ContinueWith(static late => late.Exception, TaskScheduler.Default);
        throw new TimeoutException($"There was no answer within {PatienceMilliseconds / 1000} s.");
    }
}

/// <summary>Fetches a document of modest size, safely or from this very machine.</summary>
internal sealed class WebSource(string address) : IRemoteSource
{
    private const int PatienceSeconds = 3;

    /// <exception cref="FormatException">The address isn't one to fetch from.</exception>
    /// <exception cref="HttpRequestException">It can't be had, or is too large.</exception>
    public async Task<byte[]> Read()
    {
        if (!Uri.TryCreate(address, UriKind.Absolute, out Uri? uri) || !IsSafe(uri))
            throw new FormatException("An address that begins with https was expected.");
        // Another place than the one that was named might not be safe.
        using var handler = new HttpClientHandler { AllowAutoRedirect = false };
        using var client = new HttpClient(handler)
        {
            MaxResponseContentBufferSize = RemoteDocument.MostBytes,
            Timeout = TimeSpan.FromSeconds(PatienceSeconds),
        };
        try
        {
            using HttpResponseMessage answer = await client.GetAsync(uri);
            return await answer.EnsureSuccessStatusCode().Content.ReadAsByteArrayAsync();
        }
        catch (OperationCanceledException e)
        {
            throw new TimeoutException($"There was no answer within {PatienceSeconds} s.", e);
        }
    }

    private static bool IsSafe(Uri uri) =>
        uri.Scheme == Uri.UriSchemeHttps || (uri.Scheme == Uri.UriSchemeHttp && uri.IsLoopback);
}

using System.Text.Json;
using Engine.Diagnostics;
using Engine.Scenes;
using Engine.Storage;

namespace Game.Profile.Remote;

/// <summary>
/// Takes records from a file in the player's folder, for who would like to try other numbers. The file may name an address
/// under "source", so that several players share one document. Most players have no such file, and nothing is asked for them.
/// </summary>
public sealed class LocalRemoteDataMediator(GameLoop loop, DataFolder data) : AbstractRemoteDataMediator
{
    public const string FileName = "remote.json";

    protected override async Task Initialize(IReadOnlyList<RemoteConfigInfo> entries)
    {
        if (data.Files.Exists(data.PathOf(FileName)) && ReadFile() is { } file)
        {
            (RemoteDocument document, string name) = file.Source is { } source
                ? await Fetch(source) is { } fetched
                    ? (fetched, Shown(source))
                    : (file, FileName)
                : (file, FileName);
            string[] known = [.. entries.Select(entry => entry.name)];
            if (document.Keys.Except(known).ToArray() is { Length: > 0 } unknown)
                Log.Warning($"{name}: The game knows no {string.Join(" or ", unknown)}, only {string.Join(", ", known)}.");
            foreach (RemoteConfigInfo entry in entries)
                Load(entry, document, name);
        }
        else
        {
            LoadOfflineConfigs(entries);
        }
        SubmitInitializationResult(true);
    }

    private RemoteDocument? ReadFile()
    {
        try
        {
            return new RemoteDocument(data.Files.Read(data.PathOf(FileName)));
        }
        catch (Exception e) when (IsUnreadable(e))
        {
            Log.Error($"{FileName} can't be read, so the built-in values are used: {e.Message}");
            return null;
        }
    }

    private async Task<RemoteDocument?> Fetch(string source)
    {
        try
        {
            return new RemoteDocument(await new TimedSource(loop, new WebSource(source)).Read());
        }
        catch (Exception e) when (IsUnreadable(e) || e is HttpRequestException or TimeoutException or FormatException)
        {
            Log.Warning($"{Shown(source)} gives no values, so those of {FileName} and the built-in ones are used: {e.Message}");
            return null;
        }
    }

    /// <summary>Logs are sent to others, and an address may hold a password or a key.</summary>
    private static string Shown(string source) =>
        Uri.TryCreate(source, UriKind.Absolute, out Uri? address)
            ? address.GetComponents(UriComponents.SchemeAndServer, UriFormat.Unescaped)
            : "The address under 'source'";

    // Broken characters are an invalid operation to the parser, and doubled members a wrong argument.
    private static bool IsUnreadable(Exception e) =>
        e is JsonException or InvalidOperationException or ArgumentException or IOException or UnauthorizedAccessException;

    private void Load(RemoteConfigInfo entry, RemoteDocument document, string name)
    {
        try
        {
            if (document.Read(entry, out JsonException? unknown) is { } record)
            {
                RegisterConfig(entry, record);
                Log.Info($"'{entry.name}' comes from {name}.");
                if (unknown is not null)
                    Log.Warning($"{name}, $.{entry.name}{ContentJson.PlaceOf(unknown)[1..]}: The game knows no such value.");
                return;
            }
        }
        catch (Exception e) when (IsUnreadable(e))
        {
            (string place, string reason) = e is JsonException wrong
                ? (ContentJson.PlaceOf(wrong)[1..], ContentJson.ReasonOf(wrong))
                : ("", e.Message);
            Log.Error($"{name}, $.{entry.name}{place}: {reason} The built-in values of '{entry.name}' are used.");
        }
        LoadOfflineConfig(entry);
    }
}

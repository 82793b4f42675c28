using System.Globalization;
using Engine.Driving;

namespace Playthrough;

/// <summary>Does steps one after another, in the game or, where it must be closed for them, to its process and its files.</summary>
internal sealed class Player : IDisposable
{
    private readonly Options _options;
    private readonly string _beside;
    private readonly string _data;
    private GameProcess _game;
    private bool _hasTools;

    public Player(Options options, string name, string beside)
    {
        _options = options;
        _beside = beside;
        _data = options.Data ?? Directory.CreateTempSubdirectory("gloomhold-").FullName;
        Pictures = Path.GetFullPath(Path.Combine(options.Out, name));
        _game = Start();
    }

    public string Pictures { get; }

    /// <summary>What the game logged last.</summary>
    public IReadOnlyList<string> Log => _game.Log;

    /// <summary>"ok", "ok ANSWER" or "failed REASON".</summary>
    public async Task<string> DoAsync(Step step, string line)
    {
        switch (step.Kind)
        {
            case StepKind.Restart or StepKind.Kill or StepKind.Tools:
                string? failure = await EndAsync(step.Kind);
                _hasTools |= step.Kind == StepKind.Tools;
                _game.Dispose();
                _game = Start();
                return failure is null ? "ok" : $"failed {failure}";
            case StepKind.Cut:
                return Cut(Path.Combine(_data, step.Subject), int.Parse(step.Target, CultureInfo.InvariantCulture));
            case StepKind.Put:
                string source = Path.Combine(_beside, step.Subject);
                if (!File.Exists(source))
                    return $"failed There is no file '{source}'.";
                string target = Path.Combine(_data, step.Target);
                // A new player's folder has yet to fill.
                Directory.CreateDirectory(Path.GetDirectoryName(target)!);
                File.Copy(source, target, true);
                return "ok";
            default:
                return await _game.AskAsync(line, step.Seconds);
        }
    }

    /// <summary>Closes the game as its close button does. Says what went wrong, if anything.</summary>
    public Task<string?> QuitAsync() => _game.QuitAsync();

    public void Dispose()
    {
        _game.Dispose();
        if (_options.Data is null)
            Directory.Delete(_data, recursive: true);
    }

    private GameProcess Start() => new(_options, _data, Pictures, _hasTools);

    private async Task<string?> EndAsync(StepKind how)
    {
        if (how != StepKind.Kill)
            return await _game.QuitAsync();
        _game.Kill();
        return null;
    }

    private static string Cut(string path, int length)
    {
        if (!File.Exists(path))
            return $"failed There is no file '{path}'.";
        using FileStream file = File.OpenWrite(path);
        file.SetLength(length);
        return "ok";
    }
}

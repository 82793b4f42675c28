/*
 * Runs the steps of a playthrough against a game in this process and records its sound into one
 * WaveFile. Hear passes each line to Do, which starts the game at the first step that needs it and
 * leaves ordinary steps to the Driver. The Driver is handed Listen, which draws one frame of sound
 * and notes the last audible one; Hear then judges a deed by how far back that frame lies. The
 * recording and both frame counters carry on across restarts, while data folder, run and driver
 * are replaced.
 */
using System.Globalization;
using System.Numerics;
using Engine.Driving;
using Engine.Input;
using Engine.Sound;
using Engine.Storage;
using Game.Looks.Sounds;
using Game.Start;

namespace Listening;

/// <summary>Plays the steps of a playthrough and listens. With the music off it tells which deeds of the player nothing answers.</summary>
internal sealed class Answers : IDisposable
{
    private const float FrameSeconds = 1 / 60f;

    /// <summary>A touch ends with the finger's leaving and one more frame.</summary>
    private const int FramesOfAnswer = 2;
    private const float Audible = 0.003f;

    /// <summary>
    /// Matched against the start of the raw line. The trailing space demands an argument after the
    /// word; "drop" also matches when it stands alone.
    /// </summary>
    private static readonly string[] s_deeds = ["tap ", "touch ", "drag ", "carry ", "drop", "haul ", "key ", "pad "];

    private readonly string _folder = Directory.CreateTempSubdirectory("gloomhold-").FullName;
    private readonly WaveFile _file = new();
    private readonly bool _hasMusic;
    private DataFolder? _data;
    private GameRun _run = null!;
    private Driver _driver = null!;
    private bool _hasTools;
    private int _frame;
    private int _heard;

    private Answers(bool hasMusic) => _hasMusic = hasMusic;

    public static async Task<WaveFile> Hear(string steps, bool hasMusic = true)
    {
        using var answers = new Answers(hasMusic);
        foreach (string line in await File.ReadAllLinesAsync(steps))
        {
            string answer = await answers.Do(line, Path.GetDirectoryName(steps)!);
            if (answer.StartsWith("failed", StringComparison.Ordinal))
                Console.Error.WriteLine($"{line}: {answer}");
            else if (!hasMusic && s_deeds.Any(deed => line.StartsWith(deed, StringComparison.Ordinal)))
                Console.WriteLine(
                    string.Create(
                        CultureInfo.InvariantCulture,
                        $"{(answers._frame - answers._heard < FramesOfAnswer ? "heard " : "SILENT")} {line}"
                    )
                );
        }
        answers._run.Loop.Quit();
        return answers._file;
    }

    public void Dispose()
    {
        _data?.Dispose();
        Directory.Delete(_folder, recursive: true);
    }

    /// <summary>
    /// The game begins anew within this process where a playthrough would start it again. Files that are put there first of
    /// all are there as it starts.
    /// </summary>
    private async Task<string> Do(string line, string beside)
    {
        if (Step.Parse(line) is not { } step)
            return "ok";
        // Put steps ahead of the first other step only copy files, so the game finds them when it
        // starts.
        if (_data is null && step.Kind != StepKind.Put)
            await Start();
        switch (step.Kind)
        {
            case StepKind.Restart or StepKind.Kill or StepKind.Tools:
                // Once set, the tools stay on for every later start, whichever step causes it.
                _hasTools |= step.Kind == StepKind.Tools;
                if (step.Kind != StepKind.Kill)
                    _run.Loop.Quit();
                // The next DataFolder opens on the same directory, so what has been saved there
                // carries over. The old one must be disposed first.
                _data!.Dispose();
                await Start();
                return "ok";
            case StepKind.Put:
                _data?.Queue.Finish();
                string target = Path.Combine(_folder, step.Target);
                Directory.CreateDirectory(Path.GetDirectoryName(target)!);
                File.Copy(Path.Combine(beside, step.Subject), target, overwrite: true);
                return "ok";
            case StepKind.Picture:
                return "ok";
            default:
                return _driver.Do(line);
        }
    }

    private async Task Start()
    {
        _data = new DataFolder(_folder);
        _run = GameStart.Begin(_data, seed: 1, hasTestKeys: true, _hasTools);
        SoundMixer mixer = _run.Loop.Get<SoundMixer>();
        mixer.Start(_file);
        await _run.Loop.Get<GameSounds>().Prepare();
        if (!_hasMusic)
            mixer.MusicVolume = 0;
        _driver = new Driver(_run, save: null, Listen);
        _run.Frame([new InputEvent(InputKind.Resized, new Vector2(1280, 720))], 0);
    }

    /// <summary>
    /// Silent frames count and are recorded too. If frame 10 was the last audible one, a deed that
    /// ends at frame 11 is heard (1 &lt; 2), and one that ends at frame 12 is silent.
    /// </summary>
    private void Listen()
    {
        _frame++;
        if (_file.Hear(FrameSeconds) > Audible)
            _heard = _frame;
    }
}

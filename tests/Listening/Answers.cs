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
internal static class Answers
{
    private const float FrameSeconds = 1 / 60f;

    /// <summary>A touch ends with the finger's leaving and one more frame.</summary>
    private const int FramesOfAnswer = 2;
    private const float Audible = 0.003f;

    private static readonly string[] s_deeds = ["tap ", "drag ", "carry ", "drop", "key "];

    /// <summary>
    /// Files that are put there first of all are there as the game starts. Restarts need the playthrough program; steps with
    /// them are told and left out.
    /// </summary>
    public static async Task<WaveFile> Hear(string steps, bool hasMusic = true)
    {
        string folder = Directory.CreateTempSubdirectory("gloomhold-").FullName;
        string[] lines = await File.ReadAllLinesAsync(steps);
        foreach (Step step in lines.Select(Step.Parse).OfType<Step>().TakeWhile(step => step.Kind == StepKind.Put))
        {
            string target = Path.Combine(folder, step.Target);
            Directory.CreateDirectory(Path.GetDirectoryName(target)!);
            File.Copy(Path.Combine(Path.GetDirectoryName(steps)!, step.Subject), target);
        }
        using var data = new DataFolder(folder);
        GameRun run = GameStart.Begin(data, seed: 1);
        var file = new WaveFile();
        SoundMixer mixer = run.Loop.Get<SoundMixer>();
        mixer.Start(file);
        await run.Loop.Get<GameSounds>().Prepare();
        if (!hasMusic)
            mixer.MusicVolume = 0;
        int frame = 0;
        int heard = 0;
        var driver = new Driver(
            run,
            save: null,
            afterFrame: () =>
            {
                frame++;
                if (file.Hear(FrameSeconds) > Audible)
                    heard = frame;
            }
        );
        run.Frame([new InputEvent(InputKind.Resized, new Vector2(1280, 720))], 0);
        foreach (string line in lines.Where(line => !line.StartsWith("put ", StringComparison.Ordinal)))
        {
            string answer = driver.Do(line);
            if (answer.StartsWith("failed", StringComparison.Ordinal))
                Console.Error.WriteLine($"{line}: {answer}");
            else if (!hasMusic && s_deeds.Any(deed => line.StartsWith(deed, StringComparison.Ordinal)))
                Console.WriteLine(
                    string.Create(
                        CultureInfo.InvariantCulture,
                        $"{(frame - heard < FramesOfAnswer ? "heard " : "SILENT")} {line}"
                    )
                );
        }
        run.Loop.Quit();
        return file;
    }
}

using System.Numerics;
using Engine.Driving;
using Engine.Input;
using Engine.Sound;
using Engine.Storage;
using Game.Looks.Sounds;
using Game.Start;
using Listening;

switch (args)
{
    case ["clips", string folder]:
        await SaveClips(folder);
        return 0;
    case ["play", string steps, string target]:
        await Play(steps, target);
        return 0;
    case ["horde", string target]:
        await Horde.Record(target);
        return 0;
    default:
        Console.Error.WriteLine(
            """
            clips DIR            every effect and tune as a file of its own
            play STEPS OUT.wav   what a player hears while the steps of a playthrough are played
            horde OUT.wav        twenty seconds amid 300 enemies, and OUT-crowd.wav without the sounds that must get through
            """
        );
        return 2;
}

static async Task SaveClips(string folder)
{
    Directory.CreateDirectory(folder);
    var sounds = new GameSounds(new SoundMixer());
    await sounds.Prepare();
    foreach (Effect effect in Enum.GetValues<Effect>())
        WaveFile.Save(Path.Combine(folder, $"{effect}.wav"), sounds.ClipOf(effect)!.Samples);
    foreach (Tune tune in Enum.GetValues<Tune>())
        WaveFile.Save(Path.Combine(folder, $"tune-{tune}.wav"), sounds.ClipOf(tune)!.Samples);
}

// Restarts and copied files need the playthrough program; steps with them are told and left out.
static async Task Play(string steps, string target)
{
    const float FrameSeconds = 1 / 60f;
    using var data = new DataFolder(Directory.CreateTempSubdirectory().FullName);
    GameRun run = GameStart.Begin(data, seed: 1);
    var file = new WaveFile();
    run.Loop.Get<SoundMixer>().Start(file);
    await run.Loop.Get<GameSounds>().Prepare();
    var driver = new Driver(run, save: null, afterFrame: () => file.Hear(FrameSeconds));
    run.Frame([new InputEvent(InputKind.Resized, new Vector2(1280, 720))], 0);
    foreach (string line in await File.ReadAllLinesAsync(steps))
    {
        string answer = driver.Do(line);
        if (answer.StartsWith("failed", StringComparison.Ordinal))
            Console.Error.WriteLine($"{line}: {answer}");
    }
    run.Loop.Quit();
    file.Save(target);
}

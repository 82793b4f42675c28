/*
 * Chooses one of the listening tools by the shape of the command line. A command that matches in
 * name and number of arguments runs to its end and returns 0; anything else prints the usage to
 * the error stream and returns 2. The work lies in Answers, EffectTable and Horde, apart from
 * SaveClips, which writes the sounds out unmixed.
 */
using System.Globalization;
using Engine.Sound;
using Game.Looks.Sounds;
using Listening;

switch (args)
{
    case ["clips", string folder]:
        await SaveClips(folder);
        return 0;
    case ["effects"]:
        await EffectTable.Print();
        return 0;
    case ["play", string steps, string target]:
        (await Answers.Hear(steps)).Save(target);
        return 0;
    case ["answers", string steps]:
        // The recording is dropped here, since the result is the lines that Hear prints on its
        // way.
        await Answers.Hear(steps, hasMusic: false);
        return 0;
    // The slice also matches no playthroughs at all; then only the horde is measured.
    case ["loudness", .. string[] plays]:
        foreach (string steps in plays)
            Print(Path.GetFileName(steps), await Answers.Hear(steps));
        Print("horde", await Horde.Hear(hasCues: true));
        return 0;
    case ["horde", string target]:
        await Horde.Record(target);
        return 0;
    default:
        Console.Error.WriteLine(
            """
            clips DIR            every effect and tune as a file of its own
            effects              how loud each effect comes out of the mix, how long it lasts, and which pitches it has
            play STEPS OUT.wav   what a player hears while the steps of a playthrough are played
            answers STEPS        which deeds of the player are silent
            loudness STEPS...    how loud playthroughs and the horde are
            horde OUT.wav        twenty seconds amid 300 enemies, and OUT-crowd.wav without the sounds that must get through
            """
        );
        return 2;
}

static async Task SaveClips(string folder)
{
    Directory.CreateDirectory(folder);
    // This mixer gets no output, because the samples are taken straight from the prepared clips.
    var sounds = new GameSounds(new SoundMixer());
    await sounds.Prepare();
    // The first take bears the plain name and later ones count from 2, as in Hit.wav, Hit-2.wav.
    foreach (Effect effect in Enum.GetValues<Effect>())
    foreach ((int take, SoundClip clip) in sounds.TakesOf(effect).Index())
        WaveFile.Save(Path.Combine(folder, take == 0 ? $"{effect}.wav" : $"{effect}-{take + 1}.wav"), clip.Samples);
    foreach (Tune tune in Enum.GetValues<Tune>())
        WaveFile.Save(Path.Combine(folder, $"tune-{tune}.wav"), sounds.ClipOf(tune)!.Samples);
}

static void Print(string name, WaveFile heard)
{
    (double lufs, double peak) = heard.Loudness;
    Console.WriteLine(string.Create(CultureInfo.InvariantCulture, $"{name, -24} {lufs, 6:F1} LUFS, peak {peak, 5:F1} dB"));
}

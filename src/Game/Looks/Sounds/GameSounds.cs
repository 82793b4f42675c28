using System.Numerics;
using Engine.Diagnostics;
using Engine.Sound;

namespace Game.Looks.Sounds;

/// <summary>
/// Plays the game's sounds by name. They are made in the background at start; until one is ready, and in runs
/// that never make any, playing it does nothing.
/// </summary>
public sealed class GameSounds(SoundMixer mixer)
{
    private const float PitchSpread = 0.05f;

    // How much higher the merge sound gets with each level, up to an octave.
    private const float PitchPerLevel = 0.1f;
    private const float HighestMerge = 2;

    private readonly SoundClip?[] _effects = new SoundClip?[Enum.GetValues<Effect>().Length];
    private readonly SoundClip?[] _tunes = new SoundClip?[Enum.GetValues<Tune>().Length];
    private Tune? _wanted;

    public SoundMixer Mixer => mixer;

    /// <summary>Makes everything on worker threads, what is heard first before the rest. The task ends when all is ready.</summary>
    public Task Prepare()
    {
        IEnumerable<Action> work =
        [
            () => _tunes[(int)Tune.Menu] = Tunes.Make(Tune.Menu),
            .. Enum.GetValues<Effect>().Select(effect => (Action)(() => _effects[(int)effect] = EffectRecipes.Make(effect))),
            () => _tunes[(int)Tune.Battle] = Tunes.Make(Tune.Battle),
            () => _tunes[(int)Tune.Boss] = Tunes.Make(Tune.Boss),
        ];
        // A few workers only: the models of the first scene want the others.
        var few = new ParallelOptions { MaxDegreeOfParallelism = 3 };
        return Parallel.ForEachAsync(
            work,
            few,
            (make, _) =>
            {
                Guard(make);
                return ValueTask.CompletedTask;
            }
        );
    }

    /// <summary>Starts the music as soon as it is ready; none ends it. The loop calls <see cref="Tick"/> for that.</summary>
    public void PlayMusic(Tune? tune)
    {
        _wanted = tune;
        if (tune is null)
            mixer.PlayMusic(null);
        Tick();
    }

    /// <summary>Once a frame: music that was asked for before it was made begins now.</summary>
    public void Tick()
    {
        if (_wanted is { } tune && _tunes[(int)tune] is { } clip)
            mixer.PlayMusic(clip);
    }

    public PlayingSound Play(Effect effect, float volume = 1, float pitch = 1) =>
        _effects[(int)effect] is { } clip ? mixer.Play(clip, OptionsFor(effect, volume, pitch)) : default;

    /// <summary>Plays an effect as heard from its place in the room.</summary>
    public PlayingSound PlayAt(Effect effect, Vector3 place, float volume = 1, float pitch = 1) =>
        _effects[(int)effect] is { } clip ? mixer.PlayAt(clip, place, OptionsFor(effect, volume, pitch)) : default;

    public PlayingSound PlayMerge(int level) => Play(Effect.Merge, pitch: MathF.Min(1 + PitchPerLevel * level, HighestMerge));

    /// <summary>The finished sound, for measuring and for sources that play it themselves; none until it is made.</summary>
    public SoundClip? ClipOf(Effect effect) => _effects[(int)effect];

    public SoundClip? ClipOf(Tune tune) => _tunes[(int)tune];

    private static PlayOptions OptionsFor(Effect effect, float volume, float pitch)
    {
        bool isFanfare = effect is Effect.Win or Effect.Lose or Effect.LevelUp or Effect.Unlock;
        // What is in tune with itself or with the music stays in tune.
        bool sings = isFanfare || effect is Effect.Merge;
        return new PlayOptions
        {
            Volume = volume,
            Pitch = pitch,
            PitchSpread = sings ? 0 : PitchSpread,
            DucksMusic = isFanfare,
            Priority =
                isFanfare ? 3
                : effect <= Effect.Merge ? 2
                : effect is Effect.Explosion or Effect.Door or Effect.PickUp ? 1
                : 0,
        };
    }

    private static void Guard(Action make)
    {
        try
        {
            make();
        }
        catch (Exception e)
        {
            Log.Error("A sound could not be made.", e);
        }
    }
}

using System.Numerics;
using Engine.Diagnostics;
using Engine.Sound;

namespace Game.Looks.Sounds;

/// <summary>
/// Plays the game's sounds by name. They are made or read in the background at start; until one is ready, and in runs
/// that never make any, playing it does nothing.
/// </summary>
/// <param name="cacheRoot">Where finished sounds are kept for the next start; none makes them every time.</param>
public sealed class GameSounds(SoundMixer mixer, string? cacheRoot = null)
{
    // Half tones that a merge sounds higher at each level. On these steps an open fifth stays on the white keys.
    private static readonly int[] s_mergeSteps = [0, 2, 4, 5, 7, 9, 12, 14, 16, 17, 19];

    private readonly Takes?[] _effects = new Takes?[Enum.GetValues<Effect>().Length];
    private readonly SoundClip?[] _tunes = new SoundClip?[Enum.GetValues<Tune>().Length];
    private readonly SparkRun _sparks = new();

    public SoundMixer Mixer => mixer;

    /// <summary>What plays, or will as soon as it is made.</summary>
    public Tune? Music { get; private set; }

    /// <summary>Makes or reads everything on worker threads, what is heard first before the rest. The task ends when all is ready.</summary>
    public Task Prepare() => Task.Run(PrepareAll);

    private Task PrepareAll()
    {
        SoundCache? cache = cacheRoot is null ? null : new SoundCache(cacheRoot, typeof(GameSounds).Module);
        IEnumerable<Action> work =
        [
            () => Prepare(Tune.Menu, cache),
            .. Enum.GetValues<Effect>().Select(effect => (Action)(() => Prepare(effect, cache))),
            .. Enum.GetValues<Tune>().Where(tune => tune != Tune.Menu).Select(tune => (Action)(() => Prepare(tune, cache))),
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

    private void Prepare(Tune tune, SoundCache? cache)
    {
        SoundClip[] Make() => [Tunes.Make(tune)];
        _tunes[(int)tune] = (cache?.Get($"tune-{tune}", Make) ?? Make())[0];
    }

    private void Prepare(Effect effect, SoundCache? cache)
    {
        SoundClip[] Make() => EffectRecipes.MakeAll(effect);
        _effects[(int)effect] = new Takes(cache?.Get($"{effect}", Make) ?? Make());
    }

    /// <summary>Starts the music as soon as it is ready; none ends it. The loop calls <see cref="Tick"/> for that.</summary>
    public void PlayMusic(Tune? tune)
    {
        Music = tune;
        if (tune is null)
            mixer.PlayMusic(null);
        Tick();
    }

    /// <summary>Once a frame: begins what had to wait, music until it was made and sparks for their turn.</summary>
    public void Tick()
    {
        if (Music is { } tune && _tunes[(int)tune] is { } clip)
            mixer.PlayMusic(clip);
        if (_sparks.TryTakeNext(mixer.Now, out int halfTones, out float volume))
            Play(Effect.Spark, volume, Higher(halfTones));
    }

    public PlayingSound Play(Effect effect, float volume = 1, float pitch = 1)
    {
        PlayOptions options = Mix.OptionsFor(effect, volume, pitch);
        return _effects[(int)effect] is { } takes ? mixer.Play(takes.Next(mixer.Now, options.Gap), options) : default;
    }

    /// <summary>Plays an effect as heard from its place in the room.</summary>
    public PlayingSound PlayAt(Effect effect, Vector3 place, float volume = 1, float pitch = 1)
    {
        PlayOptions options = Mix.OptionsFor(effect, volume, pitch);
        return _effects[(int)effect] is { } takes ? mixer.PlayAt(takes.Next(mixer.Now, options.Gap), place, options) : default;
    }

    public PlayingSound PlayMerge(int level) =>
        Play(Effect.Merge, pitch: Higher(s_mergeSteps[Math.Clamp(level, 0, s_mergeSteps.Length - 1)]));

    /// <summary>Loot that comes all at once is heard as a run up a scale; a pause starts it over.</summary>
    public void PlaySpark() => _sparks.Add();

    /// <summary>The pitch that is so many half tones above a sound's own.</summary>
    public static float Higher(int halfTones) => MathF.Pow(2, halfTones / 12f);

    /// <summary>The finished sound, for measuring and for sources that play it themselves; none until it is made.</summary>
    public SoundClip? ClipOf(Effect effect) => _effects[(int)effect]?.All[0];

    /// <summary>All of them, for measuring.</summary>
    public IReadOnlyList<SoundClip> TakesOf(Effect effect) => _effects[(int)effect]?.All ?? [];

    public SoundClip? ClipOf(Tune tune) => _tunes[(int)tune];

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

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
    private const float CrowdSpread = 0.14f;
    private const float TouchSpread = 0.04f;

    // A hail of rings is one danger, not twenty.
    private const float WarningGap = 0.3f;

    // Half tones that a merge sounds higher at each level. On these steps an open fifth stays on the white keys.
    private static readonly int[] s_mergeSteps = [0, 2, 4, 5, 7, 9, 12, 14, 16, 17, 19];

    private readonly SoundClip?[] _effects = new SoundClip?[Enum.GetValues<Effect>().Length];
    private readonly SoundClip?[] _tunes = new SoundClip?[Enum.GetValues<Tune>().Length];
    private readonly SparkRun _sparks = new();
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

    /// <summary>Once a frame: begins what had to wait, music until it was made and sparks for their turn.</summary>
    public void Tick()
    {
        if (_wanted is { } tune && _tunes[(int)tune] is { } clip)
            mixer.PlayMusic(clip);
        if (_sparks.TryTakeNext(mixer.Now, out int halfTones, out float volume))
            Play(Effect.Spark, volume, Higher(halfTones));
    }

    public PlayingSound Play(Effect effect, float volume = 1, float pitch = 1) =>
        _effects[(int)effect] is { } clip ? mixer.Play(clip, OptionsFor(effect, volume, pitch)) : default;

    /// <summary>Plays an effect as heard from its place in the room.</summary>
    public PlayingSound PlayAt(Effect effect, Vector3 place, float volume = 1, float pitch = 1) =>
        _effects[(int)effect] is { } clip ? mixer.PlayAt(clip, place, OptionsFor(effect, volume, pitch)) : default;

    public PlayingSound PlayMerge(int level) =>
        Play(Effect.Merge, pitch: Higher(s_mergeSteps[Math.Clamp(level, 0, s_mergeSteps.Length - 1)]));

    /// <summary>Loot that comes all at once is heard as a run up a scale; a pause starts it over.</summary>
    public void PlaySpark() => _sparks.Add();

    /// <summary>The pitch that is so many half tones above a sound's own.</summary>
    public static float Higher(int halfTones) => MathF.Pow(2, halfTones / 12f);

    /// <summary>The finished sound, for measuring and for sources that play it themselves; none until it is made.</summary>
    public SoundClip? ClipOf(Effect effect) => _effects[(int)effect];

    public SoundClip? ClipOf(Tune tune) => _tunes[(int)tune];

    private static PlayOptions OptionsFor(Effect effect, float volume, float pitch)
    {
        Role role = RoleOf(effect);
        return new PlayOptions
        {
            Volume = volume,
            Pitch = pitch,
            PitchSpread =
                role == Role.Crowd ? CrowdSpread
                : role == Role.Touch ? TouchSpread
                : 0,
            Group = role == Role.Crowd ? SoundGroup.Crowd : SoundGroup.Effects,
            Gap = effect == Effect.Warning ? WarningGap : PlayOptions.Plain.Gap,
            DucksMusic = role == Role.Fanfare,
            DucksCrowd = role >= Role.Cue && effect != Effect.Spark,
            Priority = (int)role,
        };
    }

    private static Role RoleOf(Effect effect) =>
        effect switch
        {
            Effect.Hit or Effect.EnemyDeath or Effect.Explosion => Role.Crowd,
            >= Effect.ShotPop and <= Effect.ShotSpit => Role.Crowd,
            Effect.Coin or Effect.Purchase or Effect.Merge or Effect.HeavyHit => Role.Cue,
            Effect.PickUp or Effect.Spark or Effect.Wear or Effect.Warning => Role.Cue,
            Effect.Unlock or Effect.LevelUp or Effect.Win or Effect.Lose => Role.Fanfare,
            _ => Role.Touch,
        };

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

    /// <summary>How a sound stands among the others, the weakest first.</summary>
    private enum Role
    {
        /// <summary>Made by the battle in masses; never quite the same twice.</summary>
        Crowd,

        /// <summary>Answers the player's hand.</summary>
        Touch,

        /// <summary>Must be heard through any crowd, and in tune.</summary>
        Cue,

        /// <summary>The music makes room for it, too.</summary>
        Fanfare,
    }
}

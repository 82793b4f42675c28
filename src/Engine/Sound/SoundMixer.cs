using System.Numerics;

namespace Engine.Sound;

/// <summary>
/// Plays clips and music through one output. Everything here is called on the main thread, except the mixing itself,
/// which the output asks for. Without an output, as in runs without a window, it takes every call and stays silent.
/// </summary>
public sealed class SoundMixer(int seed = 1)
{
    public const int MostOfOneClip = 4;

    internal const int BlockFrames = 256;
    internal const float BlockSeconds = BlockFrames / (float)SoundClip.Rate;

    private const int VoiceCount = 48;

    // The rest of the voices is for those that are fading out.
    private const int MostVoices = 40;
    private const float Ducked = 0.5f;
    private const float DuckSeconds = 0.12f;
    private const float UnduckSeconds = 0.8f;
    private const float SwitchSeconds = 0.02f;
    private const float VolumeSeconds = 0.4f;

    private const int MostCrowdVoices = 14;
    private const float MostCrowdDecibels = -25;
    private const float CrowdDucked = 0.35f;
    private const float CrowdDuckSeconds = 0.02f;
    private const float CrowdUnduckSeconds = 0.35f;

    /// <summary>A cue needs room for its beginning only; its tail may sink into the crowd again.</summary>
    private const float CrowdDuckedFor = 0.35f;

    private readonly Voice[] _voices = [.. Enumerable.Range(0, VoiceCount).Select(_ => new Voice())];
    private readonly float[] _block = new float[BlockFrames * 2];
    private readonly float[] _crowdBlock = new float[BlockFrames * 2];
    private readonly Leveller _crowdLeveller = new(MostCrowdDecibels);
    private readonly Limiter _limiter = new();
    private readonly Random _random = new(seed);
    private int _blockUsed = BlockFrames * 2;
    private long _framesMixed;
    private bool _isRunning;
    private float _duck = 1;
    private float _crowdDuck = 1;
    private float _open = 1;
    private float _effects = 1;
    private float _musicLevel = 1;
    private float _volume = 1;
    private PlayingSound _music;
    private SoundClip? _musicClip;

    /// <summary>Seconds of sound so far.</summary>
    public double Now => Volatile.Read(ref _framesMixed) / (double)SoundClip.Rate;

    /// <summary>Holds all sounds where they are; they go on from there. Effects asked for meanwhile are dropped, not saved up.</summary>
    public bool IsPaused { get; set; }

    /// <summary>Of everything together; it glides there.</summary>
    public float Volume { get; set; } = 1;

    public float EffectsVolume { get; set; } = 1;

    public float MusicVolume { get; set; } = 1;

    /// <summary>Lowers the music by half, as under a sound that ducks it, for as long as this is set.</summary>
    public bool IsMusicLow { get; set; }

    public Listener Listener { get; set; } = new(Vector3.Zero, Vector3.UnitX, 20, 120);

    public void Start(ISoundOutput output)
    {
        _isRunning = true;
        output.Start(Fill);
    }

    public PlayingSound Play(SoundClip clip, in PlayOptions options)
    {
        if (!_isRunning || (IsPaused && options.Group != SoundGroup.Music) || FindVoice(clip, options) is not { } voice)
            return default;
        float pitch = options.Pitch * (1 + options.PitchSpread * (2 * _random.NextSingle() - 1));
        voice.Begin(clip, options, pitch, Volatile.Read(ref _framesMixed));
        return new PlayingSound(voice);
    }

    /// <summary>Plays a clip as heard from its place in the world; too far away it isn't played at all.</summary>
    public PlayingSound PlayAt(SoundClip clip, Vector3 place, in PlayOptions options)
    {
        (float volume, float pan) = Listener.Hear(place);
        return volume > 0 ? Play(clip, options with { Volume = options.Volume * volume, Pan = pan }) : default;
    }

    /// <summary>Changes the music, one tune fading into the other. The tune already playing goes on; none ends the music.</summary>
    public void PlayMusic(SoundClip? clip, float fadeSeconds = 0.75f)
    {
        if (clip == _musicClip && (clip is null || _music.IsPlaying))
            return;
        _music.Stop(fadeSeconds);
        _musicClip = clip;
        _music = clip is null
            ? default
            : Play(clip, PlayOptions.Plain with { Group = SoundGroup.Music, Priority = int.MaxValue, FadeIn = fadeSeconds });
    }

    private Voice? FindVoice(SoundClip clip, in PlayOptions options)
    {
        Voice? free = null;
        Voice? oldestTwin = null;
        Voice? weakest = null;
        int twins = 0;
        int active = 0;
        int crowd = 0;
        long now = Volatile.Read(ref _framesMixed);
        foreach (Voice voice in _voices)
        {
            if (voice.IsFree)
            {
                free = voice;
                continue;
            }
            if (voice.IsStopping)
                continue;
            active++;
            if (voice.Group == SoundGroup.Crowd)
                crowd++;
            if (weakest is null || (voice.Priority, voice.Started).CompareTo((weakest.Priority, weakest.Started)) < 0)
                weakest = voice;
            if (voice.Clip != clip)
                continue;
            if (options.Group != SoundGroup.Music && now - voice.Started < options.Gap * SoundClip.Rate)
            {
                // Of several at once it is the nearest that counts, whichever was asked for first.
                if (options.Volume > voice.Volume)
                    voice.Move(options.Volume, options.Pan);
                return null;
            }
            twins++;
            if (oldestTwin is null || voice.Started < oldestTwin.Started)
                oldestTwin = voice;
        }
        if (free is null || (options.Group == SoundGroup.Crowd && crowd >= MostCrowdVoices && twins < MostOfOneClip))
            return null;
        if (twins >= MostOfOneClip)
        {
            oldestTwin!.Stop(0);
        }
        else if (active >= MostVoices)
        {
            if (weakest!.Priority > options.Priority)
                return null;
            weakest.Stop(0);
        }
        return free;
    }

    /// <summary>Audio thread. Always mixes whole blocks, so that volumes glide evenly whatever length the device asks for.</summary>
    private void Fill(Span<float> output)
    {
        while (output.Length > 0)
        {
            if (_blockUsed == _block.Length)
            {
                MixBlock();
                _blockUsed = 0;
            }
            int count = Math.Min(output.Length, _block.Length - _blockUsed);
            _block.AsSpan(_blockUsed, count).CopyTo(output);
            output = output[count..];
            _blockUsed += count;
        }
    }

    private void MixBlock()
    {
        Span<float> block = _block;
        block.Clear();
        float before = _open;
        _open = Approach(_open, IsPaused ? 0 : 1, SwitchSeconds);
        if (before <= 0 && _open <= 0)
            return;
        bool duck = IsMusicLow;
        bool duckCrowd = false;
        foreach (Voice voice in _voices)
        {
            if (voice.IsFree)
                continue;
            duck |= voice.DucksMusic;
            duckCrowd |= voice.DucksCrowd && _framesMixed - voice.Started < CrowdDuckedFor * SoundClip.Rate;
        }
        _duck = Approach(_duck, duck ? Ducked : 1, duck ? DuckSeconds : UnduckSeconds);
        _effects = Approach(_effects, EffectsVolume, SwitchSeconds);
        _musicLevel = Approach(_musicLevel, MusicVolume, SwitchSeconds);
        MixCrowd(duckCrowd);
        foreach (Voice voice in _voices)
        {
            if (!voice.IsFree && voice.Group != SoundGroup.Crowd)
                voice.Mix(block, voice.Group == SoundGroup.Music ? _musicLevel * _duck : _effects);
        }
        float loud = before * _volume;
        _volume = Approach(_volume, Volume, VolumeSeconds);
        float then = _open * _volume;
        if (loud < 1 || then < 1)
        {
            for (int i = 0; i < block.Length; i++)
                block[i] *= loud + (then - loud) * i / block.Length;
        }
        _limiter.Apply(block);
        Volatile.Write(ref _framesMixed, _framesMixed + BlockFrames);
    }

    private void MixCrowd(bool duck)
    {
        Span<float> crowd = _crowdBlock;
        crowd.Clear();
        foreach (Voice voice in _voices)
        {
            if (!voice.IsFree && voice.Group == SoundGroup.Crowd)
                voice.Mix(crowd, _effects);
        }
        _crowdLeveller.Apply(crowd);
        float before = _crowdDuck;
        _crowdDuck = Approach(_crowdDuck, duck ? CrowdDucked : 1, duck ? CrowdDuckSeconds : CrowdUnduckSeconds);
        for (int i = 0; i < crowd.Length; i++)
            _block[i] += crowd[i] * (before + (_crowdDuck - before) * i / crowd.Length);
    }

    private static float Approach(float value, float goal, float seconds)
    {
        float step = BlockSeconds / seconds;
        return value < goal ? MathF.Min(goal, value + step) : MathF.Max(goal, value - step);
    }
}

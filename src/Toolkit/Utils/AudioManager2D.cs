/*
 * Plays clips through sources that are made once and then reused. On creation the instance enters
 * the default settings by clip id and, if asked to, makes their sources ahead of time. Playing a
 * clip without settings looks them up there, then takes the same path as playing it with settings:
 * find or make the source, and play at the given volume.
 */
using Engine.Diagnostics;
using Engine.Sound;

namespace Toolkit.Utils;

/// <summary>Plays sounds that have no place in the world, with the settings their clips were registered with.</summary>
public sealed class AudioManager2D : SingletonBehavior<AudioManager2D>
{
    private readonly Dictionary<int, AudioSettings> _idToData = [];
    private readonly Dictionary<long, AudioSource> _sources = [];

    public bool PreCreateSources { get; set; } = true;
    public AudioData[] DefaultAudioSettings { get; set; } = [];

    /// <summary>
    /// Installs a mixer on the loop at first need if there is none yet.
    /// </summary>
    private SoundMixer Mixer => Loop.TryGet<SoundMixer>() ?? Loop.Install(new SoundMixer());

    public void PlayOneShot(SoundClip? clip)
    {
        if (clip is not null)
            PlayOneShot(clip, _idToData.GetValueOrDefault(clip.Id, AudioSettings.Default));
    }

    public void PlayOneShot(SoundClip? clip, AudioSettings settings)
    {
        if (clip is not null)
            GetSource(clip, settings).PlayOneShot(settings.Volume);
    }

    /// <summary>The one source for this clip and group; it keeps the priority it was made with.</summary>
    public AudioSource GetSource(SoundClip clip, AudioSettings settings)
    {
        // Adding one keeps the group numbered 0 (second number 1) apart from no group at all
        // (second number 0).
        long key = HashCodeUtils.HashTwoInts(clip.Id, settings.Output is { } group ? (int)group + 1 : 0);
        if (!_sources.TryGetValue(key, out AudioSource? source))
            _sources[key] = source = new AudioSource(Mixer, clip, settings);
        return source;
    }

    public void StopAll()
    {
        // Stopped sources stay in the table and serve the next play.
        foreach (AudioSource source in _sources.Values)
            source.Stop();
    }

    protected override void WhenCreated()
    {
        base.WhenCreated();
        if (IsTheInstance)
            Init();
    }

    private void Init()
    {
        foreach ((SoundClip? clip, AudioSettings settings) in DefaultAudioSettings)
        {
            if (clip is null)
                continue;
            // The first entry for a clip wins; a later one is only reported and makes no source.
            if (!_idToData.TryAdd(clip.Id, settings))
                Log.Warning("AudioManager - contains duplicate clips");
            else if (PreCreateSources)
                GetSource(clip, settings);
        }
    }
}

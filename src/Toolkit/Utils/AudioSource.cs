using Engine.Sound;

namespace Toolkit.Utils;

/// <summary>Plays one clip into one group, over itself if need be, and can silence all of it.</summary>
public sealed class AudioSource(SoundMixer mixer, SoundClip clip, AudioSettings settings)
{
    private readonly PlayingSound[] _playing = new PlayingSound[SoundMixer.MostOfOneClip];
    private int _next;

    public void PlayOneShot(float volume)
    {
        _playing[_next] = mixer.Play(
            clip,
            PlayOptions.Plain with
            {
                Volume = volume,
                Group = settings.Output ?? SoundGroup.Effects,
                Priority = AudioSettings.Default.Priority - settings.Priority,
            }
        );
        _next = (_next + 1) % _playing.Length;
    }

    public void Stop()
    {
        foreach (PlayingSound sound in _playing)
            sound.Stop();
    }
}

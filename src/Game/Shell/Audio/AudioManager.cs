using Engine.Scenes;
using Engine.Sound;
using Engine.Storage;
using Game.Looks.Sounds;
using Game.Shell.Audio;

namespace Gloomhold;

/// <summary>
/// Owns the player's switches for music, sounds and haptics; whoever else shows or keeps them asks here.
/// Also plays the sounds of the menus, a few at a time, so that a quick hand makes no noise.
/// </summary>
public sealed class AudioManager
{
    private const float FirstVolume = 0.45f;
    private const float EnemyDeathVolume = 0.15f;
    private const float OtherVolume = 0.35f;
    private const float MergeFade = 0.05f;

    private readonly GameSounds _sounds;
    private readonly Preferences _preferences;
    private readonly AudioData _audioData;
    private readonly PlayingSound[] _playing = new PlayingSound[3];
    private PlayingSound _merge;

    public AudioManager(GameSounds sounds, Preferences preferences, AudioData? audioData = null)
    {
        _audioData = audioData ?? AudioData.Standard;
        _sounds = sounds;
        _preferences = preferences;
        Apply();
    }

    public static AudioManager Instance => GameLoop.Current.Get<AudioManager>();

    /// <summary>The master switch of what is played here; 0 is off. The player's own switches stay as they are.</summary>
    public int EnableAudio { get; set; } = 1;

    public bool HapticOn => IsOn(SettingsType.Haptic);

    /// <summary>One switch for music and sounds together, on while either is.</summary>
    public bool SoundsOn
    {
        get => IsOn(SettingsType.Music) || IsOn(SettingsType.Sounds);
        set
        {
            SetSettings(SettingsType.Music, value ? 1 : 0);
            SetSettings(SettingsType.Sounds, value ? 1 : 0);
        }
    }

    public bool VibroOn
    {
        get => HapticOn;
        set => SetSettings(SettingsType.Haptic, value ? 1 : 0);
    }

    /// <summary>Everything is on until the player says otherwise.</summary>
    public bool IsOn(SettingsType type) => _preferences.GetInt(NameOf(type), 1) != 0;

    public void SetSettings(SettingsType type, int state)
    {
        _preferences.SetInt(NameOf(type), state);
        _preferences.FlushLater();
        Apply();
    }

    /// <summary>Plays all that belongs to the type. What finds no free place is left out.</summary>
    /// <param name="halfTones">So much higher.</param>
    public void PlaySong(SongType type, int halfTones = 0)
    {
        if (EnableAudio == 0)
            return;
        foreach (AudioData.Entry entry in _audioData.Datas)
            if (entry.Type == type)
                Play(entry, GameSounds.Higher(halfTones));
    }

    /// <summary>Higher merges sound higher; a new one cuts off the last.</summary>
    public void PlayOnMerge(int level)
    {
        if (EnableAudio == 0)
            return;
        _merge.Stop(MergeFade);
        _merge = _sounds.PlayMerge(level);
    }

    public void PlayMusic(bool play, Tune tune = Tune.Menu)
    {
        if (EnableAudio != 0)
            _sounds.PlayMusic(play ? tune : null);
    }

    private void Play(AudioData.Entry entry, float pitch)
    {
        int free = Array.FindIndex(_playing, sound => !sound.IsPlaying);
        if (free < 0)
            return;
        float volume =
            free > 0 ? OtherVolume
            : entry.Type == SongType.EnemyDeath ? EnemyDeathVolume
            : FirstVolume;
        // How loud a sound is lies in its recipe; here only the places differ.
        _playing[free] = _sounds.Play(entry.AudioClip, volume / FirstVolume, pitch);
    }

    // Music that is switched off runs on unheard, and is simply there again when it is switched on.
    private void Apply()
    {
        _sounds.Mixer.MusicVolume = IsOn(SettingsType.Music) ? 1 : 0;
        _sounds.Mixer.EffectsVolume = IsOn(SettingsType.Sounds) ? 1 : 0;
    }

    private static string NameOf(SettingsType type) =>
        type switch
        {
            SettingsType.Music => "SettingsMusic",
            SettingsType.Sounds => "SettingsSounds",
            _ => "SettingsHaptic",
        };
}

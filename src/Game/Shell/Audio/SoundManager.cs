using Engine.Diagnostics;
using Engine.Sound;
using Game.Looks.Sounds;
using Gloomhold;
using Toolkit.Utils;

namespace Game.Shell.Audio;

/// <summary>Plays the game's sounds and music by their names, for data that can only name them. How loud, and whether at all, is the sound's own affair.</summary>
public sealed class SoundManager : SingletonBehavior<SoundManager>
{
    private readonly Dictionary<int, PlayingSound> _separateSources = [];

    private GameSounds Sounds => Loop.Get<GameSounds>();

    /// <param name="id">Takes the place of what plays under this number. None: a free one.</param>
    /// <returns>What stops it; -1 when there is no such sound.</returns>
    public int PlaySound(string key, int id = -1)
    {
        if (!Enum.TryParse(key, out Effect effect))
        {
            Log.Warning($"{key} Not found in SoundsCollection");
            return -1;
        }
        if (id < 0)
            id = FindFree();
        else
            StopSource(id);
        _separateSources[id] = Sounds.Play(effect);
        return id;
    }

    private int FindFree()
    {
        int id = 1;
        while (IsPlayingSource(id))
            id++;
        return id;
    }

    public void PlayMusic(string key)
    {
        if (Enum.TryParse(key, out Tune tune))
            AudioManager.Instance.PlayMusic(play: true, tune);
        else
            Log.Warning($"{key} Not found in MusicCollection");
    }

    public bool IsPlayingSource(int id) => _separateSources.TryGetValue(id, out PlayingSound sound) && sound.IsPlaying;

    public void StopSource(int id)
    {
        if (_separateSources.Remove(id, out PlayingSound sound))
            sound.Stop();
    }

    public void StopAllSoundSources()
    {
        foreach (int id in _separateSources.Keys.ToArray())
            StopSource(id);
    }

    public void StopMusic() => AudioManager.Instance.PlayMusic(play: false);

    public void StopAll()
    {
        StopAllSoundSources();
        StopMusic();
    }

    /// <summary>The player's switch, which has one owner.</summary>
    public void OnSettingsChange(bool soundsOn) => AudioManager.Instance.SoundsOn = soundsOn;
}

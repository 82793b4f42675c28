/*
 * Checks that the sound and vibration switches start on, reach the mixer and survive a restart.
 * The data folder is closed and opened again between the two halves, so the second half sees just
 * what was stored.
 */
using Engine.Sound;
using Engine.Storage;
using Game.Looks.Sounds;
using Game.Shell.Audio;
using Gloomhold;

namespace Game.Tests.Shell;

public sealed class AudioManagerTests : IDisposable
{
    private readonly string _folder = Directory.CreateTempSubdirectory("gloomhold-").FullName;

    public void Dispose() => Directory.Delete(_folder, recursive: true);

    [Fact]
    public void The_players_switches_are_on_at_first_and_stay_as_they_were_left()
    {
        using (var data = new DataFolder(_folder))
        {
            var preferences = new Preferences(data);
            (AudioManager audio, SoundMixer mixer) = Open(preferences);
            Assert.Equal((true, true, 1, 1), (audio.SoundsOn, audio.VibroOn, mixer.MusicVolume, mixer.EffectsVolume));
            // Reading a default must not store it.
            Assert.False(preferences.Has("SettingsMusic"));

            audio.SetSettings(SettingsType.Music, 0);
            // Effects are still on, so SoundsOn stays true; setting it to false below turns off
            // music and effects together.
            Assert.True(audio.SoundsOn);
            audio.VibroOn = false;
        }
        using (var data = new DataFolder(_folder))
        {
            var preferences = new Preferences(data);
            (AudioManager audio, SoundMixer mixer) = Open(preferences);
            Assert.Equal((true, false, 0, 1), (audio.SoundsOn, audio.HapticOn, mixer.MusicVolume, mixer.EffectsVolume));

            audio.SoundsOn = false;
            // The fallback is 1, so a 0 can come only from a stored value.
            Assert.Equal((0, 0), (preferences.GetInt("SettingsMusic", 1), preferences.GetInt("SettingsSounds", 1)));
            Assert.Equal((false, 0), (audio.SoundsOn, mixer.EffectsVolume));
        }
    }

    private static (AudioManager Audio, SoundMixer Mixer) Open(Preferences preferences)
    {
        var mixer = new SoundMixer();
        return (new AudioManager(new GameSounds(mixer), preferences), mixer);
    }
}

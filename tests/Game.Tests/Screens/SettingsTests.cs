/*
 * Checks the settings panel by clicking its buttons: a switch shows and changes the stored
 * setting, and the buttons for full screen and quitting pass the wish on to the input state. Each
 * test builds its own loop and canvas, and stored settings go to a temporary folder that is
 * deleted afterwards.
 */
using Engine.Input;
using Engine.Interface;
using Engine.Motion;
using Engine.Scenes;
using Engine.Sound;
using Engine.Storage;
using Game.Hero.Events;
using Game.Looks;
using Game.Looks.Sounds;
using Game.Menu.Settings;
using Game.Shell.Audio;
using Gloomhold;

namespace Game.Tests.Screens;

public sealed class SettingsTests : IDisposable
{
    private readonly string _folder = Directory.CreateTempSubdirectory("gloomhold-").FullName;

    /// <summary>
    /// Runs after the test method, whose using has disposed of the DataFolder by then.
    /// </summary>
    public void Dispose() => Directory.Delete(_folder, recursive: true);

    [Fact]
    public void A_switch_shows_what_is_stored_and_takes_one_tap_at_a_time()
    {
        using var data = new DataFolder(_folder);
        var loop = new GameLoop();
        Tweens.Install(loop);
        AudioManager audio = loop.Install(new AudioManager(new GameSounds(new SoundMixer()), new Preferences(data)));
        // Stored before the panel is built, so the switch has to come up as off, with its knob at
        // -Reach.
        audio.SetSettings(SettingsType.Music, 0);
        SceneObject canvas = loop.Lasting.AddCanvas("Settings");
        Button opener = canvas.AddSettings();
        SettingsSlider music = canvas.GetInChildren<SettingsPanel>()!.Sliders.Single(slider => slider.Type == SettingsType.Music);

        opener.Click();
        loop.RunFrame(0.02f);
        loop.RunFrame(0.02f);
        Assert.Equal(-music.Reach, music.Knob.AnchoredPosition.X);
        Assert.True(music.ActivateButton.Enabled);

        music.ActivateButton.Click();
        // The setting changes at once, but the button stays disabled while the knob slides, so a
        // second tap cannot come in between. Ten frames, 0.2 seconds, are enough for the slide.
        Assert.False(music.ActivateButton.Enabled);
        Assert.True(audio.IsOn(SettingsType.Music));
        for (int i = 0; i < 10; i++)
            loop.RunFrame(0.02f);
        Assert.Equal((music.Reach, music.OnColor), (music.Knob.AnchoredPosition.X, music.SliderBack.Tint));
        Assert.True(music.ActivateButton.Enabled);

        UIEventServices.CallOnLevelLose();
        Assert.False(opener.CanBeClicked);
        // A lost level locks the opener; switching its object off and on again is what frees it.
        opener.Object.ActiveSelf = false;
        opener.Object.ActiveSelf = true;
        Assert.True(opener.CanBeClicked);
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void A_full_screen_is_left_anywhere_and_the_game_where_nothing_is_lost_by_it(bool canQuit)
    {
        var loop = new GameLoop();
        SceneObject canvas = loop.Lasting.AddCanvas("Settings");
        canvas.AddSettings(canQuit);
        SceneObject panel = canvas.GetInChildren<SettingsPanel>()!.Panel;
        // Without canQuit there is no such button, the click is skipped and CloseRequested stays
        // false. The full screen button has to exist in both cases, so First throws if it is
        // missing.
        panel.Children.FirstOrDefault(child => child.Name == "Quit")?.Require<Button>().Click();
        panel.Children.First(child => child.Name == "Full screen (F11)").Require<Button>().Click();
        InputState input = loop.Get<InputState>();
        Assert.Equal((canQuit, true), (input.CloseRequested, input.WasPressed(ActionMap.FullScreen)));
    }
}

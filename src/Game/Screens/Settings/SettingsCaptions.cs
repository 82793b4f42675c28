using Engine.Interface;
using Engine.Scenes;
using Game.Menu;

namespace Game.Screens.Settings;

/// <summary>Writes the words on the panel when there is a game to take them from.</summary>
public sealed class SettingsCaptions : Component
{
    public Label Title { get; set; } = null!;
    public Label Music { get; set; } = null!;
    public Label Sounds { get; set; } = null!;
    public Label Haptic { get; set; } = null!;

    protected override void WhenCreated()
    {
        MenuTexts texts = MenuTexts.Of(Loop);
        (Title.Text, Music.Text, Sounds.Text, Haptic.Text) = (texts.Settings, texts.Music, texts.Sounds, texts.Haptic);
    }
}

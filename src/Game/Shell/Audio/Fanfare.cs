using Engine.Scenes;
using Gloomhold;
using Toolkit.Windows;

namespace Game.Shell.Audio;

/// <summary>Sounds as the window opens that celebrates something new.</summary>
internal sealed class Fanfare : Component, IWindowOpeningHandler
{
    public void OnOpening() => AudioManager.Instance.PlaySong(SongType.OpenNewItem);
}

using Engine.Scenes;
using Game.Shell.Audio;
using Game.Toolkit.Windows;
using Gloomhold;

namespace Game.Looks.Windows;

/// <summary>Sounds as the window opens that celebrates something new.</summary>
internal sealed class Fanfare : Component, IWindowOpeningHandler
{
    public void OnOpening() => AudioManager.Instance.PlaySong(SongType.OpenNewItem);
}

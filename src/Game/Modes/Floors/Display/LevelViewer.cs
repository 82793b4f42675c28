using Engine.Interface;
using Engine.Scenes;
using Toolkit.Texts;
using Toolkit.Windows;

namespace Game.Modes.Floors.Display;

/// <summary>The number of the floor, until the player sets out.</summary>
public sealed class LevelViewer : Component, IWindowDataListener
{
    public Label LevelNr { get; set; } = null!;

    public void OnRegisterDataCallbacks(IUIWindow window) => window.RegisterDataListener<FloorsUIData>(Show);

    private void Show(FloorsUIData data)
    {
        Object.ActiveSelf = data.LevelNr >= 0;
        LevelNr.AppendFormat("Level {0}", data.LevelNr).End();
    }
}

using Engine.Interface;
using Engine.Scenes;
using Game.Toolkit.Texts;

namespace Game.Modes.Floors;

/// <summary>Shows the win streak before and after a run.</summary>
public sealed class UIWinStreakIndicator : Component
{
    public Label? OldLvl { get; set; }
    public Label? NewLvl { get; set; }

    public void UpdateViewer(int fromLvl, int toLvl)
    {
        OldLvl.Append(fromLvl).End();
        NewLvl.Append(toLvl).End();
    }
}

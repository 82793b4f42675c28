using Engine.Interface;
using Engine.Scenes;
using Game.Shell.Indicators;
using Game.Shell.Popups;
using Toolkit.Texts;
using Toolkit.Windows;

namespace Game.Modes.Floors.Display;

/// <summary>Which floor it is, and what to expect there. It stays until the player has set out and has had time to read.</summary>
public sealed class LevelViewer : Component, IWindowDataListener
{
    private const float ReadingTime = 2;

    private double _readUntil;
    private bool _isLeaving;

    public Label LevelNr { get; set; } = null!;
    public Label FloorName { get; set; } = null!;
    public Label Hint { get; set; } = null!;

    /// <summary>How far it is to the next boss.</summary>
    public LevelProgressBar WayToBoss { get; set; } = null!;

    public void OnRegisterDataCallbacks(IUIWindow window) => window.RegisterDataListener<FloorsUIData>(Show);

    private void Show(FloorsUIData data)
    {
        _isLeaving = data.LevelNr < 0;
        if (_isLeaving)
            return;
        Object.ActiveSelf = true;
        _readUntil = Clock.Now + ReadingTime;
        LevelNr.AppendFormat("Floor {0}", data.LevelNr).End();
        (FloorName.Text, Hint.Text) = (data.Name, data.Hint);
        WayToBoss.Init(data.OwnLevelNr);
    }

    protected override void EveryFrame()
    {
        // Nobody reads below the help that is on offer.
        if (PopupsService.IsAnyInTheWay)
            _readUntil = Clock.Now + ReadingTime;
        else if (_isLeaving && Clock.Now >= _readUntil)
            Object.ActiveSelf = false;
    }
}

/*
 * Shows the wave's number and counts its seconds down, and passes its announcements to the battle
 * informer. OnWaveData sets the time, EveryFrame takes it down while _isRunning, and sub-waves,
 * pauses and the wave's end switch that flag. Announcements go through Tell, which holds them back
 * while the player is choosing; MakeRoom then tells the one that waited.
 */
using System.Globalization;
using System.Numerics;
using Engine.Drawing;
using Engine.Interface;
using Engine.Scenes;
using Game.Battle.Running;
using Game.Hero.Events;
using Game.Looks.Sounds;
using Game.Shell.Popups;
using Game.Shell.Popups.Informers;
using Toolkit.Texts;
using Toolkit.Utils;
using Toolkit.Windows;

namespace Game.Modes.Survivor.Display;

/// <summary>Which wave it is, and how long it lasts. Its clock is the battle's: it stands still when that does.</summary>
public sealed class WaveDataViewer : Component, IWindowDataListener
{
    private const int LastSeconds = 5;
    private const float Beat = 0.35f;

    private static readonly Colour s_late = Colour.FromRgb(0xFF7A6B);

    private PopupsService? _popups;
    private DataProvider<TimeService>? _clock;
    private WaveData _wave;
    private float _left;
    private int _shown = -1;
    private bool _isRunning;
    private bool _isChoosing;
    private BattleNotificationPreset _told;
    private BattleNotificationPreset _toTell;

    public Label WaveNumber { get; set; } = null!;
    public Label WaveTimer { get; set; } = null!;

    /// <summary>Gone while a boss has the time it needs.</summary>
    public SceneObject Clockwork { get; set; } = null!;

    public void Construct(PopupsService? popups = null, DataProvider<TimeService>? clock = null) =>
        (_popups, _clock) = (popups, clock);

    public void OnRegisterDataCallbacks(IUIWindow window)
    {
        window.RegisterDataListener<WaveData>(OnWaveData);
        window.RegisterDataListener<SubWaveData>(OnSubWaveData);
        window.RegisterDataListener<WaveEnded>(_ => (Clockwork.ActiveSelf, _isRunning) = (false, false));
    }

    protected override void WhenEnabled() => UIEventServices.OnPlayerUpgrade += MakeRoom;

    protected override void WhenDisabled() => UIEventServices.OnPlayerUpgrade -= MakeRoom;

    protected override void EveryFrame()
    {
        // Without a time service the countdown stands at the number last shown.
        if (!_isRunning || _clock?.Value is not { } clock)
            return;
        _left -= clock.timeScale * Clock.Delta;
        // Rounded up, so 4.3 seconds left read as 5 and zero appears when the time is over. An
        // overshoot below zero is held at 0.
        int seconds = Math.Max((int)MathF.Ceiling(_left), 0);
        if (seconds != _shown)
            ShowSeconds(seconds);
        // The last seconds beat, so that the eye needn't read them.
        float beat = _shown is > 0 and <= LastSeconds ? MathF.Max(1 - (_shown - _left) / Beat, 0) : 0;
        // The beat is strongest as a number appears and gone 0.35 seconds later: with 5 shown and
        // 4.9 left it is about 0.71, a scale of 1.36.
        WaveTimer.Transform.LocalScale = new Vector3(1 + 0.5f * beat);
        // Decided after the scale is set, so the frame that reaches zero still puts the label back
        // to its plain size.
        _isRunning = _left > 0;
    }

    private void OnWaveData(WaveData data)
    {
        if (data.TotalWaves == 0)
        {
            // Nothing has begun.
            (Object.ActiveSelf, Clockwork.ActiveSelf, _isRunning) = (false, false, false);
            return;
        }
        // Pausing and resuming keep the wave and the time left. A wave whose time is used up
        // doesn't start to run again.
        if (data.WaveRunStatus != WaveRunStatus.Starts)
        {
            _isRunning = data.WaveRunStatus == WaveRunStatus.Resumed && _left > 0;
            return;
        }
        Object.ActiveSelf = true;
        (_wave, _left, _isRunning) = (data, data.WaveTimeLife, true);
        WaveNumber.AppendFormat("Wave {0}/{1}", data.WaveNumber, data.TotalWaves).End();
        ShowSeconds((int)MathF.Ceiling(_left));
        // _wave is set by now, so the announcement carries the new wave's number.
        Tell(data.StartNotification);
    }

    /// <summary>Only who can be outlived has a time.</summary>
    private void OnSubWaveData(SubWaveData data)
    {
        // The clock comes back with the next sub-wave without a boss, and counts on from the time
        // that was left; OnWaveData doesn't switch it on.
        Clockwork.ActiveSelf = !data.IsBoss;
        _isRunning = !data.IsBoss;
        Tell(data.StartNotification);
    }

    private void ShowSeconds(int seconds)
    {
        _shown = seconds;
        WaveTimer.AppendFormat("{0}", seconds).End();
        WaveTimer.Tint = seconds <= LastSeconds ? s_late : Colour.White;
        // Sounds for 5 down to 1 and not for 0, though 0 keeps the late colour.
        if (seconds is > 0 and <= LastSeconds)
            Loop.TryGet<GameSounds>()?.Play(Effect.Count, volume: 0.6f);
    }

    private void Tell(BattleNotificationPreset preset)
    {
        if (preset == BattleNotificationPreset.None)
            return;
        // One announcement can wait: a later one during the same choice takes its place.
        if (_isChoosing)
            _toTell = preset;
        else
            _popups?.ShowBattleInformer(preset, new MessDataInformer(_wave.WaveNumber.ToString(CultureInfo.InvariantCulture)));
        // Remembered even when held back, since MakeRoom needs the latest one to repeat it.
        _told = preset;
    }

    /// <summary>What is said over a choice is said again after it.</summary>
    private void MakeRoom(bool isChoosing)
    {
        _isChoosing = isChoosing;
        if (isChoosing)
        {
            // Asked before the window is hidden, as it would be found closed afterwards. An
            // announcement that has already gone isn't repeated.
            _toTell = UIEvents.IsWindowOpen(PopupsType.BattleInformer) ? _told : BattleNotificationPreset.None;
            UIEvents.HideWindow(PopupsType.BattleInformer);
            return;
        }
        // _isChoosing is false by now, so Tell shows it instead of storing it again.
        Tell(_toTell);
        _toTell = BattleNotificationPreset.None;
    }
}

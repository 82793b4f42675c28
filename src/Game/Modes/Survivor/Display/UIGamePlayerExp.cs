/*
 * Moves the experience bar to the values in each PlayerExp and reports back through its OnDone
 * when the bar has got there. Gains end in OnFillDone, at once or after a tween or wait held in
 * _run; a refresh just sets bar and level. Pausing and resuming touch only _run, so _data stays
 * that of the gain under way.
 */
using Engine.Interface;
using Engine.Motion;
using Engine.Scenes;
using Game.Battle.Display;
using Toolkit.Texts;
using Toolkit.Windows;

namespace Game.Modes.Survivor.Display;

/// <summary>The hero's experience within a run: small gains jump, large ones run, and a full bar begins anew.</summary>
public sealed class UIGamePlayerExp : Component, IWindowDataListener
{
    private const float RunTime = 0.5f;
    private const float FullTime = 0.25f;

    /// <summary>Of the bar. Many sparks come at once, and none must wait for the others.</summary>
    private const float SmallGain = 0.15f;

    private PlayerExp _data;
    private Tween _run;

    public Slider PrgFiller { get; set; } = null!;
    public Label? TField_lvl { get; set; }

    public void OnRegisterDataCallbacks(IUIWindow window) => window.RegisterDataListener<PlayerExp>(OnExpData);

    private void OnExpData(PlayerExp data)
    {
        if (data.Status is PlayerExpStatusType.PauseProcess or PlayerExpStatusType.ResumeProcess)
        {
            _run.IsPaused = data.Status == PlayerExpStatusType.PauseProcess;
            return;
        }
        // New data takes over from a run or wait still going, so the two can't both move the bar.
        _run.Kill();
        _data = data;
        if (data.Status == PlayerExpStatusType.Refresh)
        {
            PrgFiller.SetSilently(data.OldFillerVal);
            SetLevelText(data.Level);
            return;
        }
        bool isFull = data.NextFillerVal >= 1;
        // From 0.2 to 0.5 the bar runs for half a second; from 0.2 to 0.3 it jumps.
        if (data.NextFillerVal - data.OldFillerVal > SmallGain)
        {
            _run = Tween
                .Value(data.OldFillerVal, data.NextFillerVal, RunTime, PrgFiller.SetSilently)
                .With(Ease.Linear)
                .For(this)
                .WhenDone(OnFillDone);
            return;
        }
        PrgFiller.SetSilently(data.NextFillerVal);
        // A jump to the full bar, as from 0.95 to 1, is held for a quarter of a second, or it
        // would be emptied before anyone saw it.
        if (isFull)
            _run = Loop.Get<Tweens>().Wait(FullTime, OnFillDone).For(this);
        else
            OnFillDone();
    }

    private void OnFillDone()
    {
        PlayerExp seen = _data;
        if (seen.NextFillerVal >= 1)
        {
            SetLevelText(seen.Level);
            PrgFiller.SetSilently(0);
        }
        // Comes last because the receiver may send the next gain from here, which replaces _data
        // and _run.
        seen.OnDone?.Invoke();
    }

    private void SetLevelText(int level) => TField_lvl?.AppendFormat("Lv.{0}", level).End();
}

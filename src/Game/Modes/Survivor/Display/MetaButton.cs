/*
 * Shows the way back to the main menu before the level starts, if the player has enough runs
 * behind him. The window's ArenaVisit leads to Init, which sets the button's state and may begin
 * the tutorial. Pressing the button or starting the level both go through CompleteTutor, which
 * ends the tutorial and stores that it was seen. Hide serves the choices and bosses in between.
 */
using Engine.Interface;
using Engine.Motion;
using Engine.Scenes;
using Engine.Storage;
using Game.Hero.Events;
using Game.Shell.Pause;
using Toolkit.Animations;
using Toolkit.Events;
using Toolkit.Windows;

namespace Game.Modes.Survivor.Display;

/// <summary>
/// Back to the parts, as long as nothing has begun. Who has been here a few times knows what he comes for: then it appears,
/// and is explained once.
/// </summary>
public sealed class MetaButton : Component, IWindowDataListener
{
    private const string TutorMetaOpen = "TutorMetaOpen";
    private const float FadeTime = 0.5f;

    private Button _button = null!;
    private CanvasGroup _group = null!;
    private bool _isTutor;
    private bool _available;

    public int LevelToOpen { get; set; } = 5;
    public SceneObject TutorMessage { get; set; } = null!;

    public void OnRegisterDataCallbacks(IUIWindow window) =>
        window.RegisterDataListener<ArenaVisit>(visit =>
        {
            // Leave switches the object off when its fade ends, so a new visit has to switch it on
            // again.
            Object.ActiveSelf = true;
            // Whoever goes on with a run would end it by going back.
            Init(visit.GoesOn ? 0 : visit.RunsBefore);
        });

    protected override void WhenCreated()
    {
        _button = Object.Require<Button>();
        _group = Object.Get<CanvasGroup>() ?? Object.Add<CanvasGroup>();
        _button.Clicked.Add(() =>
        {
            // The tutorial is ended and stored before the event asks to leave the arena.
            CompleteTutor();
            EventAggregator.Invoke(new LeaveToMainMenuEvent(OnWaveEnd: false));
        });
    }

    protected override void WhenEnabled()
    {
        UIEventServices.OnStartLevel += Leave;
        UIEventServices.OnPlayerUpgrade += Hide;
        UIEventServices.OnShowBoss += Hide;
    }

    protected override void WhenDisabled()
    {
        UIEventServices.OnStartLevel -= Leave;
        UIEventServices.OnPlayerUpgrade -= Hide;
        UIEventServices.OnShowBoss -= Hide;
    }

    public void Init(int levelIndex)
    {
        // With LevelToOpen at 5, a visit after 4 runs gets no button and one after 5 or more does.
        // A continued run comes in as 0 and stays below.
        _available = levelIndex >= LevelToOpen;
        (_isTutor, TutorMessage.ActiveSelf) = (false, false);
        // A fade left over from Leave would go on changing the alpha and then switch off the
        // object that is now to be seen.
        Loop.Get<Tweens>().KillAll(_group);
        (_group.Alpha, _group.BlocksPointer, _button.Interactable) = (_available ? 1 : 0, _available, _available);
        Preferences preferences = Loop.Get<Preferences>();
        // The explanation belongs to the very visit that reaches the level: after 6 runs the
        // button is there without it. A missing preference reads as 0, not yet seen.
        if (levelIndex != LevelToOpen || preferences.GetInt(TutorMetaOpen, 0) == 1)
            return;
        UIEventServices.CallOnTutorShow();
        UIEventServices.CallOnMetaTutor(active: true);
        (_isTutor, TutorMessage.ActiveSelf) = (true, true);
    }

    public void Hide(bool hide)
    {
        // Otherwise the end of a choice would fade in a button that isn't open yet.
        if (!_available)
            return;
        _button.Interactable = !hide;
        Fade(hide ? 0 : 1);
    }

    /// <summary>Whoever runs off has seen enough as well.</summary>
    private void Leave()
    {
        CompleteTutor();
        _button.Interactable = false;
        Fade(0).WhenDone(() => Object.ActiveSelf = false);
    }

    private void CompleteTutor()
    {
        if (!_isTutor)
            return;
        // Cleared before the events go out, so a second call finds nothing left to complete.
        _isTutor = false;
        UIEventServices.CallOnTutorCompleted();
        UIEventServices.CallOnMetaTutor(active: false);
        Loop.Get<Preferences>().SetInt(TutorMetaOpen, 1);
    }

    private Tween Fade(float alpha) => _group.FadeTo(alpha, FadeTime);
}

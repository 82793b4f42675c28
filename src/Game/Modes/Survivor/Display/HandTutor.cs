/*
 * Moves a hand in a circle and shows the level until the player starts, during the first runs. The
 * window's ArenaVisit decides whether the object is active at all; after that the UI events rule
 * it. Choices, bosses and the other tutorial fade the group out and in, while the start of the
 * level switches the object off. A choice or boss event also takes an already shown boss caption
 * along.
 */
using System.Numerics;
using Engine.Interface;
using Engine.Scenes;
using Engine.Storage;
using Game.Hero.Events;
using Toolkit.Animations;
using Toolkit.Texts;
using Toolkit.Windows;

namespace Game.Modes.Survivor.Display;

/// <summary>The player is in the arena and hasn't moved yet.</summary>
/// <param name="RunsBefore">How often he has been there.</param>
/// <param name="GoesOn">The run was broken off before.</param>
public readonly record struct ArenaVisit(int RunsBefore, bool GoesOn = false);

/// <summary>A hand that draws circles as the player should, until he does. Only for the first runs.</summary>
public sealed class HandTutor : Component, IWindowDataListener
{
    private const string LevelName = "CurrentGameLevelIndex";
    private const int FirstRuns = 3;
    private const float FadeTime = 0.5f;
    private const float Reach = 50;
    private const float TurnsPerSecond = 0.45f;

    private CanvasGroup _group = null!;

    public Rect Hand { get; set; } = null!;
    public Label LevelText { get; set; } = null!;
    public BossCaption? BossCaption { get; set; }

    /// <summary>
    /// Counts from zero: 0, 1 and 2 earlier runs get the hand, 3 don't.
    /// </summary>
    public static bool IsFor(int runsBefore) => runsBefore < FirstRuns;

    public void OnRegisterDataCallbacks(IUIWindow window) =>
        window.RegisterDataListener<ArenaVisit>(visit =>
        {
            Object.ActiveSelf = IsFor(visit.RunsBefore);
            // Whoever goes on has got further than that.
            LevelText.Object.ActiveSelf = !visit.GoesOn;
            // SetIndexLevel also writes to the preferences, so a visit without the hand leaves the
            // stored number as it was.
            if (Object.ActiveSelf)
                SetIndexLevel(1);
        });

    /// <summary>
    /// A group that is there already is used, so that its alpha isn't split between two.
    /// WhenEnabled needs it.
    /// </summary>
    protected override void WhenCreated() => _group = Object.Get<CanvasGroup>() ?? Object.Add<CanvasGroup>();

    protected override void WhenEnabled()
    {
        _group.Alpha = 1;
        UIEventServices.OnStartLevel += Hide;
        UIEventServices.OnPlayerUpgrade += OnHide;
        UIEventServices.OnShowBoss += OnHide;
        UIEventServices.OnTutorShow += TempHide;
        UIEventServices.OnTutorCompleted += TempShow;
    }

    protected override void WhenDisabled()
    {
        UIEventServices.OnStartLevel -= Hide;
        UIEventServices.OnPlayerUpgrade -= OnHide;
        UIEventServices.OnShowBoss -= OnHide;
        UIEventServices.OnTutorShow -= TempHide;
        UIEventServices.OnTutorCompleted -= TempShow;
    }

    public void SetIndexLevel(int index)
    {
        Loop.Get<Preferences>().SetInt(LevelName, index);
        LevelText.AppendFormat("Level {0}", index).End();
    }

    /// <summary>
    /// The turn is cut to its fraction before it becomes a float, so the angle stays exact however
    /// long the clock has run. One second gives 0.45 of a turn, or 162 degrees; a full circle takes
    /// about 2.2 seconds.
    /// </summary>
    protected override void EveryFrame()
    {
        (float sine, float cosine) = MathF.SinCos((float)(Clock.RealNow * TurnsPerSecond % 1) * MathF.Tau);
        Hand.AnchoredPosition = new Vector2(cosine, sine) * Reach;
    }

    private void Hide() => Object.ActiveSelf = false;

    private void TempHide() => Fade(0);

    private void TempShow() => Fade(1);

    private void OnHide(bool hide)
    {
        Fade(hide ? 0 : 1);
        // Without this check the end of a choice would announce a boss that hasn't come. Show
        // starts the caption from its beginning, delay included.
        if (BossCaption is not { Activate: true } caption)
            return;
        if (hide)
            caption.Hide();
        else
            caption.Show();
    }

    private void Fade(float alpha) => _group.FadeTo(alpha, FadeTime);
}

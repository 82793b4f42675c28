/*
 * Turns the steps of a streak change into the look of a badge: which of two numbers shows, its
 * opacity, its colours and whether it bounces. StreakBadge.Add wires an aggregator, this listener
 * and the indicator together on one object. The indicator then fires the steps in turn, and
 * OnLocalEventRecieved answers them. From 0 to 1, for example, the badge is invisible, appears
 * with the old number, then swaps to the new one.
 */
using System.Numerics;
using Engine.Drawing;
using Engine.Interface;
using Engine.Motion;
using Engine.Scenes;
using Game.Looks;
using Toolkit.LocalEvents;
using static Game.Shell.Indicators.UIWinStreakIndicator;

namespace Game.Shell.Indicators;

/// <summary>How a badge answers to a change of the win streak: an empty slot without one, larger for a moment when it grows.</summary>
public sealed class StreakBadge : LESListenerBase<StreakBadge.Answer>
{
    private const float ChangeTime = 0.3f;
    private const float EmptyOpacity = 0.75f;

    private Label _before = null!;
    private Label _now = null!;
    private CanvasGroup _body = null!;
    private Panel _panel = null!;
    private PanelLook _lit = null!;

    /// <summary>
    /// One answer for each step, so that the badge can hear them all.
    /// </summary>
    public StreakBadge() => Events = [.. Enum.GetValues<StateConditionType>().Select(step => new Answer(step))];

    /// <summary>Makes an object with two numbers, one behind the other, an indicator of the streak.</summary>
    public static UIWinStreakIndicator Add(SceneObject badge, Label before, Label now)
    {
        LESAggregator aggregator = badge.Add<LESAggregator>();
        CanvasGroup body = badge.Add<CanvasGroup>();
        Panel panel = badge.Require<Panel>();
        aggregator.AddComponent(
            badge.Add<StreakBadge>(made =>
            {
                (made._before, made._now, made._body) = (before, now, body);
                (made._panel, made._lit) = (panel, panel.Look);
            })
        );
        return badge.Add<UIWinStreakIndicator>(made => (made.Aggregator, made.OldLvl, made.NewLvl) = (aggregator, before, now));
    }

    protected override void OnLocalEventRecieved(Answer container)
    {
        StateConditionType step = container.Step;
        // These steps end a change and show the new number; the others still show the old one.
        bool isNew = step is StateConditionType.DoUp or StateConditionType.DoDown or StateConditionType.DoNull;
        (_before.Object.ActiveSelf, _now.Object.ActiveSelf) = (!isNew, isNew);
        bool isEmpty = step is StateConditionType.SetNull or StateConditionType.DoNull;
        // Who has none needn't wonder what it counts; one that was lost is seen to go out.
        _body.Alpha =
            step == StateConditionType.SetNull ? 0
            : isEmpty ? EmptyOpacity
            : 1;
        // _lit is the look the panel had when the badge was made, so a streak that starts again
        // gets its colours back.
        _panel.Look = isEmpty ? _lit with { Top = Style.Pill.Top, Bottom = Style.Pill.Bottom, Edge = Style.Pill.Edge } : _lit;
        // The Set steps only put a state in place; the Do steps also bounce.
        if (step is StateConditionType.SetNull or StateConditionType.SetActive)
            return;
        bool grows = step is StateConditionType.DoUp or StateConditionType.DoActive;
        // Jumps to 1.35 or 0.7 and springs back to 1, so a gain shrinks into place and a loss
        // swells back.
        Transform.LocalScale = new Vector3(grows ? 1.35f : 0.7f);
        Transform.ScaleTo(1, ChangeTime).With(Ease.OutBack);
    }

    public sealed class Answer : LESContainerBase
    {
        public Answer(StateConditionType step) => EnumValue = Step = step;

        public StateConditionType Step { get; }
    }
}

public static class StreakBadges
{
    /// <summary>The win streak on its star.</summary>
    public static UIWinStreakIndicator AddStreak(this SceneObject parent)
    {
        SceneObject badge = parent.AddPanel("Streak", Style.Badge, 190, 84).Object;
        Image star = badge.AddImage(Icons.Star, 92);
        star.Object.Require<Rect>().PinTo(0, 0.5f).At(-30, 4);
        (star.Tint, star.Outline) = (Colour.FromRgb(Palette.Sun), 4);
        // Both numbers get the same place, as only one is active once a step has been answered;
        // the first is the old one.
        return StreakBadge.Add(badge, AddNumber(), AddNumber());

        Label AddNumber()
        {
            Label number = badge.AddLabel("", Style.Number);
            number.Object.Require<Rect>().Stretch(60, 10, 4, 10);
            return number;
        }
    }
}

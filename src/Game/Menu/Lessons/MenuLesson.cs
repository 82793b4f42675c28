using Game.Looks.Sounds;
using Game.Shell.Tutorials;
using Toolkit.Events;

namespace Game.Menu.Lessons;

/// <summary>
/// A lesson of the menu. It only shows: every button, cell and slot stays free, so whoever does something else is never
/// stuck. What a step holds still for the hand, it lets go at its end.
/// </summary>
public abstract class MenuLesson : TutorialWithStatesWindow<LessonContext>
{
    /// <summary>The sound of what the player did last comes first.</summary>
    private const float TimeToTap = 0.5f;

    private Type? _step;
    private float _seen;

    /// <summary>For how many seconds the player has had it before him.</summary>
    protected float TimeInSight { get; private set; }

    /// <summary>Whoever has seen it and goes to fight has had enough of it.</summary>
    protected virtual bool EndsWithFight => TimeInSight > 0;

    /// <summary>Where its things are there to be seen. Whoever looks at a closed style wants to read about that.</summary>
    protected virtual bool IsInPlace => Context.IsMergeTab && Context.IsOwnBoard;

    /// <summary>It can't begin elsewhere.</summary>
    protected virtual bool IsPossible => Context.IsInMenu;

    public override void OnOpening()
    {
        base.OnOpening();
        (_step, TimeInSight) = (null, 0);
        if (!IsPossible)
        {
            CloseWindow();
            return;
        }
        EventAggregator.AddListener<NextWaveRun>(
            this,
            _ =>
            {
                if (EndsWithFight)
                    OnTutorialDone();
            }
        );
        Begin();
        Context.Sheet.Alpha = 0;
    }

    public override void OnUpdate()
    {
        base.OnUpdate();
        bool isSeen = IsInPlace && LessonContext.IsInSight;
        TimeInSight += isSeen ? Clock.RealDelta : 0;
        Context.Sheet.Alpha = isSeen ? Math.Min(Context.Sheet.Alpha + Clock.RealDelta * 4, 1) : 0;
        if (isSeen)
        {
            TapOnce();
            return;
        }
        Context.Hand.Hide();
        Context.Light.Hide();
    }

    public override void OnClosing()
    {
        EventAggregator.RemoveListener<NextWaveRun>(this);
        Context.Hand.Hide();
    }

    /// <summary>The hand taps on the table at each step, but not while it repeats itself.</summary>
    private void TapOnce()
    {
        if (Context.Hand.From is null)
            return;
        if (StateMachine.CurrentStateType != _step)
            (_step, _seen) = (StateMachine.CurrentStateType, 0);
        float before = _seen;
        _seen += Clock.RealDelta;
        if (before < TimeToTap && _seen >= TimeToTap)
            Loop.TryGet<GameSounds>()?.Play(Effect.Hint);
    }

    /// <summary>Enters the first step.</summary>
    protected abstract void Begin();

    /// <summary>Also steps of other numbers may share its things.</summary>
    public abstract class Step : BaseTutorialStateWithStates
    {
        /// <summary>With the last one the lesson is over.</summary>
        protected override void GoToDefaultNextState() => GotoState<TutorialDone>();

        protected override ValidateState GetStateValidity() =>
            !Context.IsInMenu ? ValidateState.ForceClose
            : Context.service_MergeGrid.IsValid && Context.service_Shop.CurrentShop is not null ? ValidateState.OK
            : ValidateState.Error;
    }

    /// <summary>A step with another one after it.</summary>
    public abstract class Step<TNext> : Step
        where TNext : Step
    {
        protected override void GoToDefaultNextState() => GotoState<TNext>();
    }
}

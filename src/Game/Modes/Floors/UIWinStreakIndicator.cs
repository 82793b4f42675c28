/*
 * Turns a change of the streak into a few steps and plays them one after another. StepsOf chooses
 * the steps, Play runs them with a pause after each, and Do sets the labels, the badge and the
 * scale for one of them. Set steps only show a state; Do steps animate as well.
 */
using System.Collections;
using System.Numerics;
using Engine.Interface;
using Engine.Motion;
using Engine.Scenes;
using Game.Toolkit.Texts;

namespace Game.Modes.Floors;

/// <summary>Shows the win streak, and plays how it has changed step by step.</summary>
public sealed class UIWinStreakIndicator : Component
{
    private const float ChangeTime = 0.3f;
    private const float DimOpacity = 0.45f;

    public enum StateConditionType
    {
        SetNull = 0,
        SetActive = 1,
        DoNull = 2,
        DoActive = 3,
        DoUp = 4,
        DoDown = 5,
    }

    public Label OldLvl { get; set; } = null!;
    public Label NewLvl { get; set; } = null!;

    /// <summary>Dimmed while there is no streak.</summary>
    public CanvasGroup Badge { get; set; } = null!;
    public float DelayBetweenStates { get; set; } = 0.5f;

    /// <summary>
    /// From 3 to 5 gives SetActive, DoUp; from 3 to 0 SetActive, DoNull; from 0 to 1 SetNull,
    /// DoActive, DoUp.
    /// </summary>
    public static StateConditionType[] StepsOf(int fromLvl, int toLvl) =>
        (fromLvl, toLvl) switch
        {
            (0, 0) => [StateConditionType.SetNull],
            _ when fromLvl == toLvl => [StateConditionType.SetActive],
            (_, 0) => [StateConditionType.SetActive, StateConditionType.DoNull],
            (0, _) => [StateConditionType.SetNull, StateConditionType.DoActive, StateConditionType.DoUp],
            _ => [StateConditionType.SetActive, fromLvl > toLvl ? StateConditionType.DoDown : StateConditionType.DoUp],
        };

    public void UpdateViewer(int fromLvl, int toLvl)
    {
        OldLvl.Append(fromLvl).End();
        NewLvl.Append(toLvl).End();
        // A change that is still playing is cut off, or two routines would set the same labels and
        // scale.
        StopRoutines();
        StartRoutine(Play(StepsOf(fromLvl, toLvl)));
    }

    private IEnumerator Play(StateConditionType[] steps)
    {
        foreach (StateConditionType step in steps)
        {
            Do(step);
            yield return new WaitSeconds(DelayBetweenStates);
        }
    }

    private void Do(StateConditionType step)
    {
        // DoActive isn't among these: the badge lights up with the old number, and the new one
        // comes with DoUp.
        bool isNew = step is StateConditionType.DoUp or StateConditionType.DoDown or StateConditionType.DoNull;
        (OldLvl.Object.ActiveSelf, NewLvl.Object.ActiveSelf) = (!isNew, isNew);
        Badge.Alpha = step is StateConditionType.SetNull or StateConditionType.DoNull ? DimOpacity : 1;
        if (step is StateConditionType.SetNull or StateConditionType.SetActive)
            return;
        bool grows = step is StateConditionType.DoUp or StateConditionType.DoActive;
        // The scale jumps to 1.35 or 0.7 and then eases back to 1, so growth shrinks into place
        // and loss swells back.
        Transform.LocalScale = new Vector3(grows ? 1.35f : 0.7f);
        Transform.ScaleTo(1, ChangeTime).With(Ease.OutBack);
    }
}

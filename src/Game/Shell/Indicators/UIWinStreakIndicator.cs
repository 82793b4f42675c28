using System.Collections;
using Engine.Interface;
using Engine.Scenes;
using Toolkit.LocalEvents;
using Toolkit.Texts;

namespace Game.Shell.Indicators;

/// <summary>Shows the win streak, and tells its look step by step how it has changed.</summary>
public sealed class UIWinStreakIndicator : Component
{
    public enum StateConditionType
    {
        SetNull = 0,
        SetActive = 1,
        DoNull = 2,
        DoActive = 3,
        DoUp = 4,
        DoDown = 5,
    }

    /// <summary>Hears the steps.</summary>
    public LESAggregator? Aggregator { get; set; }

    /// <summary>What each step fires; one that is missing only takes its time.</summary>
    public Dictionary<StateConditionType, LESDoEventSelector> Steps { get; } =
        Enum.GetValues<StateConditionType>().ToDictionary(step => step, step => new LESDoEventSelector(step));

    public Label OldLvl { get; set; } = null!;
    public Label NewLvl { get; set; } = null!;
    public float DelayBetweenStates { get; set; } = 0.5f;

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
        StopRoutines();
        StartRoutine(Play(StepsOf(fromLvl, toLvl)));
    }

    private IEnumerator Play(StateConditionType[] steps)
    {
        foreach (StateConditionType step in steps)
        {
            // A change that comes while the clock stands still must be seen, too.
            Steps.GetValueOrDefault(step)?.DoEvent(Aggregator, oneCallPerFrame: false);
            yield return new WaitSeconds(DelayBetweenStates);
        }
    }
}

using Engine.Composition;
using Engine.Scenes;
using Game.Kinds;
using Game.Profile.Records;
using Game.Profile.Saves;
using Game.Shell.Commands;
using Toolkit.Windows;

namespace Game.Shell.Tutorials;

/// <summary>Knows which lessons the player has had and which come next, and opens their windows.</summary>
public sealed partial class TutorialsService(
    GameLoop loop,
    TutorialsSequenceAsset tutorialsListAsset,
    SavesService savesService,
    IReadOnlyList<ITutorialFacts> facts
) : IInitializable, ITickable
{
    private readonly HashSet<TutorialScreen> _currDelayedScreensHashset = [];
    private readonly List<DelayedOpen> _currDelayedOps = [];
    private double _prevTime;

    /// <summary>The record is replaced now and then, so nothing of it is kept.</summary>
    public Data SaveData => Player.tutorialsData;

    private SurvivorUserData Player => savesService.ActualData.SurvivorData;

    private readonly record struct DelayedOpen(TutorialScreen screenType, Action<bool>? resultCallback, double timeLeft);

    public void Initialize() => Tick();

    /// <summary>In real time: a pause doesn't hold a lesson up.</summary>
    public void Tick()
    {
        double elapsed = loop.Clock.RealNow - _prevTime;
        _prevTime = loop.Clock.RealNow;
        for (int i = 0; i < _currDelayedOps.Count; )
        {
            DelayedOpen waiting = _currDelayedOps[i] with { timeLeft = _currDelayedOps[i].timeLeft - elapsed };
            if (waiting.timeLeft > 0)
            {
                _currDelayedOps[i++] = waiting;
                continue;
            }
            Drop(waiting.screenType);
            TryOpen(waiting.screenType, waiting.resultCallback, 0);
        }
    }

    public bool IsDone(TutorialScreen type) => SaveData.doneTutorials.Contains(type);

    public bool IsActive(TutorialScreen type) => UIEvents.IsWindowOpen(type);

    /// <summary>It is part of the sequence, and still to come.</summary>
    public bool IsPending(TutorialScreen lesson)
    {
        SkipWhatIsKnown();
        return !IsDone(lesson) && tutorialsListAsset.tutorials.Any(tutorial => tutorial.tutorialType == lesson);
    }

    /// <summary>The record tells it at once, whatever becomes of the window and of the game.</summary>
    public void SetTutorialIsDone(TutorialScreen type)
    {
        SaveData.doneTutorials.Add(type);
        savesService.SaveCachedData();
        ForceClose(type);
    }

    /// <returns>False when there is nothing to open or to wait for.</returns>
    public bool TryOpen(TutorialScreen type, Action<bool>? resultCallback, float openDelay)
    {
        if (!IsToCome(type) || IsActive(type))
            return false;
        if (openDelay > 0)
        {
            if (!_currDelayedScreensHashset.Add(type))
                return false;
            _currDelayedOps.Add(new DelayedOpen(type, resultCallback, openDelay));
            return true;
        }
        UIEvents.ShowWindow(type, new TutorialShowData(() => SetTutorialIsDone(type), resultCallback));
        return true;
    }

    /// <summary>Closes its window, or sees to it that none opens.</summary>
    public void ForceClose(TutorialScreen type)
    {
        if (IsActive(type))
            UIEvents.HideWindow(type);
        else
            Drop(type);
    }

    /// <summary>What was to come in a scene doesn't come in the next one.</summary>
    public void DropDelayed()
    {
        _currDelayedOps.Clear();
        _currDelayedScreensHashset.Clear();
    }

    /// <summary>Lets the menu show what is due, one after the other. What only helps comes when all else is over.</summary>
    public void QueueUp(MenuQueue queue)
    {
        SkipWhatIsKnown();
        foreach (TutorialsSequenceAsset.Tutorial tutorial in tutorialsListAsset.tutorials)
            queue.Add(
                new MenuEntry(
                    tutorial.isStanding ? MenuTurn.Hint : MenuTurn.Lesson,
                    () => IsDue(tutorial),
                    () => TryOpen(tutorial.tutorialType, null, 0)
                )
                {
                    IsOver = tutorial.isStanding ? null : () => !IsActive(tutorial.tutorialType),
                    Topic = tutorial.topic,
                }
            );
    }

    /// <summary>Opens the first lesson that is due, whoever else may want the screen.</summary>
    public void LoadLinearTutorials()
    {
        if (Array.Find(tutorialsListAsset.tutorials, tutorial => !IsActive(tutorial.tutorialType) && IsDue(tutorial)) is { } next)
            TryOpen(next.tutorialType, null, 0);
    }

    /// <summary>For lessons that come with their own occasion.</summary>
    public bool TryOpenDue(TutorialScreen type) =>
        Array.Find(tutorialsListAsset.tutorials, tutorial => tutorial.tutorialType == type) is { } lesson
        && IsDue(lesson)
        && TryOpen(type, null, 0);

    public bool IsDue(TutorialsSequenceAsset.Tutorial tutorial) =>
        IsToCome(tutorial.tutorialType)
        && Array.TrueForAll(tutorial.conditions, Holds)
        && (tutorial.dependencies is not { } needed || Array.TrueForAll(needed, IsDone));

    public bool IsAnyLinearTutorialActive() =>
        Array.Exists(tutorialsListAsset.tutorials, tutorial => IsActive(tutorial.tutorialType));

    public void CloseAllLinearTutorials()
    {
        foreach (TutorialsSequenceAsset.Tutorial tutorial in tutorialsListAsset.tutorials)
            if (IsActive(tutorial.tutorialType))
                ForceClose(tutorial.tutorialType);
    }

    /// <summary>Whether one of these priorities is on show. What isn't part of the sequence never counts.</summary>
    public bool IsAnyTutorialActive(TutorialPriority priority)
    {
        foreach (TutorialsSequenceAsset.Tutorial tutorial in tutorialsListAsset.tutorials)
            if (tutorial.priority.Intersect(priority) && IsActive(tutorial.tutorialType))
                return true;
        return false;
    }

    /// <summary>What is missed comes again, and stays done for all that builds upon it.</summary>
    private bool IsToCome(TutorialScreen type) => !IsDone(type) || facts.Any(fact => fact.Misses(type));

    private bool Holds(ATutorCondition condition) =>
        condition is BattleEnteringCondition wins
            ? Player.ActWinLoseAmount.WinAmount >= wins.enterAmount
            : facts.Any(fact => fact.Holds(condition.ConditionType));

    /// <summary>Nobody is taught what they know. Whoever is about to change what tells of it asks for this before.</summary>
    public void SkipWhatIsKnown()
    {
        int wins = Player.ActWinLoseAmount.WinAmount;
        if (wins > 0 && !IsDone(TutorialScreen.Menu_FirstEnter))
            SkipBasics(wins);
        foreach (TutorialsSequenceAsset.Tutorial tutorial in tutorialsListAsset.tutorials)
            if (!tutorial.isStanding && facts.Any(fact => fact.Knows(tutorial.tutorialType)))
                SaveData.doneTutorials.Add(tutorial.tutorialType);
    }

    /// <summary>Comes once: for those who have played before there were lessons, or who went past the very first one.</summary>
    private void SkipBasics(int wins)
    {
        foreach (TutorialsSequenceAsset.Tutorial tutorial in tutorialsListAsset.tutorials)
            if (tutorial.isBasic && tutorial.conditions.OfType<BattleEnteringCondition>().All(from => from.enterAmount < wins))
                SaveData.doneTutorials.Add(tutorial.tutorialType);
        foreach (ItemComplectType style in Enum.GetValues<ItemComplectType>())
            if (
                Player.Heroes.TryGetGridSaveForCurrentHero(style, out GridSave? grid)
                && grid is { isBought: true, isOpenAtLeastOneTime: true }
            )
                grid.isUnlockTutorialDone = true;
    }

    private void Drop(TutorialScreen type)
    {
        if (_currDelayedScreensHashset.Remove(type))
            _currDelayedOps.RemoveAll(waiting => waiting.screenType == type);
    }
}

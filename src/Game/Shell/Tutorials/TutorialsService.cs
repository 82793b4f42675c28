using Game.Kinds;
using Game.Profile.Saves;
using Toolkit.Windows;

namespace Game.Shell.Tutorials;

/// <summary>Knows which tutorial the player is in, so that others can hold back.</summary>
public sealed partial class TutorialsService(TutorialsSequenceAsset tutorialsListAsset, SavesService savesService)
{
    private HashSet<TutorialScreen> Done => savesService.ActualData.SurvivorData.tutorialsData.doneTutorials;

    /// <summary>There is one that the player hasn't been through.</summary>
    public bool IsAnyDue => tutorialsListAsset.tutorials.Any(tutorial => !Done.Contains(tutorial.tutorialType));

    /// <summary>It is part of the sequence, and still to come.</summary>
    public bool IsPending(TutorialScreen lesson) =>
        !Done.Contains(lesson) && tutorialsListAsset.tutorials.Any(tutorial => tutorial.tutorialType == lesson);

    /// <summary>Opens every tutorial of the sequence that the player hasn't been through.</summary>
    public void LoadLinearTutorials()
    {
        foreach (TutorialsSequenceAsset.Tutorial tutorial in tutorialsListAsset.tutorials)
            if (!Done.Contains(tutorial.tutorialType) && !UIEvents.IsWindowOpen(tutorial.tutorialType))
                UIEvents.ShowWindow(tutorial.tutorialType);
    }

    /// <summary>Whether one of these priorities is on show. What isn't part of the sequence never counts.</summary>
    public bool IsAnyTutorialActive(TutorialPriority priority)
    {
        foreach (TutorialsSequenceAsset.Tutorial tutorial in tutorialsListAsset.tutorials)
            if ((tutorial.priority & priority) != 0 && UIEvents.IsWindowOpen(tutorial.tutorialType))
                return true;
        return false;
    }
}

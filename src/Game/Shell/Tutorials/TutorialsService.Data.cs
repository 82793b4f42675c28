using Game.Kinds;

namespace Game.Shell.Tutorials;

public sealed partial class TutorialsService
{
    /// <summary>Which tutorials the player has been through.</summary>
    [Serializable]
    public sealed class Data
    {
        public TutorialScreen? activeTutorial;
        public HashSet<TutorialScreen> doneTutorials = [];
    }
}

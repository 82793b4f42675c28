/*
 * Holds the tutorial progress kept in the player's save; doneTutorials is a set, so marking a
 * lesson twice changes nothing.
 */
using Game.Kinds;
using Toolkit.Binary;

namespace Game.Shell.Tutorials;

public sealed partial class TutorialsService
{
    /// <summary>Which tutorials the player has been through.</summary>
    [Serializable]
    [StoredAs("TutorialsService+Data")]
    public sealed class Data
    {
        public TutorialScreen? activeTutorial;
        public HashSet<TutorialScreen> doneTutorials = [];
    }
}

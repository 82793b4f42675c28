using Game.Menu.Backdrop;
using Game.Merge.Taps;
using Game.Shell.Composition;
using Roguelike.MergingConsrtuction;

namespace Game.Menu.Station;

/// <summary>A scene's merge station.</summary>
/// <param name="useClickerModule">Tapping beside the board brings money.</param>
public sealed class MergeGridInstaller(MergeManager mergeManager, bool useClickerModule = true) : SerializedSceneInstaller
{
    protected override void InstallBindings()
    {
        BindFromInstance(mergeManager);
        if (!useClickerModule)
            return;
        BindFromInstance(new MergeClickerSettings());
        BindFromNew<MergeClickerService>();
        BindFromNew<BGTapFeedbacksModule>();
    }
}

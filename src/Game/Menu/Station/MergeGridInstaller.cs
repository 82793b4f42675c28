/*
 * Binds the given merge manager for its scene and, where tapping brings money, the clicker's
 * settings, service and feedback, with both prefabs taken from the TapViews prototypes.
 */
using Engine.Scenes;
using Game.Menu.Backdrop;
using Game.Merge.Taps;
using Game.Shell.Composition;
using Game.Shell.Effects;
using Roguelike.MergingConsrtuction;

namespace Game.Menu.Station;

/// <summary>A scene's merge station.</summary>
/// <param name="useClickerModule">Tapping beside the board brings money.</param>
public sealed class MergeGridInstaller(MergeManager mergeManager, bool useClickerModule = true) : SerializedSceneInstaller
{
    protected override void InstallBindings()
    {
        BindFromInstance(mergeManager);
        // Without the clicker the manager is the only binding made here, so such a scene can't
        // count on the three below.
        if (!useClickerModule)
            return;
        BindFromInstance(
            new MergeClickerSettings
            {
                textPrefab = TapViews.Income.Prototype.Require<UIFloatingText>(),
                userTapPrefab = TapViews.Coins.Prototype.Require<UITapEffect>(),
            }
        );
        BindFromNew<MergeClickerService>();
        BindFromNew<BGTapFeedbacksModule>();
    }
}

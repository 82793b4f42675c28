using Engine.Scenes;
using Toolkit.Utils;

namespace Game.Merge.Shows;

/// <summary>
/// The camera of the screens that celebrate a part, and what is drawn over its picture. It sleeps until it is needed.
/// For scenes without the windows in the round, which share a camera of their own.
/// </summary>
public sealed class ScreensCamera : OneInScene<ScreensCamera>
{
    public SceneObject Container { get; set; } = null!;
    public SceneObject Canvas { get; set; } = null!;

    public void SetActive(bool active) => Container.ActiveSelf = Canvas.ActiveSelf = active;

    public void CanvasSetActive(bool active) => Canvas.ActiveSelf = active;

    protected override void WhenStarted() => SetActive(false);
}

using Engine.Scenes;

namespace Game.Merge.Shows;

/// <summary>The camera of the screens that celebrate a part, and what is drawn over its picture. It sleeps until it is needed.</summary>
public sealed class ScreensCamera : Component
{
    public static ScreensCamera? Instance =>
        GameLoop.Current.TryGet<ScreensCamera>() is { IsDestroyed: false } standing ? standing : null;

    public SceneObject Container { get; set; } = null!;
    public SceneObject Canvas { get; set; } = null!;

    public void SetActive(bool active)
    {
        Container.ActiveSelf = active;
        CanvasSetActive(active);
    }

    public void CanvasSetActive(bool active) => Canvas.ActiveSelf = active;

    protected override void WhenCreated() => Loop.Install(this);

    protected override void WhenStarted() => SetActive(false);
}

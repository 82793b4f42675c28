using Engine.Scenes;

namespace Game.Menu.Tabs;

/// <summary>Puts the tabs away while a new part is being celebrated.</summary>
public sealed class TabsPanel : Component
{
    public SceneObject Container { get; set; } = null!;

    protected override void WhenEnabled() => Gloomhold.Services.OnShowMergeScreen += OnShowMergeScreen;

    protected override void WhenDisabled() => Gloomhold.Services.OnShowMergeScreen -= OnShowMergeScreen;

    private void OnShowMergeScreen(bool show) => Container.ActiveSelf = !show;
}

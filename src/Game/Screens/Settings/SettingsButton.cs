/*
 * A tap on this object's Button calls OnShow on SettingsPanel, which must be assigned before
 * WhenCreated binds to it.
 */
using Engine.Interface;
using Engine.Scenes;

namespace Game.Screens.Settings;

/// <summary>Opens the settings.</summary>
public sealed class SettingsButton : Component
{
    public SettingsPanel SettingsPanel { get; set; } = null!;

    protected override void WhenCreated() => Object.Require<Button>().Clicked.Add(SettingsPanel.OnShow);
}

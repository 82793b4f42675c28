using Engine.Drawing;

namespace Game.Shell.DebugTools;

/// <summary>Where the menu leaves how to try another look on its background. A build with a panel for testers binds one.</summary>
public sealed class DebugMenuModifier
{
    public Action<ModelLook>? OnMaterialChangeCall { get; set; }
}

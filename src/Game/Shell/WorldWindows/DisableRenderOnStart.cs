using Engine.Drawing;
using Engine.Scenes;

namespace Game.Shell.WorldWindows;

/// <summary>Hides what is only there to be seen while a scene is built.</summary>
public sealed class DisableRenderOnStart : Component
{
    /// <summary>Leaves it to be seen.</summary>
    public bool Disable { get; set; }

    /// <summary>None: whatever this object shows.</summary>
    public Visual? MeshRenderer { get; set; }

    protected override void WhenStarted()
    {
        if (!Disable)
            (MeshRenderer ?? Object.Require<Visual>()).Enabled = false;
    }
}

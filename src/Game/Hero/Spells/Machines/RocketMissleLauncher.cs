using Engine.Motion;
using Engine.Scenes;
using Game.Hero.Assembly;

namespace Game.Hero.Spells.Machines;

public enum LauncherSideType
{
    Right = 0,
    Left = 1,
}

/// <summary>A pod on a hero's back. It makes itself known when it is there.</summary>
public sealed class RocketMissleLauncher : Component
{
    public LauncherSideType SideType { get; set; }

    /// <summary>Draws the rocket in the pod, where that is a thing of its own.</summary>
    public Component? MeshRenderer { get; set; }

    /// <summary>Moves the body that the pod is on. Its rockets grow back by themselves.</summary>
    public Animator? Body { get; set; }

    /// <summary>Whether the pod holds a rocket.</summary>
    public void Show(bool show)
    {
        MeshRenderer?.Enabled = show;
        if (!show)
            Body?.EmptyPod((int)SideType);
    }

    protected override void WhenStarted() => Gloomhold.Services.CallOnCreateMissle(this);
}

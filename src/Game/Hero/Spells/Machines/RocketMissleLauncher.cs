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

    /// <summary>Moves the body that the pod is on.</summary>
    public Animator? Body { get; set; }

    /// <summary>The rocket is gone; the next one soon fills the pod.</summary>
    public void Empty() => Body?.EmptyPod((int)SideType);

    protected override void WhenStarted() => Gloomhold.Services.CallOnCreateMissle(this);
}

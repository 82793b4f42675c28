using Toolkit.Observer;
using Toolkit.States;

namespace Game.Shell.Phases.States;

#pragma warning disable CA1715 // It is named like the states that carry it.
/// <summary>What the framework tells the state it is in.</summary>
public interface Ibase_phaser : IBaseState
{
    /// <summary>A scene was loaded, or its module announces itself before that.</summary>
    void OnSceneLoad(ASceneModule? module);

    void OnSceneUnload();

    /// <summary>Whoever started the framework lets it go on.</summary>
    void ContinueWork();
}
#pragma warning restore CA1715

internal abstract class Abase_phaser(PhaserObj owner) : ABaseState<PhaserObj, Abase_phaser, Ibase_phaser>(owner), Ibase_phaser
{
    protected const float FadeSeconds = 0.5f;

    public virtual void OnSceneLoad(ASceneModule? module) { }

    public virtual void OnSceneUnload() { }

    public virtual void ContinueWork() { }

    protected override void Enabled() { }

    protected override void Enabled(Pack pack) { }

    protected override void Disabled() { }
}

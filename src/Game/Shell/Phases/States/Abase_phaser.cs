using Game.Shell.Observer;
using Game.Shell.States;

namespace Game.Shell.Phases.States;

/// <summary>What the framework tells the state it is in.</summary>
public interface IBase_phaser : IBaseState
{
    /// <summary>A scene was loaded, or its module announces itself before that.</summary>
    void OnSceneLoad(ASceneModule? module);

    void OnSceneUnload();

    /// <summary>Whoever started the framework lets it go on.</summary>
    void ContinueWork();
}

internal abstract class Abase_phaser(PhaserObj owner) : ABaseState<PhaserObj, Abase_phaser, IBase_phaser>(owner), IBase_phaser
{
    protected const float FadeSeconds = 0.5f;

    public virtual void OnSceneLoad(ASceneModule? module) { }

    public virtual void OnSceneUnload() { }

    public virtual void ContinueWork() { }

    protected override void Enabled() { }

    protected override void Enabled(Pack pack) { }

    protected override void Disabled() { }
}

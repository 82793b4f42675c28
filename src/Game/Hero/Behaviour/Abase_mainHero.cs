using System.Numerics;
using Game.Hero.Assembly;
using Game.Hero.Events;
using Toolkit.Observer;
using Toolkit.States;

namespace Game.Hero.Behaviour;

#pragma warning disable CA1715 // It is named like the states that carry it.
/// <summary>What may happen to a hero, whatever it is up to.</summary>
public interface Ibase_behaviour : IBaseState
{
    /// <summary>Every battle step.</summary>
    void OnFrameUpdate();

    /// <summary>It is sent to a place.</summary>
    void OnTargetPos(Vector3 position);

    void OnStartMove();

    void OnEndMove();

    void OnEndGame();

    void OnPlayerDead();

    void OnReborn();
}
#pragma warning restore CA1715

/// <summary>What a hero is up to. Each state shows in the body's motion, and knows which one comes next.</summary>
public abstract class Abase_mainHero(PlayerHero hero)
    : ABaseState<PlayerHero, Abase_mainHero, Ibase_behaviour>(hero),
        Ibase_behaviour
{
    /// <summary>What the body plays meanwhile; none for standing about.</summary>
    protected virtual string AnimName => "";

    public virtual void OnFrameUpdate() { }

    public virtual void OnTargetPos(Vector3 position) { }

    public virtual void OnStartMove() { }

    public virtual void OnEndMove() { }

    public virtual void OnPlayerDead() => GotoState<Death>();

    public virtual void OnReborn() => GotoState<Idle>();

    public virtual void OnEndGame() => GotoState<Idle>();

    protected override void Enabled() => SetAnimBool(true);

    protected override void Enabled(Pack pack) => Enabled();

    protected override void Disabled() => SetAnimBool(false);

    /// <summary>Parts that move by themselves do as the body does.</summary>
    private void SetAnimBool(bool value)
    {
        if (AnimName.Length == 0)
            return;
        StateOwner.Animator?.SetBool(AnimName, value);
        foreach (UnitPart part in StateOwner.BodyConstructor?.AnimParts ?? [])
            part.Animator?.SetBool(AnimName, value);
        StateOwner.CheckAnimation();
    }
}

internal sealed class Idle(PlayerHero hero) : Abase_mainHero(hero)
{
    public override void OnTargetPos(Vector3 position) => GotoState<Run>(new Pack(position));

    public override void OnStartMove() => GotoState<Run>();
}

internal sealed class Run(PlayerHero hero) : Abase_mainHero(hero)
{
    protected override string AnimName => "run";

    public override void OnEndMove() => GotoState<Idle>();
}

/// <summary>It lies there, and may stand up again.</summary>
internal sealed class Death(PlayerHero hero) : Abase_mainHero(hero)
{
    protected override string AnimName => "death";

    protected override void Enabled()
    {
        base.Enabled();
        if (!StateOwner.IsReborn)
            UIEventServices.CallOnPlayerDead();
    }
}

using Game.Screens;
using Game.Shell.Observer;
using Game.Shell.States;

namespace Game.Hero.Behaviour;

#pragma warning disable CA1715 // It is named like the states that carry it.
/// <summary>What may happen to a hero, whatever it is up to.</summary>
public interface Ibase_behaviour : IBaseState
{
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

    public virtual void OnStartMove() { }

    public virtual void OnEndMove() { }

    public void OnEndGame() => GotoState<Idle>();

    public virtual void OnPlayerDead() => GotoState<Death>();

    public virtual void OnReborn() { }

    protected override void Enabled() => SetAnimBool(true);

    protected override void Enabled(Pack pack) => Enabled();

    protected override void Disabled() => SetAnimBool(false);

    private void SetAnimBool(bool value)
    {
        if (AnimName.Length > 0)
            StateOwner.Animator?.SetBool(AnimName, value);
    }
}

internal sealed class Idle(PlayerHero hero) : Abase_mainHero(hero)
{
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

    public override void OnPlayerDead() { }

    public override void OnReborn() => GotoState<Idle>();

    protected override void Enabled()
    {
        base.Enabled();
        UIEventServices.CallOnPlayerDead();
    }
}

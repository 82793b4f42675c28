using Game.Hero;
using Game.Kinds;
using Gloomhold;
using Toolkit.States;
using Toolkit.Windows;

namespace ManagerBasicConstructionStates;

/// <summary>For whom the station was opened, and where.</summary>
/// <param name="SwitchEnvType">The surroundings want their light back afterwards.</param>
public sealed record BuilderData(PlayerHero? Player, EnvType GameEnvType, bool SwitchEnvType) : IPack;

public abstract class AbaseState(IBasicConstruction owner)
    : ABaseStateTypal<IBasicConstruction, AbaseState, IbasicBehaviour>(owner),
        IbasicBehaviour
{
    /// <summary>Gives the station its states; it is closed from now on.</summary>
    public static void Begin(IBasicConstruction owner)
    {
        var idle = new Idle(owner);
        var activated = new Activated(owner) { AvailableStates = [idle] };
        idle.AvailableStates = [new Builder(owner) { AvailableStates = [activated] }];
        idle.GotoState(idle);
    }

    public virtual void OnFrameUpdate() { }

    public virtual void BuildConstruction(PlayerHero? hero, EnvType environment, bool switchEnvType) { }

    public virtual void CallDeactivate() { }
}

/// <summary>Closed.</summary>
public sealed class Idle(IBasicConstruction owner) : AbaseState(owner)
{
    public override void BuildConstruction(PlayerHero? hero, EnvType environment, bool switchEnvType) =>
        GotoState<Builder>(new BuilderData(hero, environment, switchEnvType));

    public override void Enable(IPack pack)
    {
        // The run may have ended with the station open: then there is nothing to go back to.
        if (!StateOwner.IsMeta && pack is BuilderData { Player: { IsDestroyed: false } })
            UIEvents.ShowWindow(GameScreen.SurvivorGamePlay);
        StateOwner.Deactivate();
    }

    protected override void Enabled() => StateOwner.Deactivate();
}

/// <summary>Clears the screen for it.</summary>
public sealed class Builder(IBasicConstruction owner) : AbaseState(owner)
{
    public override void Enable(IPack pack)
    {
        if (!StateOwner.IsMeta)
            UIEvents.HideWindow(GameScreen.SurvivorGamePlay);
        GotoState<Activated>(pack);
    }
}

/// <summary>Open. It remembers what for, to put everything back.</summary>
public sealed class Activated(IBasicConstruction owner) : AbaseState(owner)
{
    private BuilderData? _backUpData;

    public override void Enable(IPack pack) => _backUpData = pack as BuilderData;

    public override void CallDeactivate()
    {
        if (_backUpData is not { } data)
            return;
        _backUpData = null;
        if (data.SwitchEnvType)
            LightManager.Instance.SetLightSetting(data.GameEnvType);
        GotoState<Idle>(data);
    }
}

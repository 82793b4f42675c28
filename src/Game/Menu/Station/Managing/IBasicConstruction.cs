using Game.Hero;
using Game.Kinds;
using Toolkit.States;

namespace ManagerBasicConstructionStates;

#pragma warning disable CA1715 // It is named like the states that carry it.
/// <summary>What a merge station is up to.</summary>
public interface IbasicBehaviour : IBaseState
{
    void OnFrameUpdate();

    void BuildConstruction(PlayerHero? hero, EnvType environment, bool switchEnvType);

    void CallDeactivate();
}
#pragma warning restore CA1715

/// <summary>A merge station, to its states.</summary>
public interface IBasicConstruction : IStateObject<IbasicBehaviour>
{
    /// <summary>The menu's own, with no run behind it.</summary>
    bool IsMeta { get; }

    void Activate(PlayerHero? hero, EnvType environment, bool switchEnvType);

    void Deactivate();
}

using Engine.Scenes;
using Game.Merge.Board;
using Toolkit.States;

namespace BasicConstructionStates;

#pragma warning disable CA1715 // It is named like the states that carry it.
/// <summary>What a construction is up to.</summary>
public interface IbasicBehaviour : IBaseState
{
    void OnFrameUpdate();

    void BuildConstruction(Transform target);
}
#pragma warning restore CA1715

/// <summary>A platform that takes somebody up before its camera.</summary>
public interface IBasicConstruction : IStateObject<IbasicBehaviour>
{
    /// <summary>None turns the camera off.</summary>
    void ActivateConstructionVC(Transform? target);

    void PlacePlayerIntoPlatform(Transform target);

    /// <summary>Where the parts come from that are merged there.</summary>
    ItemsPool? PoolItems { get; }
}

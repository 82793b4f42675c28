using Engine.Scenes;
using Game.Merge.Board;
using Toolkit.States;

namespace BasicConstructionStates;

/// <summary>A platform that takes somebody up before its camera.</summary>
public interface IBasicConstruction : IStateObject<AbaseState>
{
    /// <summary>None turns the camera off.</summary>
    void ActivateConstructionVC(Transform? target);

    void PlacePlayerIntoPlatform(Transform target);

    /// <summary>Where the parts come from that are merged there.</summary>
    ItemsPool? PoolItems { get; }
}

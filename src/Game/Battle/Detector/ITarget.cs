using Engine.Scenes;

namespace Detector;

/// <summary>Somebody who can walk into a construction. What happens then is for others to set.</summary>
public interface ITarget
{
    Transform Transform { get; }
    Action? OnTrigMergeConstruction { get; set; }
    Action? OnMergeConstructionExit { get; set; }
    Action? OnTrigPPConstruction { get; set; }
    Action? OnPPConstructionExit { get; set; }
}

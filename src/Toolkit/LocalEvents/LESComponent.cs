using Engine.Scenes;

namespace Toolkit.LocalEvents;

/// <summary>A component that takes part in its object's local events.</summary>
public abstract class LESComponent : Component, ILESComponent
{
    public abstract bool IsComposite { get; }

    public string name => Object.Name;
}

public abstract class LESLeaf : LESComponent
{
    public override bool IsComposite => false;
}

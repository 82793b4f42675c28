using Engine.Scenes;

namespace Game.Merge.Board;

/// <summary>A piece of the board that works only while the board can be used.</summary>
public abstract class ActivatedMergeComponent : Component
{
    public virtual void Activate() { }

    public virtual void Diactivate() { }
}

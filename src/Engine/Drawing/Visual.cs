using Engine.Scenes;

namespace Engine.Drawing;

/// <summary>A component that can be seen while it is active; its object's layer says by which cameras.</summary>
public abstract class Visual : Component, IVisual
{
    int IVisual.Layer => Object.Layer;

    public abstract void Show(View view);

    protected internal override void WhenEnabled() => Visuals.Of(Loop).Add(this);

    protected internal override void WhenDisabled() => Visuals.Of(Loop).Remove(this);
}

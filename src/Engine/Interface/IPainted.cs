namespace Engine.Interface;

/// <summary>A component that shows something in its object's rectangle.</summary>
public interface IPainted
{
    void Paint(in PaintContext context, Rect rect);
}

/// <summary>A component that changes how its object and all below are painted.</summary>
public interface IPaintModifier
{
    void Modify(ref PaintContext context, Rect rect);
}

/// <summary>A component that the pointer can meet.</summary>
public interface IHitArea
{
    /// <summary>The point is inside the rectangle already, seen from its pivot.</summary>
    bool IsHit(System.Numerics.Vector2 local);
}

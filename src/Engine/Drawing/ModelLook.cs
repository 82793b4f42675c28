namespace Engine.Drawing;

/// <summary>
/// How one object differs from its mesh. <see cref="Tint"/> multiplies, its alpha makes the object see-through;
/// <see cref="Flash"/> covers the object with a colour by the amount in its alpha; <see cref="Dissolve"/> eats it away from 0 to 1.
/// </summary>
public record struct ModelLook()
{
    public Colour Tint = Colour.White;
    public Colour Flash = new(1, 1, 1, 0);
    public float Dissolve = 0;

    /// <summary>Only what lies below this height of the model has its colours; the rest is a dark shape still to be filled.</summary>
    public float FilledTo = float.MaxValue;
    public bool HasOutline = true;

    /// <summary>A light line around the outline, for the one that must never be lost in a crowd.</summary>
    public bool HasHalo = false;
    public bool CastsShadow = true;
}

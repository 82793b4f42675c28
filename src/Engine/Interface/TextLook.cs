using Engine.Drawing;

namespace Engine.Interface;

/// <summary>How a <see cref="Label"/> is drawn, whatever it says.</summary>
public sealed record TextLook(float Size, Colour Colour)
{
    public TextLook(float size, int colour = 0xFFFFFF)
        : this(size, Colour.FromRgb(colour)) { }

    public Colour Outline { get; init; } = Colour.FromRgb(0x2B1B3D);

    /// <summary>In units; half of it is also how far the outline drops below the letters.</summary>
    public float Thickness { get; init; } = 4;

    /// <summary>Opacity of the soft shadow below the letters; it lifts large words off a busy scene.</summary>
    public float Shadow { get; init; }

    /// <summary>Laid over every letter, from its top to its bottom.</summary>
    public Colour GradientTop { get; init; } = Colour.White;
    public Colour GradientBottom { get; init; } = Colour.White;
}

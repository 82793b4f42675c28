using Engine.Drawing;
using Engine.Scenes;
using Orix.Pool;

namespace Game.Looks.Backdrop;

/// <summary>One piece of what scrolls by.</summary>
public sealed class ParallaxChunk : PoolableComponent<ParallaxChunk>
{
    private ModelView? View => Object.Get<Furnishing>()?.View;

    /// <summary>Background stays background, whatever it looks like: no outline, no shadow.</summary>
    public void ChangeMaterial(ModelLook material) => View?.Look = material with { CastsShadow = false, HasOutline = false };

    public void SetMaterialColor(Colour colour) => View?.Look.Tint = colour;

    /// <summary>Stored twice as strong, so that it outshines the piece's own colours.</summary>
    public void SetEmissionColor(Colour colour) =>
        View?.Look.Flash = new Colour(colour.R * 2, colour.G * 2, colour.B * 2, colour.A * 2);
}

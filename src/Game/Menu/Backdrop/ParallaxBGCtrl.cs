using Engine.Drawing;
using Engine.Scenes;

namespace Game.Menu.Backdrop;

/// <summary>What lies behind the menu's hero, piece by piece.</summary>
public sealed class ParallaxBGCtrl : Component
{
    public IReadOnlyList<ModelView> Chunks { get; set; } = [];

    public void SetChunkMaterial(ModelLook material)
    {
        // A floor stays one, whatever it looks like.
        foreach (ModelView chunk in Chunks)
            chunk.Look = material with { CastsShadow = chunk.Look.CastsShadow, HasOutline = chunk.Look.HasOutline };
    }
}

using System.Numerics;
using Engine.Drawing;

namespace Game.Menu.Heroes;

/// <summary>The air around a hero's little stage, in his colour.</summary>
internal static class Backdrop
{
    /// <summary>The colour alone would outshine him.</summary>
    private const float Brightness = 0.62f;

    public static Atmosphere In(Colour colour)
    {
        Vector3 rgb = new Vector3(colour.R, colour.G, colour.B) * Brightness;
        return Atmosphere.Stage with { BackdropCentre = rgb, BackdropEdge = rgb * 0.36f };
    }
}

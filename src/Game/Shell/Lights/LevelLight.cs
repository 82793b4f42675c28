using System.Numerics;
using Engine.Drawing;

namespace Game.Shell.Lights;

/// <summary>The light over a level, from when it is made until another one is.</summary>
public sealed class LevelLight
{
    private readonly Visuals _visuals;

    public LevelLight(Visuals visuals, Atmosphere light)
    {
        _visuals = visuals;
        _visuals.Atmosphere = light;
    }

    /// <summary>Colours the sun; the rest of the light stays.</summary>
    public void SetEmmisionColor(Colour colour) =>
        _visuals.Atmosphere = _visuals.Atmosphere with { Key = new Vector3(colour.R, colour.G, colour.B) };
}

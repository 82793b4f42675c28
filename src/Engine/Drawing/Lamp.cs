using System.Numerics;

namespace Engine.Drawing;

/// <summary>A small light, as the device wants it.</summary>
public readonly record struct LampLight(Vector3 Place, float Radius, Vector3 Strength);

/// <summary>A light with a glow around it: torches, crystals, muzzles, pickups.</summary>
public sealed class Lamp : Visual
{
    public Colour Colour { get; set; } = Colour.FromRgb(0xFF9A2E);

    /// <summary>How far it lights up its surroundings.</summary>
    public float Radius { get; set; } = 2;
    public float Strength { get; set; } = 1.5f;

    /// <summary>How far its bloom reaches, as a share of the radius. 0 shows none.</summary>
    public float Bloom { get; set; } = 0.45f;

    public override void Show(View view)
    {
        float radius = Radius * Transform.WorldScale.X;
        Vector3 place = Transform.Position;
        var light = new Vector3(Colour.R * Colour.R, Colour.G * Colour.G, Colour.B * Colour.B);
        view.AddLamp(new LampLight(place, radius, light * (Strength * Colour.A)));
        float bloom = Bloom * radius;
        if (bloom <= 0)
            return;
        Vector3 before = place + Vector3.Normalize(view.Lens.Eye - place) * (bloom * 0.5f);
        Colour glow = Colour.WithOpacity(MathF.Min(Colour.A * Strength * 0.33f, 1));
        view.Brushes.Add(before, view.Lens.Right * bloom, view.Lens.ScreenUp * bloom, glow, BrushShape.Glow, glow: 1);
    }
}

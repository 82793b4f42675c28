/*
 * Shows effects in two pictures. ShowParticles registers the three particle effects with the
 * shared FxManager under names and then starts them by those names, so Activate has to come before
 * ShowFx. ShowBands builds trail, lamp, lines, texts and bars directly as components on scene
 * objects. Both use the same floor and camera, and the pieces are spread from left to right to
 * keep them apart.
 */
using System.Numerics;
using Engine.Drawing;
using Engine.Interface;
using Engine.Motion;
using Engine.Scenes;
using Game.Looks;
using Game.Shell.Effects;

namespace Gallery.Exhibits;

/// <summary>Particles, trails, lines, bars and halos: what the game's own effects are made of.</summary>
internal static class EffectExhibits
{
    /// <summary>
    /// A single burst: the sparks live 0.9 seconds at most, so they are in the first two pictures
    /// and gone by the one at 1.4.
    /// </summary>
    private static readonly ParticleEffect s_sparks = new()
    {
        Burst = 26,
        Speed = (3, 6),
        Gravity = 7,
        Drag = 1.5f,
        Size = (0.1f, 0.18f),
        Stretch = 0.05f,
        Shape = BrushShape.Glow,
        Glow = 0.35f,
        Lifetime = (0.5f, 0.9f),
        ColourOverLife = new(
            (0, Colour.FromRgb(0xFFF4C0)),
            (0.4f, Colour.FromRgb(Palette.Orange)),
            (1, Colour.FromRgb(Palette.Rose, 0))
        ),
    };

    /// <summary>
    /// Loops without end. At 14 a second and a life of 1 to 1.5 seconds, some 14 to 21 puffs are in
    /// the air once it has got going.
    /// </summary>
    private static readonly ParticleEffect s_smoke = new()
    {
        Duration = 1,
        IsLooping = true,
        Rate = 14,
        Angle = 14,
        Speed = (0.7f, 1.1f),
        Size = (0.5f, 0.8f),
        Shape = BrushShape.Glow,
        Lifetime = (1, 1.5f),
        Radius = 0.1f,
        SizeOverLife = Curve.Smooth((0, 0.3f), (1, 1.5f)),
        ColourOverLife = new((0, Colour.FromRgb(0xFFFFFF, 0.9f)), (1, Colour.FromRgb(0xC9B4FF, 0))),
    };

    /// <summary>
    /// Gravity is negative here, against 7 for the sparks, so the stars drift the other way.
    /// </summary>
    private static readonly ParticleEffect s_stars = new()
    {
        Duration = 2,
        IsLooping = true,
        Rate = 12,
        Radius = 0.6f,
        Speed = (0.1f, 0.3f),
        Gravity = -0.5f,
        Shape = BrushShape.Star,
        Glow = 0.2f,
        Size = (0.2f, 0.5f),
        SizeOverLife = Curve.Presets["bump"],
        Spin = (20, 90),
        Lifetime = (0.8f, 1.4f),
        ColourOverLife = new((0, Colour.FromRgb(Palette.Sun)), (1, Colour.FromRgb(Palette.Cream))),
    };

    public static readonly Exhibit[] All =
    [
        new("effects/particles", ShowParticles, 0.12f, 0.35f, 1.4f) { Width = 1200, Height = 600 },
        new("effects/bands", ShowBands, 0.8f) { Width = 1200, Height = 600 },
    ];

    private static void ShowParticles(Room room)
    {
        room.AddFloor(5);
        room.Look(new Vector3(0, 2.4f, 12), new Vector3(0, 1, 0), 16);
        FxManager effects = FxManager.Instance;
        // Sparks carry their place in this entry and are shown at the default position, while the
        // stars get theirs in the call to ShowFx.
        effects.Activate([new("sparks", s_sparks, new Vector3(-2, 1, 0)), new("smoke", s_smoke), new("stars", s_stars)]);
        effects.ShowFx("sparks", default);
        effects.ShowFx("smoke", default);
        effects.ShowFx("stars", new Vector3(2, 0.8f, 0));
    }

    private static void ShowBands(Room room)
    {
        room.AddFloor(5);
        room.Look(new Vector3(0, 2.4f, 12), new Vector3(0, 1, 0), 16);
        SceneObject comet = room.Scene.Create("Comet");
        comet.Add<Trail>(trail => (trail.Colour, trail.Width) = (Colour.FromRgb(Palette.Mint), 0.3f));
        comet.Add<Circling>();
        comet.Add<Lamp>(lamp => (lamp.Colour, lamp.Radius) = (Colour.FromRgb(Palette.Teal), 1));

        Line laser = room.Scene.Create("Laser").Add<Line>();
        laser.Span(new Vector3(-0.9f, 0.6f, 0), new Vector3(0.9f, 1.4f, 0));
        (laser.Colour, laser.Glow, laser.Width) = (Colour.FromRgb(Palette.Rose), 0.2f, 0.22f);
        Line core = room.Scene.Create("Core").Add<Line>();
        // Takes its ends from the laser, so it must come after the laser's Span. Being thinner,
        // 0.09 against 0.22, it reads as a bright middle.
        core.Span(laser.Points[0], laser.Points[1]);
        (core.Glow, core.Width) = (0.5f, 0.09f);

        Line path = room.Scene.Create("Path").Add<Line>();
        // The points lie 0.03 above the floor, so that the flat band does not sink into it.
        path.Points.AddRange([new(-1.6f, 0.03f, 1.2f), new(-0.4f, 0.03f, 0.7f), new(0.6f, 0.03f, 1.3f), new(1.4f, 0.03f, 1)]);
        (path.IsFlat, path.Arrows, path.Width, path.Colour) = (true, 0, 0.35f, Colour.FromRgb(Palette.Gold));

        for (int i = 0; i < 4; i++)
        {
            ModelView ball = room.Show(Shapes.Ball(Palette.Coral, radius: 0.25f), new Vector3(1.2f + i * 0.55f, 0, 0));
            WorldText text = ball.Object.Add<WorldText>();
            (text.Look, text.Offset) = (new TextLook(0.3f, Palette.Sun) { Thickness = 0.035f }, new Vector3(0, 1.05f, 0));
            // Gives -8, -45, -82 and -119, to show one to three digits; the bars below fall from 1
            // over 0.67 and 0.34 to 0.01.
            text.SetText($"-{i * 37 + 8}");
            Bar bar = ball.Object.Add<Bar>();
            (bar.Size, bar.Offset, bar.Value) = (new Vector2(0.5f, 0.11f), new Vector3(0, 0.7f, 0), 1 - i * 0.33f);
        }
    }

    private sealed class Circling : Component
    {
        protected override void EveryFrame()
        {
            (float sin, float cos) = MathF.SinCos((float)Clock.Now * 5);
            // Worked out from the clock alone, so a given moment has the same place at any frame
            // rate. A round takes 2 * pi / 5, about 1.26 seconds.
            Transform.Position = new Vector3(-2.4f + cos * 0.8f, 1 + sin * 0.6f, sin * 0.5f);
        }
    }
}

using System.Numerics;
using Engine.Drawing;
using Engine.Scenes;

namespace Game.Looks.Heroes;

/// <summary>A spot of light on the floor below a hero, with a rim. He stands in it, it never lies over him.</summary>
public static class HeroMark
{
    private const string Name = "mark";
    private const float Rim = 9;
    private const float Light = 22;

    private static readonly Vector3 s_place = new(0, 0.2f, 0);

    /// <summary>Once is enough for all battles.</summary>
    /// <param name="isRival">He is the one to beat, not the one to steer.</param>
    public static void AddTo(SceneObject hero, bool isRival = false)
    {
        if (hero.Find(Name) is not null)
            return;
        SceneObject mark = hero.AddChild(Name);
        mark.Transform.LocalPosition = s_place;
        var colour = Colour.FromRgb(isRival ? Palette.Coral : Palette.Cream);
        mark.Add<Sprite>(light => Lay(light, BrushShape.Glow, Light, colour.WithOpacity(0.35f), 0.6f));
        mark.Add<Sprite>(rim => Lay(rim, BrushShape.Ring, Rim, colour.WithOpacity(0.6f), 0));
    }

    private static void Lay(Sprite sprite, BrushShape shape, float size, Colour colour, float glow) =>
        (sprite.Shape, sprite.Facing, sprite.Size, sprite.Colour, sprite.Glow) = (
            shape,
            SpriteFacing.Floor,
            new Vector2(size),
            colour,
            glow
        );
}

using System.Numerics;
using Engine.Drawing;
using Engine.Scenes;

namespace Game.Looks.Heroes;

/// <summary>A ring at the feet of a hero. It shines through any crowd, so that he is never lost in it.</summary>
public static class HeroMark
{
    private const string Name = "mark";
    private const float Size = 8;

    private static readonly Vector3 s_place = new(0, 0.2f, 0);

    /// <summary>Once is enough for all battles.</summary>
    /// <param name="isRival">He is the one to beat, not the one to steer.</param>
    public static void AddTo(SceneObject hero, bool isRival = false)
    {
        if (hero.Find(Name) is not null)
            return;
        SceneObject mark = hero.AddChild(Name);
        mark.Transform.LocalPosition = s_place;
        mark.Add<Sprite>(ring =>
        {
            (ring.Shape, ring.Facing, ring.Size) = (BrushShape.Ring, SpriteFacing.Floor, new Vector2(Size));
            (ring.Colour, ring.IsOverlay) = (Colour.FromRgb(isRival ? Palette.Coral : Palette.Cream, 0.55f), true);
        });
    }
}

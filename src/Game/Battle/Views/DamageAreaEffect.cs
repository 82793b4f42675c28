using System.Numerics;
using Engine.Drawing;
using Engine.Motion;
using Engine.Scenes;
using Game.Battle.Animations;
using Game.Battle.Providers;
using Game.Looks.Sounds;
using Toolkit.LocalEvents;

namespace Game.Battle.Views;

/// <summary>
/// Ground that is about to hurt, or does: a circle or a line. A copy is as large as it is scaled. One that grows shows its
/// hard rim where it will end from the start, and hurts when it is full.
/// </summary>
public sealed class DamageAreaEffect : Component, IEntityView, IAlphaSetter
{
    private const float Opacity = 0.45f;

    /// <summary>A hero is hit as soon as his body touches the circle; drawn so much wider it is his middle that counts.</summary>
    private const float BodyOfHero = 2.4f;

    /// <summary>Above the floor and the paw let into it, or they would cover it.</summary>
    private static readonly Vector3 s_place = new(0, 1, 0);

    public enum Type
    {
        Circle = 0,
        Line = 1,
    }

    public Type type { get; private set; }
    public bool IsPrefab => Object.Scene is null;
    public Transform transform => Transform;
    public Transform? ModelTransform => null;
    public EntityComponentsProvider? ComponentsProvider => null;
    public LESAggregator? LESAggregator => null;
    public SurvACBinder? ACBinder => null;
    public Animator? Animator => null;

    private Line? line { get; set; }
    private Sprite? circle { get; set; }
    private Sprite? rim { get; set; }

    /// <summary>What it covers shines through, so that nobody gets lost in it.</summary>
    public Colour Color
    {
        get;
        set
        {
            field = value;
            Colour inside = value.WithOpacity(value.A * Opacity);
            if (circle is not null)
                (circle.Colour, rim!.Colour) = (inside, value);
            else
                line!.Colour = inside;
        }
    }

    /// <summary>How large the circle is when it is full.</summary>
    public float Reach
    {
        get;
        set
        {
            field = value;
            if (circle is not null)
                circle.Size = new Vector2(2 * (1 + BodyOfHero / value));
            PlaceRim();
        }
    }

    /// <summary>Templates for it: a disc of radius 1, or a line that <see cref="RefreshLine"/> stretches.</summary>
    public static DamageAreaEffect CreateTemplate(Type type, Colour colour)
    {
        var template = new Template(
            $"Damage area ({type})",
            root =>
            {
                var area = root.Add<DamageAreaEffect>();
                area.type = type;
                SceneObject shape = root.AddChild("shape");
                shape.Transform.LocalPosition = s_place;
                if (type == Type.Line)
                    area.line = shape.Add<Line>(line => line.IsFlat = true);
                else
                    (area.circle, area.rim) = (AddDisc(shape, BrushShape.Disc), AddDisc(shape, BrushShape.Ring));
                area.Color = colour;
            }
        );
        return template.Prototype.Require<DamageAreaEffect>();
    }

    public IEntityView CreateFromPrefab(ObjectPools pools, Vector3 pos, Quaternion rot, Vector3 scale)
    {
        DamageAreaEffect area = ViewCopies.Take(pools, this, pos, rot, scale);
        area.Loop.TryGet<GameSounds>()?.PlayAt(Effect.Warning, pos);
        return area;
    }

    public void ReturnToPool() => ViewCopies.Return(this);

    public void SetAlpha(float alpha) => Color = Color.WithOpacity(alpha);

    /// <summary>Both ends count from where the line hangs in this view. A circle has none.</summary>
    public void RefreshLine(Vector3 from, Vector3 to, float width)
    {
        if (line is null)
            return;
        line.Span(line.Transform.LocalPosition + from, line.Transform.LocalPosition + to);
        line.Width = width;
    }

    protected override void EveryFrameLate() => PlaceRim();

    /// <summary>It stays where it is while all else is scaled up, and none of it rises.</summary>
    private void PlaceRim()
    {
        float scale = Transform.LocalScale.X;
        if (rim is not null && scale > 0)
            rim.Transform.LocalPosition = s_place / scale;
        if (rim is null || Reach <= 0)
            return;
        rim.Size = scale > 0 ? new Vector2(2 * (Reach + BodyOfHero) / scale) : Vector2.Zero;
    }

    private static Sprite AddDisc(SceneObject shape, BrushShape brush) =>
        shape.Add<Sprite>(disc => (disc.Facing, disc.Size, disc.Shape) = (SpriteFacing.Floor, new Vector2(2), brush));
}

/*
 * Draws circles for agents, closed loops for active outlines and rectangles for raycast colliders,
 * each kind in its own colour. The shapes share one list of points: Add collects corners and Draw
 * turns them into a single ribbon and empties the list. Each shape must therefore end with Draw,
 * or it would be joined to the next. World and Crowd have to be set before the first Show.
 */
using System.Numerics;
using System.Runtime.InteropServices;
using Engine.Crowds;
using Engine.Drawing;
using Engine.Worlds;
using Game.Battle.Space;
using Game.Looks;

namespace Gallery.Exhibits;

/// <summary>Draws on the floor what the battle reckons with: bodies in the crowd, outlines that stop them, colliders.</summary>
internal sealed class BattleOverlay : Visual
{
    private const float Height = 0.15f;
    private const int CirclePoints = 20;

    private static readonly Colour s_agent = Colour.FromRgb(Palette.Teal);
    private static readonly Colour s_collider = Colour.FromRgb(Palette.Sun);
    private static readonly Colour s_outline = Colour.FromRgb(Palette.Pink);

    private readonly List<RibbonPoint> _points = [];

    public World World { get; set; } = null!;
    public Crowd Crowd { get; set; } = null!;

    public override void Show(View view)
    {
        foreach (Agent agent in Crowd.Agents)
        {
            // Runs to 20 inclusive, so 21 points are added and the last, a full turn on, closes
            // the circle on the first.
            for (int i = 0; i <= CirclePoints; i++)
            {
                (float sin, float cos) = MathF.SinCos(i * MathF.Tau / CirclePoints);
                Add(new Vector2(agent.Position.X + sin * agent.Radius, agent.Position.Z + cos * agent.Radius), s_agent);
            }
            Draw(view);
        }
        foreach (Outline outline in Crowd.Outlines)
        {
            if (!outline.IsActive)
                continue;
            foreach (Vector2 corner in outline.Points)
                Add(corner, s_outline);
            // Goes back to the first corner to close the loop; an active outline therefore needs
            // at least one point.
            Add(outline.Points[0], s_outline);
            Draw(view);
        }
        Pool<RaycastCollider> colliders = World.Pool<RaycastCollider>();
        foreach (int entity in World.Filter<RaycastCollider>().Build())
        {
            FlatBox box = colliders.Get(entity).m_bounds2D;
            Add(box.Min, s_collider);
            Add(new Vector2(box.Max.X, box.Min.Y), s_collider);
            Add(box.Max, s_collider);
            Add(new Vector2(box.Min.X, box.Max.Y), s_collider);
            Add(box.Min, s_collider);
            Draw(view);
        }
    }

    private void Add(Vector2 at, Colour colour) => _points.Add(new RibbonPoint(new Vector3(at.X, Height, at.Y), 0.22f, colour));

    private void Draw(View view)
    {
        // The span looks straight into the list's storage, so the list is emptied only after the
        // ribbon has been read.
        Ribbon.Add(view.Brushes, null, CollectionsMarshal.AsSpan(_points), 0.3f);
        _points.Clear();
    }
}

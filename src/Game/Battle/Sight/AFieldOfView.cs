/*
 * Casts a fan of rays over the ground and keeps their ends in Rim, the outline that Show fills
 * around the object's position. DrawFieldOfView rebuilds Rim with ViewCast and has FindEdge look
 * for corners wherever two neighbouring rays end differently. This happens in every late frame
 * unless Single is set or a subclass overrides EveryFrameLate; then the subclass has to call it.
 * Apart from that, a routine started on enabling calls FindVisibleTargets again and again, with
 * Delay seconds in between.
 */
using System.Collections;
using System.Numerics;
using Engine.Drawing;
using Game.Battle.Space;
using Toolkit.Routines;
using Toolkit.Utils;

namespace Game.Battle.Sight;

/// <summary>How far someone sees over the ground. Whatever stands in the way cuts it off.</summary>
public abstract class AFieldOfView : Visual
{
    private const float AboveGround = 0.15f;
    private const float Tolerance = 0.05f;

    public readonly record struct ViewCastInfo(bool Hit, Vector3 Point, float Distance, float Angelangle);

    public readonly record struct EdgeInfo(Vector3 PointA, Vector3 PointB);

    /// <param name="IsCutOff">By something in the way.</param>
    protected readonly record struct RimPoint(Vector3 Place, bool IsCutOff);

    public EcsPhysics? Physics { get; set; }

    /// <summary>Seconds between two looks for targets.</summary>
    public float Delay { get; set; } = 0.2f;
    public float ViewRadius { get; set; }

    /// <summary>In degrees, half of it to either side.</summary>
    public float ViewAngle { get; set; }
    public PhysicsLayer TargetMask { get; set; }
    public PhysicsLayer ObstacleMask { get; set; }

    /// <summary>Rays a degree.</summary>
    public float MeshResolution { get; set; }
    public int EdgeResolveIterations { get; set; }

    /// <summary>Two neighbours that reach so differently far have a corner between them.</summary>
    public float EdgeDstThreshold { get; set; }
    public float MaskCutawayDst { get; set; } = 0.1f;
    public Colour Colour { get; set; } = Colour.White;

    /// <summary>It isn't drawn anew each frame.</summary>
    public bool Single { get; set; }
    public bool NoDraw { get; set; }

    protected List<RimPoint> Rim { get; } = [];

    /// <summary>
    /// In degrees from +Z towards +X, so a forward of (1, 0, 0) gives 90. DirFromAngle counts the
    /// same way, and the two have to stay in step.
    /// </summary>
    private float Yaw => MathF.Atan2(Transform.Forward.X, Transform.Forward.Z) * 180 / MathF.PI;

    public ViewCastInfo ViewCast(float globalAngle)
    {
        Vector3 way = DirFromAngle(globalAngle, angleIsGlobal: true);
        Vector3 from = Transform.Position;
        // Without Physics the result is null, which isn't true either: the ray then counts as free
        // and runs the full radius.
        if (Physics?.Raycast(ObstacleMask, from.ToVector2XZ(), way.ToVector2XZ(), ViewRadius, out EcsPhysics.RayHit hit) != true)
            return new ViewCastInfo(false, from + way * ViewRadius, ViewRadius, globalAngle);
        // The ray is cast in two dimensions. Taking the height of the eye keeps the distance a
        // level one.
        Vector3 point = hit.point with { Y = from.Y };
        return new ViewCastInfo(true, point, Vector3.Distance(from, point), globalAngle);
    }

    /// <summary>Halves the gap between two rays that don't end alike until the corner lies between two close ones.</summary>
    public EdgeInfo FindEdge(in ViewCastInfo minViewCast, in ViewCastInfo maxViewCast)
    {
        (float min, float max) = (minViewCast.Angelangle, maxViewCast.Angelangle);
        // An end stays zero if no probe falls on its side, and DrawFieldOfView takes zero for "not
        // found". With no iterations both stay zero.
        var edge = new EdgeInfo();
        for (int i = 0; i < EdgeResolveIterations; i++)
        {
            ViewCastInfo cast = ViewCast((min + max) / 2);
            // Each probe is compared with the first ray. Between 10 and 15 degrees the first probe
            // is at 12.5; if it is like the ray at 10, the search goes on between 12.5 and 15,
            // else between 10 and 12.5.
            if (IsAlike(minViewCast, cast))
                (min, edge) = (cast.Angelangle, edge with { PointA = cast.Point });
            else
                (max, edge) = (cast.Angelangle, edge with { PointB = cast.Point });
        }
        return edge;
    }

    public Vector3 DirFromAngle(float angleInDegrees, bool angleIsGlobal)
    {
        (float sine, float cosine) = MathF.SinCos(float.DegreesToRadians(angleInDegrees + (angleIsGlobal ? 0 : Yaw)));
        return new Vector3(sine, 0, cosine);
    }

    public override void Show(View view)
    {
        if (NoDraw)
            return;
        uint style = BrushList.Style(BrushShape.Disc, 0);
        BrushVertex middle = Corner(Transform.Position);
        for (int i = 1; i < Rim.Count; i++)
        {
            BrushVertex end = Corner(Rim[i].Place);
            // The last corner is given twice, which folds the quad into a triangle of middle,
            // previous and current point.
            view.Brushes.Quad(middle, Corner(Rim[i - 1].Place), end, end);
        }

        BrushVertex Corner(Vector3 place) => new(OverGround(place), default, 1, Colour.Packed, style);
    }

    protected static Vector3 OverGround(Vector3 place) => place with { Y = place.Y + AboveGround };

    protected virtual void FindVisibleTargets() { }

    protected void DrawFieldOfView()
    {
        Rim.Clear();
        // 90 degrees at 0.2 rays a degree make 18 steps but 19 rays, since both borders are cast.
        // If it rounds to zero, the outline stays empty and nothing is divided by zero below.
        int steps = (int)MathF.Round(ViewAngle * MeshResolution);
        if (steps <= 0)
            return;
        float first = Yaw - ViewAngle / 2;
        ViewCastInfo before = default;
        for (int i = 0; i <= steps; i++)
        {
            ViewCastInfo cast = ViewCast(first + ViewAngle / steps * i);
            // Two free rays both end at the full radius, so there is no corner to look for. Two
            // blocked ones have one only if their distances differ by more than the threshold.
            if (i > 0 && (before.Hit != cast.Hit || (before.Hit && !IsAlike(before, cast))))
            {
                EdgeInfo edge = FindEdge(before, cast);
                if (edge.PointA != Vector3.Zero)
                    Add(edge.PointA);
                if (edge.PointB != Vector3.Zero)
                    Add(edge.PointB);
            }
            Add(cast.Point);
            before = cast;
        }

        // The point is pushed along the object's forward, but whether it is cut off is measured
        // before the push: with a radius of 10, anything nearer than 9.95 counts.
        void Add(Vector3 place) =>
            Rim.Add(
                new RimPoint(
                    place + Transform.Forward * MaskCutawayDst,
                    IsCutOff: Vector3.Distance(place, Transform.Position) < ViewRadius - Tolerance
                )
            );
    }

    protected override void WhenEnabled()
    {
        base.WhenEnabled();
        StartRoutine(FindTargetsWithDelay());
    }

    protected override void EveryFrameLate()
    {
        if (!Single)
            DrawFieldOfView();
    }

    private bool IsAlike(in ViewCastInfo one, in ViewCastInfo other) =>
        one.Hit == other.Hit && MathF.Abs(one.Distance - other.Distance) <= EdgeDstThreshold;

    private IEnumerator FindTargetsWithDelay()
    {
        while (true)
        {
            // The wait comes before the look, and Delay is read anew each round, so a change takes
            // effect from the next wait on.
            yield return Yielders.WaitForSeconds(Delay);
            FindVisibleTargets();
        }
    }
}

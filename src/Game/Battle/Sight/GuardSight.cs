using System.Numerics;
using System.Runtime.InteropServices;
using Engine.Drawing;
using Engine.Scenes;
using Game.Battle.Cameras;
using Game.Battle.Space;
using Game.Battle.Units;
using Game.Looks;

namespace Game.Battle.Sight;

/// <summary>
/// Where a sleeping guard would notice someone. Packs of guards are shown as one: only the outermost line of all their
/// fields is drawn, and behind whatever hides the hero it has a gap.
/// </summary>
public sealed class GuardSight : AttackFieldOfView
{
    private const string Name = "sight";
    private const string Breath = "breath";
    private const int ShortestRun = 3;
    private const float LineWidth = 0.55f;

    /// <summary>Of the radius: how far in the shine behind the line goes.</summary>
    private const float Shine = 0.16f;

    /// <summary>From whom the camera follows: farther away nobody sees a line.</summary>
    private const float InSight = 110;

    private static readonly Colour s_line = Colour.FromRgb(Palette.Sun, 0.75f);

    private readonly List<bool> _isInside = [];
    private readonly List<RibbonPoint> _run = [];
    private Vector3 _post;
    private Snore _snore = null!;

    /// <summary>All who sleep.</summary>
    private sealed class Sleepers
    {
        public List<GuardSight> All { get; } = [];
    }

    /// <summary>Gives a guard eyes at its post.</summary>
    public static GuardSight Of(SceneObject unit, in GuardBehavior guard, EcsPhysics physics)
    {
        GuardSight sight = unit.Find(Name)?.Get<GuardSight>() ?? unit.AddChild(Name).Add<GuardSight>();
        (sight.Physics, sight._post) = (physics, guard.originPosition);
        sight._snore = unit.Find(Breath)?.Get<Snore>() ?? unit.AddChild(Breath).Add<Snore>();
        sight._snore.Sleep();
        sight.Init(guard.triggerDistance);
        sight.EveryFrameLate();
        return sight;
    }

    public GuardSight()
    {
        // A little more than round, or nobody would be seen right behind.
        (ViewAngle, MeshResolution, EdgeResolveIterations, EdgeDstThreshold) = (361, 0.2f, 4, 3);
        (ObstacleMask, Single) = (PhysicsLayer.ObstacleSimpleRectNoRotate, true);
    }

    public override void Show(View view)
    {
        uint style = BrushList.Style(BrushShape.Disc, 0.3f);
        for (int i = 0; i <= Rim.Count; i++)
        {
            if (i < Rim.Count && !_isInside[i])
            {
                _run.Add(new RibbonPoint(OverGround(Rim[i].Place), LineWidth, s_line));
                continue;
            }
            // Single crumbs in a corner say nothing.
            if (_run.Count >= ShortestRun)
                Ribbon.Add(view.Brushes, null, CollectionsMarshal.AsSpan(_run), 0.3f);
            for (int k = 1; _run.Count >= ShortestRun && k < _run.Count; k++)
                view.Brushes.Quad(Outer(k - 1), Outer(k), Inner(k), Inner(k - 1));
            _run.Clear();
        }

        BrushVertex Outer(int k) => new(_run[k].Position, default, 1, s_line.WithOpacity(0.22f).Packed, style);
        BrushVertex Inner(int k) =>
            new(Vector3.Lerp(_run[k].Position, OverGround(_post), Shine), default, 1, s_line.WithOpacity(0).Packed, style);
    }

    /// <summary>It has noticed someone, or has lost him again. What is left of the lines shows where one may still walk unseen.</summary>
    public void Turn(bool isAwake)
    {
        Enabled = !isAwake;
        if (isAwake)
            _snore.Wake();
        else
            _snore.Sleep();
    }

    /// <summary>Every now and then the outline is drawn anew: neighbours wake up, and carts roll.</summary>
    protected override void FindVisibleTargets()
    {
        Rim.Clear();
        _isInside.Clear();
        if (LookPoint.Instance?.Cache_follow is not { Object.IsDestroyed: false } hero)
            return;
        if (Vector3.Distance(hero.Position, _post) > InSight)
            return;
        DrawFieldOfView();
        List<GuardSight> others = Loop.GetOrCreate<Sleepers>().All;
        foreach (RimPoint point in Rim)
            _isInside.Add(point.IsCutOff || others.Exists(other => other != this && other.Reaches(point.Place)));
    }

    protected override void EveryFrameLate() => (Transform.Position, Transform.Rotation) = (_post, Quaternion.Identity);

    protected override void WhenEnabled()
    {
        base.WhenEnabled();
        // Not all of them in the same frame.
        Delay = 0.2f + Loop.GetOrCreate<Sleepers>().All.Count % 16 * 0.01f;
        Loop.GetOrCreate<Sleepers>().All.Add(this);
    }

    protected override void WhenDisabled()
    {
        base.WhenDisabled();
        Loop.GetOrCreate<Sleepers>().All.Remove(this);
        Rim.Clear();
    }

    private bool Reaches(Vector3 place) => Vector3.Distance(place, _post) < ViewRadius - 0.3f && CheckPoint(place);
}

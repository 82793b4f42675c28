/*
 * Finds the first box that a ray enters. An enabled box adds itself to a list held by the loop and
 * leaves it when disabled, so Cast tests enabled boxes alone. Meets gives the distance at which
 * the ray enters a box, and Cast turns the smallest one into the hit point.
 */
using System.Numerics;
using Engine.Drawing;
using Engine.Scenes;

namespace Game.Merge.Board;

/// <summary>Makes an object something the pointer can hit.</summary>
public sealed class TouchBox : Component
{
    public Vector3 Centre { get; set; }
    public Vector3 Size { get; set; } = Vector3.One;

    /// <summary>Of everything that can be hit, what the ray meets first.</summary>
    public static bool Cast(GameLoop loop, Ray ray, out Touch touch)
    {
        touch = default;
        float nearest = float.PositiveInfinity;
        foreach (TouchBox box in loop.GetOrCreate<Boxes>().All)
            if (box.Meets(ray, out float distance) && distance < nearest)
            {
                nearest = distance;
                touch = new Touch(box.Object, ray.Start + ray.Direction * distance);
            }
        return touch.Object is not null;
    }

    protected override void WhenEnabled() => Loop.GetOrCreate<Boxes>().All.Add(this);

    protected override void WhenDisabled() => Loop.GetOrCreate<Boxes>().All.Remove(this);

    /// <summary>Clips the ray by the box's three pairs of faces, in the box's own space.</summary>
    private bool Meets(Ray ray, out float distance)
    {
        Vector3 start = Transform.ToLocal(ray.Start) - Centre;
        // Subtracting two converted points keeps the object's scale in the direction, so distances
        // count in lengths of ray.Direction and compare between boxes of different scale.
        Vector3 way = Transform.ToLocal(ray.Start + ray.Direction) - Centre - start;
        (distance, float end) = (0, float.PositiveInfinity);
        for (int axis = 0; axis < 3; axis++)
        {
            float half = Size[axis] / 2;
            // A ray parallel to these faces would divide by zero; it misses if it starts outside
            // them, else this axis sets no limit.
            if (way[axis] == 0)
            {
                if (MathF.Abs(start[axis]) > half)
                    return false;
                continue;
            }
            float first = (-half - start[axis]) / way[axis];
            float second = (half - start[axis]) / way[axis];
            distance = MathF.Max(distance, MathF.Min(first, second));
            end = MathF.Min(end, MathF.Max(first, second));
        }
        // With half 1, start -5 and way 1, the ray enters at 4 and leaves at 6. For a box behind
        // the start, end is negative while distance stays 0: a miss.
        return distance <= end;
    }

    private sealed class Boxes
    {
        public List<TouchBox> All { get; } = [];
    }
}

public readonly record struct Touch(SceneObject? Object, Vector3 Point);

using System.Numerics;
using Engine.Drawing;
using Engine.Scenes;
using Engine.Sculpting;

namespace Game.Looks;

/// <summary>
/// A part taken off the hero, as a thing to be picked up: whatever its size and place on the body, it stands on its
/// object's origin and is about one unit large. It shows as soon as it is baked.
/// </summary>
public sealed class Statuette : Component
{
    private const float LongestReach = 1.2f;

    /// <summary>Times its width.</summary>
    private const float Long = 1.1f;
    private const float SideTurn = 62 * MathF.PI / 180;

    private ModelView? _view;

    public ModelKey Model { get; set; }

    /// <summary>What reaches far ahead, such as a long gun, turns so that it isn't seen end on.</summary>
    public bool ShowsItsLength { get; set; }

    /// <summary>May change while it shows.</summary>
    public ModelLook Look
    {
        get;
        set
        {
            field = value;
            _view?.Look = value;
        }
    } = new();

    protected override void EveryFrame()
    {
        if (Loop.TryGet<ModelLibrary>()?.Ask(Model, Urgency.Now) is not { } mesh)
            return;
        mesh = Pairs.OneOf(mesh);
        _view = Object.AddChild("Clay").Add<ModelView>();
        _view.Set("body", mesh);
        _view.Look = Look;
        Place(_view.Transform, mesh, ShowsItsLength);
        Enabled = false;
    }

    private static void Place(Transform clay, ModelMesh mesh, bool showsItsLength)
    {
        (Vector3 low, Vector3 high) = mesh.Bounds;
        Vector3 size = high - low;
        float longest = MathF.Max(size.X, MathF.Max(size.Y, size.Z));
        float other = MathF.Min(MathF.Max(size.X, size.Y), MathF.Max(size.Y, size.Z));
        // What is long and thin may reach out a little, or it would look like less than the others.
        float scale = MathF.Min(2 / (longest + other), LongestReach / longest);
        clay.LocalScale = new Vector3(scale);
        if (showsItsLength && size.Z > Long * size.X)
            clay.LocalRotation = Quaternion.CreateFromAxisAngle(Vector3.UnitY, SideTurn);
        var foot = new Vector3((low.X + high.X) / 2, low.Y, (low.Z + high.Z) / 2);
        clay.LocalPosition = -scale * Vector3.Transform(foot, clay.LocalRotation);
    }
}

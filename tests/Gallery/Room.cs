/*
 * Gives an exhibit its own GameLoop with content, tweens and a camera, so that what one exhibit
 * changes in its scene does not reach another's. Exhibits then aim the camera with Look, lay a
 * floor and add models with Show, all in the loop's lasting scene.
 */
using System.Numerics;
using Engine.Drawing;
using Engine.Motion;
using Engine.Scenes;
using Engine.Sculpting;
using Game.Start;

namespace Gallery;

/// <summary>A game of its own for one exhibit, with a camera, and movement for whatever comes in.</summary>
internal sealed class Room
{
    /// <summary>
    /// The order counts: the camera is created in Scene, and Look needs the camera. Loop is already
    /// there, as its initialiser runs before this body.
    /// </summary>
    public Room()
    {
        Loop.Install(ContentFiles.Open());
        Tweens.Install(Loop);
        Scene = Loop.Lasting;
        Camera = Scene.Create("Camera").Add<Camera>();
        Look(new Vector3(0, 2.2f, 8.6f), new Vector3(0, 1.1f, 0), 24);
    }

    public GameLoop Loop { get; } = new();
    public Scene Scene { get; }
    public Camera Camera { get; }
    public Visuals Visuals => Visuals.Of(Loop);

    public void Look(Vector3 from, Vector3 at, float fieldOfView)
    {
        Camera.Transform.Position = from;
        Camera.FieldOfView = fieldOfView;
        Camera.LookAt(at);
    }

    /// <summary>An endless looking floor that takes the shadows.</summary>
    public void AddFloor(float radius = 3.3f, int colour = 0xB9A2F5)
    {
        // The fade ends at the radius and the disc reaches a tenth further, so its rim is hidden:
        // with 3.3 it fades from about 1.49 to 3.3 and ends at 3.63.
        Visuals.Atmosphere = Visuals.Atmosphere with { FadeStart = radius * 0.45f, FadeEnd = radius };
        ModelView floor = Show(Shapes.Disc(radius * 1.1f, colour));
        floor.Look.HasOutline = false;
        floor.Look.CastsShadow = false;
    }

    public ModelView Show(ModelMesh mesh, Vector3 at = default, float turn = 0, IPose? pose = null) =>
        Show([mesh], at, turn, pose);

    public ModelView Show(IEnumerable<ModelMesh> meshes, Vector3 at = default, float turn = 0, IPose? pose = null)
    {
        ModelView view = Scene.Create("Model").Add<ModelView>();
        view.Transform.Position = at;
        // The turn is in degrees about the upright axis.
        view.Transform.LocalRotation = Quaternion.CreateFromAxisAngle(Vector3.UnitY, float.DegreesToRadians(turn));
        view.Pose = pose;
        foreach (ModelMesh mesh in meshes)
            view.Set(mesh.Name, mesh);
        return view;
    }
}

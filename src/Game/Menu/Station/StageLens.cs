using System.Numerics;
using Engine.Drawing;
using Engine.Interface;
using Engine.Scenes;
using Game.Looks;
using Toolkit.Utils;

namespace Game.Menu.Station;

/// <summary>From where a camera looks, and how many degrees it sees from the lower to the upper edge of the stage.</summary>
public readonly record struct Shot(Vector3 From, Vector3 At, float FieldOfView)
{
    /// <summary>Where on the stage the point stands that it looks at: a share of the stage from its middle, and units.</summary>
    public Vector2 Side { get; init; }
    public Vector2 Place { get; init; }
}

/// <summary>
/// Keeps what its camera shows in step with the windows over it, in a window of any shape.
/// It stands on a camera, or on a view that one takes up at times.
/// </summary>
public sealed class StageLens : ShapeFollower
{
    private Shot _taken;

    public Shot AboveFooter { get; set; }

    /// <summary>Shows everything further down, where a footer would be.</summary>
    public Shot WithoutFooter { get; set; }

    /// <summary>For the stage of a wide window, where the tabs stand aside and take no height.</summary>
    public Shot Wide { get; set; }

    protected override void Fit(Stage stage) => Aim();

    /// <summary>For those who must know what the camera sees while the window is still being resized.</summary>
    public void Aim()
    {
        Stage stage = Stage.Of(Loop);
        Shot shot =
            stage.IsWide ? Wide
            : FooterRoom.Of(Loop).IsTaken ? AboveFooter
            : WithoutFooter;
        // A window taller than the stage shows more above and below it.
        float fieldOfView = CameraConstantWidth.CalcVerticalFov(shot.FieldOfView, stage.Size.Y / stage.Reach.Y);
        Vector2 shift = (shot.Side * stage.Size + shot.Place) * 2 / stage.Reach;
        if (Object.Get<VirtualCamera>() is { } view)
        {
            (view.FieldOfView, view.Shift) = (fieldOfView, shift);
            if (shot != _taken)
                view.LookFrom(shot.From, shot.At);
        }
        else
        {
            Camera camera = Object.Require<Camera>();
            (camera.FieldOfView, camera.Shift) = (fieldOfView, shift);
            if (shot != _taken)
            {
                camera.Transform.Position = shot.From;
                camera.LookAt(shot.At);
            }
        }
        _taken = shot;
    }
}

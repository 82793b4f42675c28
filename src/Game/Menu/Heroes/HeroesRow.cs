using System.Numerics;
using Engine.Drawing;
using Engine.Motion;
using Engine.Scenes;

namespace Game.Menu.Heroes;

/// <summary>Sets the row of heroes up in the menu's scene, far from its stage, with a camera of its own.</summary>
internal static class HeroesRow
{
    internal static readonly Vector3 Place = new(1000, 1000, 1000);

    public static LevelsScrollView3D AddTo(Scene scene, Camera stageCamera)
    {
        Camera camera = scene.Create("Heroes camera").Add<Camera>();
        HeroesLens lens = camera.Object.Add<HeroesLens>();
        SceneObject row = scene.Create("Heroes");
        row.Transform.Position = Place;
        return row.Add(
            new LevelsScrollView3D
            {
                TargetCamera = camera,
                Lens = lens,
                OtherCamera = stageCamera,
                DioramaTemplate = DioramaLayout.Diorama,
                HorizontalCurve = new PosCurve(s_along, -9, 9),
                // Those at the sides stand a little lower and further back, and look towards the middle.
                VerticalCurve = new PosAndAngleCurve(s_bow, 0, -1.2f, s_along, 0, 0),
                DepthCurve = new PosAndAngleCurve(s_bow, 0, -10, s_along, 36, -36),
            }
        );
    }

    private static readonly Curve s_along = Curve.Straight((-1, -0.5f), (1, 0.5f));
    private static readonly Curve s_bow = Curve.Smooth((-1, 0.5f), (0, -0.5f), (1, 0.5f));
}

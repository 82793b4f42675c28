using System.Numerics;
using Engine.Motion;
using Engine.Scenes;
using Game.Merge.Board;

namespace Game.Merge.Purchase;

/// <summary>What a bought part flies out of.</summary>
public sealed class BodyItemVending : Component
{
    public SceneObject ItemSpawnPoint { get; set; } = null!;

    /// <summary>Until the part leaves, while the machine opens.</summary>
    public float DelayBeforeFlyItem { get; set; }
    public float FlyDuration { get; set; } = 0.38f;
    public Curve FlyingCurve { get; set; } = Curve.Straight((0, 0), (1, 1));
    public Curve ScaleByFlyDuration { get; set; } = Curve.Smooth((0, 0), (0.6f, 1.15f), (1, 1));

    /// <summary>Rolls as the part leaves, if there is one.</summary>
    public SceneObject? Barel { get; set; }
    public float BarelRotateDuration { get; set; } = 0.6f;
    public Curve OpenBarelCurve { get; set; } = Curve.Smooth((0, 0), (1, 1));

    /// <summary>For a part that lies on its cell already.</summary>
    public void PlayItemAnimtion(Cell cell)
    {
        cell.Item?.ArriveFrom(
            ItemSpawnPoint.Transform.Position,
            DelayBeforeFlyItem,
            FlyDuration,
            FlyingCurve,
            ScaleByFlyDuration
        );
        Barel?.Transform.RotateBy(new Vector3(-360, 0, 0), BarelRotateDuration).With(OpenBarelCurve);
    }
}

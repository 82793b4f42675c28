using System.Numerics;
using Engine.Motion;
using Engine.Scenes;
using Game.Merge.Board;

namespace Game.Merge.Purchase;

/// <summary>The machine that a bought part flies out of.</summary>
public sealed class BodyItemVending : Component
{
    public SceneObject ItemSpawnPoint { get; set; } = null!;
    public SceneObject Barel { get; set; } = null!;
    public float BarelRotateDuration { get; set; } = 0.6f;

    public void PlayItemAnimtion(Cell cell)
    {
        cell.Item?.ArriveFrom(ItemSpawnPoint.Transform.Position);
        Barel.Transform.RotateBy(new Vector3(-360, 0, 0), BarelRotateDuration);
    }
}

using System.Numerics;
using Engine.Drawing;
using Engine.Interface;
using Engine.Scenes;
using Game.Merge.Board;

namespace Game.Merge.Table;

/// <summary>Keeps a place on the table under the flat panel that stands for it, and as large, wherever the camera has it.</summary>
internal sealed class UnderPanel : Component
{
    public Camera Camera { get; set; } = null!;
    public Rect Panel { get; set; } = null!;

    protected override void EveryFrame()
    {
        if (Find(0, 0) is not { } place)
            return;
        Transform.Position = place;
        if (Object.Get<TouchBox>() is { } box && Find(0.5f, 0) is { } side && Find(0, 0.5f) is { } end)
            box.Size = 2 * new Vector3(Transform.ToLocal(side).Length(), box.Size.Y / 2, Transform.ToLocal(end).Length());
    }

    /// <param name="x">From the panel's middle, as a share of its width.</param>
    /// <param name="y">Likewise of its height.</param>
    private Vector3? Find(float x, float y) =>
        Camera.RayThrough(Panel.ToPixel(Panel.Centre + Panel.Size * new Vector2(x, y))).MeetFloor(Transform.Position.Y);
}

using Engine.Drawing;
using Engine.Interface;
using Engine.Scenes;

namespace Game.Merge.Table;

/// <summary>Keeps a place on the table under the flat panel that stands for it, wherever the camera has it.</summary>
internal sealed class UnderPanel : Component
{
    public Camera Camera { get; set; } = null!;
    public Rect Panel { get; set; } = null!;

    protected override void EveryFrame()
    {
        if (Camera.RayThrough(Panel.ToPixel(Panel.Centre)).MeetFloor(Transform.Position.Y) is { } place)
            Transform.Position = place;
    }
}

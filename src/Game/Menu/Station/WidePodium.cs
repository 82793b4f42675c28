/*
 * Shows the podium only in a wide window, and there lowers the floor by Height to make room for
 * it.
 */
using System.Numerics;
using Engine.Interface;
using Engine.Scenes;
using Game.Looks;

namespace Game.Menu.Station;

/// <summary>A wide window has the height for a podium below the hero.</summary>
internal sealed class WidePodium : ShapeFollower
{
    public const float Height = 0.34f;
    private const float Size = 1.28f;

    public SceneObject Podium { get; set; } = null!;
    public Transform Floor { get; set; } = null!;

    protected override void Fit(Stage stage)
    {
        Podium.ActiveSelf = stage.IsWide;
        Podium.Transform.LocalScale = new Vector3(Size, 1, Size);
        // Sets the height outright, so repeated fits don't add up, and a tall window puts the
        // floor back at 0.
        Floor.LocalPosition = new Vector3(0, stage.IsWide ? -Height : 0, 0);
    }
}

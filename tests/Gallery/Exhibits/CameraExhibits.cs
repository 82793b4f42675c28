/*
 * Shows two ways of using several cameras. In the blend, two virtual cameras follow the same hero,
 * and Director switches on the one with the higher priority after 0.4 seconds, between the first
 * two pictures. In the stack, two real cameras split the scene by layer: the room's camera draws
 * the world with a blackout, and a second one draws only the window layer over it.
 */
using System.Numerics;
using Engine.Drawing;
using Engine.Scenes;

namespace Gallery.Exhibits;

/// <summary>Cameras that take over from each other, and one that stands on top of another.</summary>
internal static class CameraExhibits
{
    private const int WindowLayer = 5;

    public static readonly Exhibit[] All =
    [
        new("camera/blend", ShowBlend, 0.3f, 0.8f, 1.4f) { Width = 700, Height = 700 },
        new("camera/stacked", ShowStacked, 0.3f) { Width = 700, Height = 700 },
    ];

    private static void ShowBlend(Room room)
    {
        room.AddFloor();
        Transform hero = HeroExhibits.Show(room, Models.Hero("monster")).Transform;
        room.Camera.Object.Add<CameraRig>();
        Add(0, new Framing { Distance = 12, Pitch = 8 });
        VirtualCamera close = Add(
            1,
            new Framing
            {
                Distance = 5,
                Pitch = 25,
                Yaw = 35,
                Place = new Vector2(0.35f, 0.6f),
            }
        );
        // Off from the start, so that the wide view has the picture until Director steps in.
        close.Enabled = false;
        room.Scene.Create("Director").Add<Director>(director => director.Next = close);
        VirtualCamera Add(int priority, Framing framing) =>
            room
                .Scene.Create("View")
                .Add<VirtualCamera>(camera =>
                {
                    (camera.Target, camera.TargetOffset) = (hero, new Vector3(0, 1.05f, 0));
                    (camera.Priority, camera.Framing) = (priority, framing);
                });
    }

    private static void ShowStacked(Room room)
    {
        room.AddFloor();
        // Leaves out just bit 5, so the chest is not drawn a second time, under the blackout.
        room.Camera.Layers = ~(1u << WindowLayer);
        HeroExhibits.Show(room, Models.Hero("monster"));
        // A blackout over the world, then a prize before it with a light of its own.
        Sprite blackout = room.Scene.Create("Blackout").Add<Sprite>();
        (blackout.Shape, blackout.Size, blackout.IsOverlay) = (BrushShape.Picture, new Vector2(20), true);
        var dark = new PixelSurface(1, 1);
        // Sets only the fourth byte, the opacity, to 170 of 255, about two thirds; the colour
        // bytes stay zero, which is black.
        dark.Pixels[3] = 170;
        blackout.Picture = dark;
        ModelView chest = room.Show(Models.Get("chest"), new Vector3(0, 0.8f, 0), 20);
        chest.Object.Layer = WindowLayer;
        Camera above = room.Scene.Create("Window camera").Add<Camera>();
        (above.Order, above.Layers, above.Ground) = (1, 1u << WindowLayer, Ground.ViewsBelow);
        above.Transform.Position = new Vector3(0, 2.4f, 5);
        above.FieldOfView = 24;
        // Comes after the position is set, since the direction depends on where the camera stands.
        above.LookAt(new Vector3(0, 1.1f, 0));
    }

    private sealed class Director : Component
    {
        public VirtualCamera? Next { get; set; }

        protected override void EveryFrame() => Next!.Enabled = Clock.Now > 0.4;
    }
}

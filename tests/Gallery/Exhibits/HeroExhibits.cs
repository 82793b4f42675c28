/*
 * Stands heroes on a floor before a camera, one at a time or in a row, each built from the meshes
 * of its parts and brought to life by an animator.
 */
using System.Numerics;
using Engine.Drawing;
using Engine.Motion;
using Engine.Sculpting;

namespace Gallery.Exhibits;

/// <summary>Heroes alive: whole ones, mixed ones, and what their bodies can do.</summary>
internal static class HeroExhibits
{
    /// <summary>
    /// Must stay above All: static fields are filled in the order they are written, and All reads
    /// this one.
    /// </summary>
    private static readonly string[] s_styles = ["monster", "robot", "skull", "sweet"];

    public static readonly Exhibit[] All =
    [
        .. s_styles.Select(style => new Exhibit($"hero/{style}", room => ShowOne(room, Models.Hero(style)), 0.5f)),
        new("hero/mixed", room => ShowOne(room, Models.Hero("monster", "robot", "sweet", "skull")), 0.5f),
        new("heroes", ShowAll, 0.5f) { Width = 1400, Height = 450 },
    ];

    public static Animator Show(Room room, ModelMesh[] meshes, Vector3 at = default, float turn = 0)
    {
        // View and animator share this one pose; with separate ones the animator's movement would
        // not reach the drawn model.
        var pose = new Pose(new Rig(meshes));
        ModelView view = room.Show(meshes, at, turn, pose);
        Animator animator = view.Object.Add<Animator>();
        animator.Pose = pose;
        return animator;
    }

    private static void ShowOne(Room room, ModelMesh[] meshes)
    {
        room.AddFloor();
        room.Look(new Vector3(0, 2.2f, 8.6f), new Vector3(0, 1.05f, 0), 18);
        Show(room, meshes, turn: 12);
    }

    private static void ShowAll(Room room)
    {
        room.AddFloor(7);
        room.Look(new Vector3(0, 2.4f, 15), new Vector3(0, 1.05f, 0), 11);
        // Centres four heroes: x runs -3.45, -1.15, 1.15, 3.45, with turns of 9, 3, -3 and -9.
        for (int i = 0; i < s_styles.Length; i++)
            Show(room, Models.Hero(s_styles[i]), new Vector3((i - 1.5f) * 2.3f, 0, 0), (1.5f - i) * 6);
    }
}

using System.Numerics;
using Engine.Drawing;
using Engine.Motion;
using Engine.Scenes;
using Engine.Sculpting;
using Game.Looks;

namespace Gallery.Exhibits;

/// <summary>Each motion at a few moments side by side, as an animator would judge it.</summary>
internal static class MotionExhibits
{
    private const float Step = 1 / 60f;

    private static readonly Lazy<ModelMesh[]> Hero = new(() =>
        [
            .. Sculptures
                .All.Where(s => s.Name.StartsWith("monster", StringComparison.Ordinal))
                .Select(s => Sculptor.Bake(s, 0, 0.6f)),
        ]
    );

    public static readonly Exhibit[] All =
    [
        Gait("rest", Bodies.Walker, 0, 1.1f),
        Gait("walk", Bodies.Walker, 1.1f, 0.11f),
        Gait("run", Bodies.Walker, 2.6f, 0.062f),
        Gait("treads", Bodies.Treaded, 2, 0.07f),
        Gait("hover", Bodies.Floating, 2, 0.2f),
        Gait("hop", Bodies.Hopping, 2, 0.085f),
        Gait("slither", Bodies.Slithering, 2, 0.12f),
        Act("attack", 0.1f),
        Act("hit", 0.1f),
        Act("death", 0.12f),
        Act("celebrate", 0.1f),
        Act("fall", 0.1f),
        Act("land", 0.1f),
        new("motion/alive", ShowAlive, 0.5f, 1.5f, 2.5f) { Width = 900, Height = 900 },
    ];

    private static Exhibit Gait(string name, BodyKind kind, float speed, float between) =>
        Strip(
            name,
            (animator, place) =>
            {
                animator.Kind = kind;
                for (float time = 0; time < 1.2f + place * between; time += Step)
                    Move(animator, speed);
            }
        );

    private static Exhibit Act(string name, float between) =>
        Strip(
            name,
            (animator, place) =>
            {
                for (int i = 0; i < 60; i++)
                    Move(animator, 0);
                animator.SetTrigger(name);
                animator.SetBool(name, true);
                float end = (place * between + 0.04f) * animator.LengthOf(name);
                for (float time = 0; time < end; time += Step / 4)
                    animator.Advance(Step / 4);
            }
        );

    private static Exhibit Strip(string name, Action<Animator, int> play) =>
        new(
            "motion/" + name,
            room =>
            {
                room.Look(new Vector3(0, 3.4f, 17), new Vector3(0, 1.15f, 0), 12.5f);
                room.AddFloor(12);
                const int Count = 8;
                for (int i = 0; i < Count; i++)
                {
                    Animator animator = AddHero(room);
                    animator.IsManual = true;
                    // Turned half aside, where swings and leans can be read.
                    animator.Transform.LocalRotation = Angles.ToRotation(new Vector3(0, 40, 0));
                    play(animator, i);
                    animator.Transform.Position = new Vector3((i - (Count - 1) / 2f) * 1.75f, 0, 0);
                }
            }
        )
        {
            Width = 1600,
            Height = 420,
        };

    private static void ShowAlive(Room room)
    {
        room.AddFloor();
        Animator animator = AddHero(room);
        animator.Gaze.Target = new Vector3(3, 0.5f, 3);
    }

    private static Animator AddHero(Room room)
    {
        ModelMesh[] meshes = Hero.Value;
        ModelView view = room.Show(meshes);
        Animator animator = view.Object.Add<Animator>();
        animator.Pose = new Pose(new Rig(meshes));
        view.Pose = animator.Pose;
        return animator;
    }

    private static void Move(Animator animator, float speed)
    {
        animator.Transform.Position += animator.Transform.Forward * speed * Step;
        animator.Advance(Step);
    }
}

/*
 * Builds strips of eight bodies, each played by hand to a later moment of one motion, and one
 * picture of a body left to run by itself. Gait and Act differ in the play function they hand to
 * Strip. Strip sets the camera and floor, makes each body through AddBody, runs play with its
 * place from 0 to 7, and then puts it in line. Baked meshes stay in a static cache shared between
 * strips, while each body gets its own rig and pose.
 */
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

    private static readonly string[] s_slots = ["body", "head", "hands", "legs", "back"];
    /// <summary>
    /// Baked parts by the name given to AddBody, kept as long as the process lives. Bodies of the
    /// same name share one array, so a change to a mesh would show in all of them.
    /// </summary>
    private static readonly Dictionary<string, ModelMesh[]> s_bodies = [];

    public static readonly Exhibit[] All =
    [
        Gait("rest", "monster", Bodies.Walker, 0, 1.1f),
        Gait("walk", "monster", Bodies.Walker, 1.1f, 0.11f),
        Gait("run", "sweet", Bodies.Walker, 2.6f, 0.062f),
        Gait("treads", "robot", Bodies.Treaded, 2, 0.07f),
        Gait("hover", "bat", Bodies.Floating, 2, 0.2f),
        Gait("hop", "mushroom", Bodies.Hopping, 2, 0.085f),
        Gait("scuttle", "spider", Bodies.ManyLegged, 1.6f, 0.05f),
        Gait("slither", "skull", Bodies.Slithering, 2, 0.12f),
        Gait("spider-legs", "monster-body+monster-head+monster-fist-hands+monster-spider-legs", Bodies.ManyLegged, 1.6f, 0.05f),
        Gait("jetpack", "robot-body+robot-speaker-head+robot-hands+robot-jetpack-legs", Bodies.Floating, 2, 0.2f),
        Gait("bone-tail", "skull-body+skull-head+skull-scythe-hands+skull-tail-legs+skull-fan-back", Bodies.Slithering, 2, 0.12f),
        Act("attack", 0.1f),
        Act("hit", 0.1f),
        Act("death", 0.12f),
        Act("celebrate", 0.1f),
        Act("fall", 0.1f),
        Act("land", 0.1f),
        new("motion/alive", ShowAlive, 0.5f, 1.5f, 2.5f) { Width = 900, Height = 900 },
    ];

    /// <summary>
    /// Plays 1.2 seconds plus place times between, so neighbours stand that many seconds apart in
    /// the cycle. For walk, place 7 runs 1.2 + 7 * 0.11 = 1.97 seconds.
    /// </summary>
    private static Exhibit Gait(string name, string body, BodyKind kind, float speed, float between) =>
        Strip(
            name,
            body,
            (animator, place) =>
            {
                animator.Kind = kind;
                for (float time = 0; time < 1.2f + place * between; time += Step)
                    Move(animator, speed);
            }
        );

    /// <summary>
    /// Here between is a share of the motion's own length, not seconds. At 0.1 the places stop at
    /// 4%, 14% and so on up to 74%; death, at 0.12, gets to 88%.
    /// </summary>
    private static Exhibit Act(string name, float between) =>
        Strip(
            name,
            "monster",
            (animator, place) =>
            {
                // One second of standing still, 60 steps at speed 0, so that the act starts from
                // rest and not from a pose just made.
                for (int i = 0; i < 60; i++)
                    Move(animator, 0);
                // Trigger and flag are both set under the same name, so Act need not know which of
                // them a motion answers to. LengthOf takes that name too.
                animator.SetTrigger(name);
                animator.SetBool(name, true);
                float end = (place * between + 0.04f) * animator.LengthOf(name);
                // Steps of 1/240 second, finer than a frame, bring the body close to the wanted
                // moment: it overshoots by less than one such step.
                for (float time = 0; time < end; time += Step / 4)
                    animator.Advance(Step / 4);
            }
        );

    private static Exhibit Strip(string name, string body, Action<Animator, int> play) =>
        new(
            "motion/" + name,
            room =>
            {
                room.Look(new Vector3(0, 3.4f, 17), new Vector3(0, 1.15f, 0), 12.5f);
                room.AddFloor(12);
                const int Count = 8;
                for (int i = 0; i < Count; i++)
                {
                    Animator animator = AddBody(room, body);
                    animator.IsManual = true;
                    // Turned half aside, where swings and leans can be read.
                    animator.Transform.LocalRotation = Angles.ToRotation(new Vector3(0, 40, 0));
                    play(animator, i);
                    // Placed after play, because Move carries the body forward and this overwrites
                    // the ground it covered. The centres run from -3.5 * 1.75 = -6.125 to 6.125.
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
        Animator animator = AddBody(room, "monster");
        animator.Gaze.Target = new Vector3(3, 0.5f, 3);
    }

    /// <summary>A creature, a hero put together from the plain parts of its style, or the parts named one by one with a plus between.</summary>
    private static Animator AddBody(Room room, string name)
    {
        if (!s_bodies.TryGetValue(name, out ModelMesh[]? meshes))
        {
            // A plain name asks for itself and its five slots: "monster", "monster-body" and so on
            // to "monster-back". Names without a sculpture drop out of the filter silently, which
            // lets single creatures and whole styles share this path. The parts come in the order
            // of Sculptures.All, not of the names.
            string[] names = name.Contains('+') ? name.Split('+') : [name, .. s_slots.Select(slot => $"{name}-{slot}")];
            IEnumerable<Sculpture> parts = Sculptures
                .All.Append(new Sculpture("spider", ShapeSpider))
                .Where(part => names.Contains(part.Name));
            s_bodies[name] = meshes = [.. parts.Select(part => Sculptor.Bake(part, 0, 0.6f))];
        }
        ModelView view = room.Show(meshes);
        Animator animator = view.Object.Add<Animator>();
        // Animator and view hold the same pose object, so what one writes the other draws. A new
        // one for each body keeps the eight moments apart although the meshes are shared.
        animator.Pose = new Pose(new Rig(meshes));
        view.Pose = animator.Pose;
        return animator;
    }

    /// <summary>
    /// The step is taken before Advance, so the new position is in place when the animator works.
    /// At speed 2 it is 2 / 60, about 0.033 units.
    /// </summary>
    private static void Move(Animator animator, float speed)
    {
        animator.Transform.Position += animator.Transform.Forward * speed * Step;
        animator.Advance(Step);
    }

    /// <summary>The least that eight legs need, to judge how they go.</summary>
    private static void ShapeSpider(Sculpt s, int level)
    {
        s.Joint("hips", "root", 0, 0.5f, 0).Joint("eyes", "hips", 0, 0.7f, 0.4f);
        s.Bone("hips").Lump(Palette.Grape, 0.08f, 0.04f).Ball(0, 0.55f, 0.1f, 0.36f, 0.3f, 0.36f).Ball(0, 0.65f, -0.45f, 0.4f);
        s.Bone("eyes").Sym(() => s.Eye(0.15f, 0.68f, 0.38f, 0.15f, Palette.Sun));
        for (int i = 0; i < 4; i++)
        {
            (string leg, string foot, float z) = ($"leg{i}L", $"foot{i}L", 0.25f - i * 0.17f);
            // Spreads the legs: 0.45, 0.15, -0.15 and -0.45 from front to back. The knee takes 0.6
            // of it, and the foot joint and both cones must use the same point there, or the leg
            // comes apart.
            float aside = (1.5f - i) * 0.3f;
            s.Sym(() =>
                s.Joint(leg, "hips", 0.3f, 0.5f, z)
                    .Joint(foot, leg, 0.68f, 0.75f, z + aside * 0.6f)
                    .Bone(leg)
                    .Lump(Palette.Violet, 0.03f, 0.03f)
                    .Cone(0.3f, 0.5f, z, 0.07f, 0.68f, 0.75f, z + aside * 0.6f, 0.06f)
                    .Bone(foot)
                    .Cone(0.68f, 0.75f, z + aside * 0.6f, 0.06f, 0.95f, 0.03f, z + aside, 0.03f)
            );
        }
    }
}

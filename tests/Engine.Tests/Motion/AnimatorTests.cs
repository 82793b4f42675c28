/*
 * Drives animators by hand and checks the moments they report, the bone matrices they yield and
 * the garbage they make. Make puts an animator on an object of _loop, but no frame of that loop is
 * run here, so time passes only through Advance. Its event handlers write entries, moments and
 * exits into _heard, whose order the act tests compare. The pose tests look instead at the
 * matrices that Fill computes for the bones of a mesh.
 */
using System.Numerics;
using Engine.Motion;
using Engine.Scenes;
using Engine.Sculpting;

namespace Engine.Tests.Motion;

public sealed class AnimatorTests
{
    /// <summary>
    /// The second value is the index of the parent in this same array, -1 for none. Order matters,
    /// as tests slice the array and address bones by index, such as 3 for armL and 5 for legL.
    /// </summary>
    private static readonly Bone[] Whole =
    [
        new("root", -1, Vector3.Zero),
        new("hips", 0, new Vector3(0, 0.4f, 0)),
        new("torso", 1, new Vector3(0, 0.6f, 0)),
        new("armL", 2, new Vector3(0.3f, 0.8f, 0)),
        new("armR", 2, new Vector3(-0.3f, 0.8f, 0)),
        new("legL", 1, new Vector3(0.2f, 0.4f, 0)),
    ];

    private readonly GameLoop _loop = new();
    private readonly List<string> _heard = [];

    private static ModelMesh Mesh(params Bone[] bones) => new("mesh", [], [], bones);

    private Animator Make(params Act[] acts)
    {
        Animator animator = _loop
            .Lasting.Create("body")
            .Add<Animator>(a =>
            {
                a.Kind = new BodyKind(Gaits.Walk, acts);
                a.IsManual = true;
            });
        animator.Reached += moment => _heard.Add(moment.Name);
        animator.Entered += (act, at) => _heard.Add($"+{act.Name} {at:0.##}");
        animator.Left += (act, at) => _heard.Add($"-{act.Name} {at:0.##}");
        return animator;
    }

    private static Clip Timed(bool loops) =>
        new("clip", 2, static (_, _) => { })
        {
            Loops = loops,
            Moments = [new Moment(0, "start"), new Moment(0.5f, "middle"), new Moment(1, "end")],
        };

    [Fact]
    public void Moments_call_once_a_pass_however_long_the_steps()
    {
        Animator animator = Make(new Act(Timed(loops: true)) { While = "on" });
        animator.SetBool("on", true);
        // The steps add up to 6.25, or 3.125 passes of length 2: three full passes and the start
        // of a fourth. The zero steps must not repeat a moment, and the step of 4 must report each
        // moment it runs over.
        foreach (float delta in new[] { 0, 1, 0, 0.5f, 0.75f, 4 })
            animator.Advance(delta);
        string[] pass = ["start", "middle", "end"];
        Assert.Equal(["+clip 0", .. pass, .. pass, .. pass, "start"], _heard);
        animator.SetBool("on", false);
        // The act leaves where it stood, at 0.125, without adding this step first.
        animator.Advance(1);
        Assert.Equal("-clip 0.13", _heard[^1]);
    }

    [Fact]
    public void A_trigger_plays_once_and_lasts_as_long_as_asked()
    {
        Animator animator = Make(new Act(Timed(loops: false)) { Trigger = "go" });
        // Length divided by the wanted time gives the speed: 2 / 0.5 = 4. The clip then takes 0.5,
        // and the three steps of 0.3 run past its end.
        animator.SetSpeed("clip", animator.LengthOf("clip") / 0.5f);
        animator.SetTrigger("Go"); // another name
        animator.Advance(0.1f);
        Assert.Empty(_heard);
        animator.SetTrigger("go");
        animator.Advance(0.3f);
        animator.Advance(0.3f);
        animator.Advance(0.3f);
        Assert.Equal(["+clip 0", "start", "middle", "end", "-clip 1"], _heard);
    }

    [Fact]
    public void A_moment_may_start_its_own_act_anew()
    {
        Animator animator = Make(new Act(Timed(loops: false)) { Trigger = "go" });
        int left = 2;
        animator.Reached += moment =>
        {
            // The name is tested first, so the count drops only at an "end". Two ends pull the
            // trigger again and the third does not, which makes three plays.
            if (moment.Name == "end" && left-- > 0)
                animator.SetTrigger("go");
        };
        animator.SetTrigger("go");
        for (int i = 0; i < 6; i++)
            animator.Advance(3);
        Assert.Equal(3, _heard.Count(name => name == "end"));
        Assert.False(animator.IsPlaying("clip"));
    }

    [Fact]
    public void Parts_baked_apart_move_like_one_body()
    {
        ModelMesh whole = Mesh(Whole);
        ModelMesh arms = Mesh(Whole[..5]);
        // The leg is bone 5 in the whole body but bone 2 here, and the merged rig gets the legs
        // first, so Fill must find the right bone for each mesh whatever its index.
        ModelMesh legs = Mesh(Whole[0], Whole[1], Whole[5] with { Parent = 1 });
        var one = new Pose(new Rig(whole));
        var merged = new Pose(new Rig(legs, arms));
        foreach (Clip clip in new[] { Clips.Attack, Clips.Death, Clips.Celebrate })
        {
            clip.Shape(one, 0.45f);
            clip.Shape(merged, 0.45f);
        }
        Matrix4x4[] expected = Matrices(one, whole);
        Assert.Equal(expected, Matrices(merged, whole));
        Assert.Equal(expected[..5], Matrices(merged, arms));
        Assert.Equal([expected[0], expected[1], expected[5]], Matrices(merged, legs));
        // Without this, poses that had not moved at all would pass the comparisons above.
        Assert.NotEqual(Matrix4x4.Identity, expected[3]);
    }

    /// <summary>
    /// An unmoved bone yields the identity, not its own place, because the matrices carry points of
    /// the mesh from rest to pose.
    /// </summary>
    [Fact]
    public void At_rest_every_mesh_stands_as_it_was_made()
    {
        ModelMesh whole = Mesh(Whole);
        foreach (Matrix4x4 matrix in Matrices(new Pose(new Rig(whole)), whole))
            Assert.Equal(Matrix4x4.Identity, matrix);
    }

    [Fact]
    public void Feet_stay_on_their_spot_while_the_body_breathes()
    {
        ModelMesh mesh = Mesh([.. Whole, new("footL", 5, new Vector3(0.2f, 0.1f, 0))]);
        Animator animator = Make();
        animator.Pose = new Pose(new Rig(mesh));
        // A point under the foot bone, which is the last in the mesh. Its distance from its
        // transformed self is the slip of the foot, watched over 600 × 0.016 = 9.6 seconds.
        var sole = new Vector3(0.2f, 0, 0);
        var matrices = new Matrix4x4[mesh.Bones.Length];
        for (int i = 0; i < 600; i++)
        {
            animator.Advance(0.016f);
            animator.Pose.Fill(mesh, matrices);
            Assert.InRange(Vector3.Distance(sole, Vector3.Transform(sole, matrices[^1])), 0, 0.012f);
        }
    }

    [Fact]
    public void A_crowd_of_poses_allocates_nothing_and_stays_finite()
    {
        ModelMesh whole = Mesh(Whole);
        var rig = new Rig(whole);
        foreach (
            BodyKind kind in new[]
            {
                Bodies.Walker,
                Bodies.Treaded,
                Bodies.Floating,
                Bodies.ManyLegged,
                Bodies.Hopping,
                Bodies.Slithering,
            }
        )
        {
            Animator animator = Make();
            animator.Kind = kind;
            animator.Pose = new Pose(rig);
            var matrices = new Matrix4x4[Whole.Length];
            void Run()
            {
                for (int i = 0; i < 100; i++)
                    Step(i);
            }
            // A first run keeps one-time work, such as compiling the methods, out of the measured
            // one.
            Run();
            Assert.Equal(0, Garbage.Of(Run));

            void Step(int i)
            {
                animator.Transform.Position += new Vector3(0.02f, 0, 0.05f);
                animator.Advance(0.016f);
                animator.Pose.Fill(whole, matrices);
                // A NaN in any cell spreads into the determinant, so one number checks the whole
                // matrix. The message is built only when throwing, which keeps the check free of
                // garbage.
                foreach (Matrix4x4 matrix in matrices)
                    if (!float.IsFinite(matrix.GetDeterminant()) || matrix.Translation.Length() > 3)
                        throw new InvalidOperationException($"A bone flew off at frame {i}.");
            }
        }
    }

    private static Matrix4x4[] Matrices(Pose pose, ModelMesh mesh)
    {
        var matrices = new Matrix4x4[mesh.Bones.Length];
        pose.Fill(mesh, matrices);
        return matrices;
    }
}

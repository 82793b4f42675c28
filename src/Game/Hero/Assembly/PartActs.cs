using Engine.Motion;
using Toolkit.LocalEvents.Reactions;

namespace Game.Hero.Assembly;

/// <summary>What worn parts do by themselves when they strike, besides all that the body does.</summary>
internal static class PartActs
{
    private static readonly Curve s_whip = Curve.Smooth((0, 0), (0.25f, -1), (0.45f, 1.3f), (0.6f, 1), (1, 0));
    private static readonly Curve s_reload = Curve.Smooth((0, 0), (0.6f, 0), (0.8f, 1.2f), (1, 1));

    private static readonly Act[] s_lashes = [Lash("lashR", -1), Lash("lashL", 1)];
    private static readonly Act[] s_launches = [Launch("launchR", "podR"), Launch("launchL", "podL")];

    /// <summary>At the height of each jump something flies from the hands.</summary>
    private static readonly Clip s_cheer = Clips.Celebrate with
    {
        Moments =
        [
            new Moment(0.42f, CharacterVFXComponent.SpawnMoment, "L_Hand"),
            new Moment(0.42f, CharacterVFXComponent.SpawnMoment, "R_Hand"),
        ],
    };

    private const string Tucked = "tucked";

    /// <summary>How small thighs get that lead nowhere.</summary>
    private const float ThighSize = 0.3f;

    // First, so that no other act covers it.
    private static readonly Act s_tuck = new(new Clip(Tucked, 0.1f, TuckThighs)) { While = Tucked };

    private const string Fighting = "fighting";

    private static readonly Act s_fight = new(new Clip(Fighting, 1, ShowFace)) { While = Fighting };

    private static readonly Curve s_kick = Curve.Smooth((0, 0.6f), (0.15f, 1), (0.5f, -0.6f), (0.75f, 0.2f), (1, 0));

    private static readonly Act s_throw = new(new Clip("throw", 0.32f, Kick)) { Trigger = "throw", Fade = 0.01f };

    private const string Aiming = "aiming";

    private static readonly Act s_aim = new(new Clip(Aiming, 1, RaiseArms)) { While = Aiming, Fade = 0.15f };

    public static IReadOnlyList<Act> All { get; } =
    [
        s_fight,
        s_tuck,
        s_throw,
        .. Bodies.Acts.Select(act => act.Clip == Clips.Celebrate ? act with { Clip = s_cheer } : act),
        s_aim,
        .. s_lashes,
        .. s_launches,
    ];

    /// <summary>From far above it is the head one knows a hero by: it grows, and what he carries about it shrinks.</summary>
    public static void SeeFromAbove(this Animator animator) => animator.SetBool(Fighting, true);

    /// <summary>Holds out what is in the hands.</summary>
    public static void RaiseHands(this Animator animator, bool areUp) => animator.SetBool(Aiming, areUp);

    /// <summary>The whole body goes into a shot: up and after it, then down on its haunches.</summary>
    public static void Throw(this Animator animator) => animator.SetTrigger(s_throw.Trigger!);

    /// <summary>Plays a tentacle's blow; even places are on the right.</summary>
    public static void LashOut(this Animator animator, int place) => animator.SetTrigger(s_lashes[place % 2].Trigger!);

    /// <summary>A rocket leaves its pod, and another one grows there.</summary>
    public static void EmptyPod(this Animator animator, int place) => animator.SetTrigger(s_launches[place % 2].Trigger!);

    /// <summary>Hides the body's own thighs where treads, burners or a tail have taken the place of its feet.</summary>
    public static void TuckLegs(this Animator animator, bool isTucked) => animator.SetBool(Tucked, isTucked);

    private static void ShowFace(Pose pose, float share)
    {
        const float Head = 1.25f;
        const float Load = 0.85f;
        pose.Scale(pose.Rig.Head, Head, Head, Head);
        pose.Scale(pose.Rig.Arms.Left, Load, Load, Load);
        pose.Scale(pose.Rig.Arms.Right, Load, Load, Load);
        pose.Scale(pose.Rig.Back, Load, Load, Load);
    }

    private static void Kick(Pose pose, float share)
    {
        float force = s_kick.At(share);
        pose.Stretch(pose.Rig.Hips, 1 + 0.15f * force);
        pose.Shift(pose.Rig.Hips, 0, 0, 0.1f * force);
        pose.Turn(pose.Rig.Torso, 9 * force);
    }

    private static void RaiseArms(Pose pose, float share)
    {
        pose.Turn(pose.Rig.Arms, -38, -12);
        pose.Turn(pose.Rig.Hands, 12);
    }

    private static void TuckThighs(Pose pose, float share)
    {
        Tuck("legL", "footL");
        Tuck("legR", "footR");

        void Tuck(string thigh, string shin)
        {
            pose.Scale(pose.Rig.Find(thigh), ThighSize, ThighSize, ThighSize);
            // What is strapped to the shins keeps its size.
            pose.Scale(pose.Rig.Find(shin), 1 / ThighSize, 1 / ThighSize, 1 / ThighSize);
        }
    }

    private static Act Lash(string name, float side) =>
        new(
            new Clip(
                name,
                0.34f,
                (pose, share) =>
                {
                    foreach (Link link in pose.Rig.Links)
                        if (link.Side == side)
                            pose.Turn(link.Bone, 11 * s_whip.At(share - link.Depth * 0.02f));
                }
            )
        )
        {
            Trigger = name,
            Fade = 0.03f,
        };

    private static Act Launch(string name, string pod) =>
        new(
            new Clip(
                name,
                0.9f,
                (pose, share) =>
                {
                    float size = MathF.Max(s_reload.At(share), 0.01f);
                    pose.Scale(pose.Rig.Find(pod), size, size, size);
                }
            )
        )
        {
            Trigger = name,
            Fade = 0.01f,
        };
}

using Engine.Motion;

namespace Game.Hero.Assembly;

/// <summary>What worn parts do by themselves when they strike, besides all that the body does.</summary>
internal static class PartActs
{
    private static readonly Curve s_whip = Curve.Smooth((0, 0), (0.25f, -1), (0.45f, 1.3f), (0.6f, 1), (1, 0));
    private static readonly Curve s_reload = Curve.Smooth((0, 0), (0.6f, 0), (0.8f, 1.2f), (1, 1));

    private static readonly Act[] s_lashes = [Lash("lashR", -1), Lash("lashL", 1)];
    private static readonly Act[] s_launches = [Launch("launchR", "podR"), Launch("launchL", "podL")];

    public static IReadOnlyList<Act> All { get; } = [.. Bodies.Acts, .. s_lashes, .. s_launches];

    /// <summary>Plays a tentacle's blow; even places are on the right.</summary>
    public static void LashOut(this Animator animator, int place) => animator.SetTrigger(s_lashes[place % 2].Trigger!);

    /// <summary>A rocket leaves its pod, and another one grows there.</summary>
    public static void EmptyPod(this Animator animator, int place) => animator.SetTrigger(s_launches[place % 2].Trigger!);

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

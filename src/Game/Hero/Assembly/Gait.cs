using Engine.Motion;

namespace Game.Hero.Assembly;

/// <summary>How a body gets about, which its legs decide.</summary>
public enum Gait
{
    Walk,
    Roll,
    Hover,
    Scuttle,
    Slither,
}

public static class GaitBodies
{
    // By the numbers of the gaits.
    private static readonly BodyKind[] s_bodies =
    [
        .. new[] { Bodies.Walker, Bodies.Treaded, Bodies.Floating, Bodies.ManyLegged, Bodies.Slithering }.Select(body =>
            body with
            {
                Acts = PartActs.All,
            }
        ),
    ];

    /// <summary>Lets a body get about like that from now on.</summary>
    public static void Take(this Animator animator, Gait gait)
    {
        BodyKind kind = gait.ToBody();
        if (animator.Kind != kind)
            animator.Kind = kind;
        animator.TuckLegs(gait != Gait.Walk);
    }

    public static BodyKind ToBody(this Gait gait) => s_bodies[(int)gait];
}

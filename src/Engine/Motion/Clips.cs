/*
 * Turns the share of a clip that has passed into joint offsets, one formula per clip. Each formula
 * takes the pose's rig, reads curves or sines at that share and adds turns, shifts and stretches
 * to the joints. Several read the same curve a second time, slightly behind, so that heads, arms
 * and hands trail the trunk. The formulas remember nothing between calls. Death ends in a pose of
 * its own, while the offsets of attack, hit and landing die away towards the end.
 */
namespace Engine.Motion;

/// <summary>Motions that any body can play: formulas on named joints, where a missing one is skipped.</summary>
public static class Clips
{
    // Below 0 is winding up, above 0 the blow.
    private static readonly Curve Blow = Curve.Smooth((0, 0), (0.3f, -1), (0.36f, -1), (0.46f, 1.25f), (0.6f, 1), (1, 0));

    /// <summary>
    /// How far the body has fallen: 0 is upright, 1 is lying. FallOver turns the root by -88
    /// degrees times this, so -0.14 first tips it 12 degrees the other way, 1.04 goes past the
    /// final angle and 0.9 is the rebound. The last two keys are equal, which keeps the body still
    /// from 0.74 on.
    /// </summary>
    private static readonly Curve Tumble = Curve.Smooth(
        (0, 0),
        (0.12f, -0.14f),
        (0.5f, 1.04f),
        (0.62f, 0.9f),
        (0.74f, 1),
        (1, 1)
    );
    /// <summary>
    /// Timed against Tumble: the hop is back at 0 at 0.5, just as the fall peaks, and the small
    /// bounce at 0.6 goes with the rebound near 0.62. Move the keys of both together.
    /// </summary>
    private static readonly Curve TumbleHeight = Curve.Smooth(
        (0, 0),
        (0.12f, -0.05f),
        (0.3f, 0.5f),
        (0.5f, 0),
        (0.6f, 0.09f),
        (0.7f, 0)
    );
    /// <summary>
    /// Added to 1 as a stretch, so -0.22 is the crouch before the hop and -0.18 the squash just
    /// after the body comes down at 0.5.
    /// </summary>
    private static readonly Curve TumbleStretch = Curve.Smooth(
        (0, 0),
        (0.12f, -0.22f),
        (0.24f, 0.18f),
        (0.46f, 0),
        (0.53f, -0.18f),
        (0.66f, 0.06f),
        (0.8f, 0)
    );

    /// <summary>
    /// The slopes are spelled out because Smooth would level both ends and let the body ease off
    /// the ground. With 5 and -5 it leaves and lands at speed. Before 0.24 and after 0.68 the curve
    /// holds 0, which leaves time to crouch and to recover.
    /// </summary>
    private static readonly Curve LeapHeight = new(
        new CurveKey(0.24f, 0, 0, 5),
        new CurveKey(0.46f, 0.55f, 0, 0),
        new CurveKey(0.68f, 0, -5, 0)
    );
    /// <summary>
    /// The deep squashes at 0.16 and 0.74 lie just outside the time in the air, and both ends are 0
    /// so that the loop closes.
    /// </summary>
    private static readonly Curve LeapStretch = Curve.Smooth(
        (0, 0),
        (0.16f, -0.28f),
        (0.28f, 0.25f),
        (0.46f, 0),
        (0.64f, 0.16f),
        (0.74f, -0.3f),
        (0.88f, 0.08f),
        (1, 0)
    );

    /// <summary>
    /// Begins at 0.2 rather than 0: the body arrives drawn out, is flattest at 0.18 and then swings
    /// back and forth by less each time.
    /// </summary>
    private static readonly Curve LandStretch = Curve.Smooth((0, 0.2f), (0.18f, -0.42f), (0.45f, 0.18f), (0.68f, -0.07f), (1, 0));

    /// <summary>Winds up, strikes with the right hand, settles.</summary>
    public static Clip Attack { get; } = new("attack", 0.55f, Strike);

    /// <summary>Thrown back by a blow and shaken.</summary>
    public static Clip Hit { get; } = new("hit", 0.4f, Recoil);

    /// <summary>Hops, tips over backwards, bounces and lies.</summary>
    public static Clip Death { get; } = new("death", 1.1f, FallOver);

    /// <summary>Star jumps, for as long as there is something to cheer.</summary>
    public static Clip Celebrate { get; } = new("celebrate", 0.95f, Cheer) { Loops = true };

    /// <summary>In the air, not on purpose.</summary>
    public static Clip Fall { get; } = new("fall", 0.5f, Flail) { Loops = true };

    /// <summary>Flat as a pancake, then round again.</summary>
    public static Clip Land { get; } = new("land", 0.55f, Splat);

    private static void Strike(Pose pose, float share)
    {
        Rig rig = pose.Rig;
        // One signed number, split below into blow and wind-up, of which at least one is 0. The
        // formulas can then weigh the two separately; blow reaches 1.25, wind-up 1.
        float force = Blow.At(share);
        // Runs 0.05 of the clip behind, about 0.03 seconds. At first that time is below 0, where
        // the curve holds its first value, 0.
        float late = Blow.At(share - 0.05f);
        (float blow, float windUp) = (MathF.Max(force, 0), MathF.Max(-force, 0));
        (float lateBlow, float lateWindUp) = (MathF.Max(late, 0), MathF.Max(-late, 0));
        // Up on the toes and back, then the whole weight goes into the blow.
        pose.Shift(rig.Hips, 0, 0.05f * windUp - 0.09f * blow, 0.3f * blow - 0.14f * windUp);
        pose.Stretch(rig.Hips, 1 + 0.14f * windUp - 0.1f * blow);
        pose.Turn(rig.Torso, 12 * blow - 16 * windUp, 14 * blow - 34 * windUp);
        pose.Turn(rig.Head, 10 * lateWindUp - 12 * lateBlow, 26 * windUp - 14 * blow, 8 * late);
        pose.Turn(rig.Jaw, 22 * blow);
        pose.Scale(rig.Eyes, 1 + 0.08f * blow, 1 - 0.35f * windUp + 0.14f * blow, 1);
        pose.Turn(rig.Arms.Right, 20 * windUp - 12 * blow, 60 * blow - 25 * windUp, -78 * windUp - 58 * blow);
        pose.Turn(rig.Fores.Right, 0, 22 * lateBlow, -38 * lateWindUp);
        pose.Turn(rig.Hands.Right, 0, 0, 30 * lateBlow - 30 * lateWindUp);
        // At the height of the blow this is 1 + 0.4 * 1.25 = 1.5 times the hand's size.
        float grown = 1 + 0.4f * blow + 0.1f * windUp;
        pose.Scale(rig.Hands.Right, grown, grown, grown);
        pose.Turn(rig.Arms.Left, 40 * lateBlow, 0, 30 * lateWindUp + 12 * lateBlow);
        // Bodies without legs are done here. Whatever they should do too belongs above, since the
        // steps below index the first pair.
        if (rig.Legs.Length == 0)
            return;
        pose.Turn(rig.Legs[0].Right, -48 * blow - 20 * windUp);
        pose.Turn(rig.Legs[0].Left, 34 * blow - 6 * windUp);
    }

    private static void Recoil(Pose pose, float share)
    {
        Rig rig = pose.Rig;
        // Squared, so that the motion dies down early: at half time a quarter is left, and at the
        // end nothing.
        float fade = (1 - share) * (1 - share);
        // Rises during the first ninth of the clip while the fade already pulls it down, so it
        // tops out at 8/9 squared, about 0.79. The eyes then keep about 0.4 of their height.
        float shock = MathF.Min(share * 9, 1) * fade;
        float wobble = MathF.Sin(share * MathF.Tau * 2.5f) * fade;
        pose.Stretch(rig.Root, 1 - 0.2f * shock + 0.08f * wobble);
        pose.Shift(rig.Hips, 0, 0, -0.14f * shock);
        pose.Turn(rig.Torso, -20 * shock, 0, 9 * wobble);
        pose.Turn(rig.Head, 24 * shock - 12 * wobble, 10 * wobble, -12 * wobble);
        pose.Turn(rig.Jaw, 18 * shock);
        pose.Scale(rig.Eyes, 1 + 0.1f * shock, 1 - 0.75f * shock, 1);
        pose.Turn(rig.Arms, -20 * shock, -30 * shock, 42 * shock);
        pose.Turn(rig.Hands, 0, 0, 30 * wobble);
    }

    private static void FallOver(Pose pose, float share)
    {
        Rig rig = pose.Rig;
        float tip = Tumble.At(share);
        float late = Tumble.At(share - 0.07f);
        // The sine swings four times over the clip, but the factor lets it through between 0.1 and
        // 0.6 and is largest at 0.35.
        float kick = MathF.Sin(share * MathF.Tau * 4) * Math.Clamp(1 - MathF.Abs(share - 0.35f) * 4, 0, 1);
        // One last twitch of the foot when all seems over.
        float twitch = MathF.Sin(Math.Clamp((share - 0.84f) / 0.12f, 0, 1) * MathF.PI);
        pose.Turn(rig.Root, -88 * tip);
        // The root rises by 0.24 as the body tips over. Max keeps the wind-up, where tip is
        // negative, from lowering it.
        pose.Shift(rig.Root, 0, 0.24f * MathF.Max(tip, 0) + TumbleHeight.At(share), 0.5f * tip);
        pose.Stretch(rig.Hips, 1 + TumbleStretch.At(share));
        // The difference of tip and late is how far the head lags. It is 0 again once both have
        // settled at 1.
        pose.Turn(rig.Head, 14 * late - 20 * (tip - late), 20 * late, 8 * late);
        pose.Turn(rig.Jaw, 20 * late);
        // Tumble runs from -0.14 to 1.04, hence the clamp: the eyes don't grow in the wind-up and
        // don't shrink below 0.18.
        pose.Scale(rig.Eyes, 1, 1 - 0.82f * Math.Clamp(late, 0, 1), 1);
        pose.Turn(rig.Arms, 30 * kick, 0, 62 * late);
        pose.Turn(rig.Hands, 0, 0, 25 * late);
        // Tails fold up behind the back, or they would stick in the floor.
        foreach (Link link in rig.Links)
            pose.Turn(link.Bone, (link.Depth == 0 ? 34 : 4) * late);
        foreach (Pair legs in rig.Legs)
        {
            pose.Turn(legs, -26 * late, 0, 16 * late);
            // The twitch is half a sine between 0.84 and 0.96 and 0 outside, so it leaves the
            // final pose alone.
            pose.Turn(legs.Left, 40 * kick - 22 * twitch);
            pose.Turn(legs.Right, -40 * kick);
        }
    }

    private static void Cheer(Pose pose, float share)
    {
        Rig rig = pose.Rig;
        float height = LeapHeight.At(share);
        // 0 on the ground, 1 at the top of the leap. The 0.55 is the peak of LeapHeight and has to
        // change with it.
        float open = height / 0.55f;
        float stretch = LeapStretch.At(share);
        pose.Shift(rig.Root, 0, height, 0);
        pose.Stretch(rig.Root, 1 + stretch);
        pose.Turn(rig.Torso, -8 * open + 14 * MathF.Max(0, -stretch));
        pose.Turn(rig.Head, -14 * open, 0, 10 * MathF.Sin(share * MathF.Tau));
        pose.Turn(rig.Jaw, 24 * open);
        float swing = LeapStretch.At(share - 0.05f);
        pose.Turn(rig.Arms, 0, 0, 25 + 62 * open + 40 * swing);
        pose.Turn(rig.Fores, 0, 0, 18 * open);
        // Three whole swings, as the head makes one: with a fraction the hands would jump where
        // the loop starts over.
        pose.Turn(rig.Hands, 0, 0, 26 * MathF.Sin(share * MathF.Tau * 3));
        foreach (Pair legs in rig.Legs)
            pose.Turn(legs, 0, 0, 34 * open);
    }

    private static void Flail(Pose pose, float share)
    {
        Rig rig = pose.Rig;
        float turn = MathF.Sin(share * MathF.Tau);
        // A fifth of a round behind turn. Both make one whole swing per round, which keeps the
        // loop without a seam.
        float late = MathF.Sin((share - 0.2f) * MathF.Tau);
        pose.Stretch(rig.Root, 1.12f);
        pose.Turn(rig.Torso, 8, 0, 5 * turn);
        pose.Turn(rig.Head, 14, 0, -8 * turn);
        pose.Turn(rig.Jaw, 20);
        pose.Scale(rig.Eyes, 1.05f, 1.12f, 1);
        pose.Turn(rig.Arms, 28 * turn, 0, 72 + 12 * late);
        pose.Turn(rig.Hands, 0, 0, 32 * late);
        foreach (Pair legs in rig.Legs)
        {
            pose.Turn(legs.Left, 34 * turn, 0, 12);
            pose.Turn(legs.Right, -34 * turn, 0, -12);
        }
    }

    private static void Splat(Pose pose, float share)
    {
        Rig rig = pose.Rig;
        float squash = LandStretch.At(share);
        float late = LandStretch.At(share - 0.08f);
        pose.Stretch(rig.Root, 1 + squash);
        // Min picks the squashed half of the curve: at -0.42 the torso turns by 12.6 degrees,
        // while a stretched body leaves it alone.
        pose.Turn(rig.Torso, -30 * MathF.Min(squash, 0));
        pose.Turn(rig.Head, 26 * late);
        pose.Scale(rig.Eyes, 1, 1 + 1.4f * MathF.Min(squash, 0), 1);
        // The second term favours one direction: a late of 0.2 gives 18 + 2 = 20 degrees, -0.42
        // gives -37.8 + 4.2 = -33.6.
        pose.Turn(rig.Arms, 0, 0, 90 * late + 10 * MathF.Abs(late));
        pose.Turn(rig.Hands, 0, 0, 50 * (late - squash));
        foreach (Pair legs in rig.Legs)
            pose.Turn(legs, 0, 0, -40 * MathF.Min(squash, 0));
    }
}

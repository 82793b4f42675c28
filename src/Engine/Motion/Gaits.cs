/*
 * Poses a body from its stride: each way of getting about adds sines of the step or of the time to
 * the joints. The gaits share a pattern: they lay Rest underneath, add their own motion, scaled by
 * a capped effort, and call Lean for speed and turns. Walk hands its limbs to Leg and Arm. Blink
 * and Sway stand apart, as no gait calls them. Nothing is kept between calls; what goes on from
 * frame to frame comes in with the stride's phase and time.
 */
using System.Numerics;

namespace Engine.Motion;

/// <summary>
/// Ways to get about. Each also holds the body at rest, and the effort leads from one to the other without a seam.
/// </summary>
public static class Gaits
{
    /// <summary>Two feet: bouncy steps, arms that swing late, a lean into speed and turns.</summary>
    public static void Walk(Pose pose, Stride stride)
    {
        Rig rig = pose.Rig;
        float effort = stride.Effort;
        // Rest is gone at an effort of 2/3, and vigour is full at 0.625, so the two cross over at
        // nearly the same pace.
        Rest(pose, stride, 1 - MathF.Min(effort * 1.5f, 1));
        float step = stride.Phase;
        float vigour = MathF.Min(effort * 1.6f, 1);
        // The hips sway once in a cycle but bounce twice, once for each foot, because of Abs.
        // Taking off 0.035 sinks them a little between bounces: at full vigour they move between
        // -0.035 and 0.075.
        pose.Shift(rig.Hips, 0.035f * vigour * Wave(step), vigour * (0.11f * MathF.Abs(Wave(step + 0.06f)) - 0.035f), 0);
        pose.Stretch(rig.Hips, 1 + 0.085f * vigour * Wave(2 * step - 0.1f));
        pose.Turn(rig.Hips, 0, -7 * vigour * Wave(step), 5 * vigour * Wave(step));
        Lean(pose, stride, 22);
        // Turns against the hips, which get -7 on the same wave, so that shoulders and hips twist
        // opposite ways.
        pose.Turn(rig.Torso, 0, 15 * vigour * Wave(step), -4 * vigour * Wave(step));
        pose.Turn(
            rig.Head,
            vigour * 6 * Wave(2 * step + 0.2f) - 8 * effort,
            -9 * vigour * Wave(step),
            7 * vigour * Wave(step - 0.08f)
        );
        pose.Turn(rig.Jaw, 7 * vigour * (1 + Wave(2 * step + 0.1f)));
        if (rig.Legs.Length > 0)
        {
            // A body may have legs without feet; Leg then gets Rig.None for the foot. The right
            // leg runs half a cycle after the left.
            Leg(pose, stride, rig.Legs[0].Left, rig.Feet.Length > 0 ? rig.Feet[0].Left : Rig.None, 0);
            Leg(pose, stride, rig.Legs[0].Right, rig.Feet.Length > 0 ? rig.Feet[0].Right : Rig.None, 0.5f);
        }
        // Arm and leg of one side get the same phase but turn with opposite signs when walking
        // forward, so each arm swings against its leg.
        Arm(pose, step, vigour, rig.Arms.Left, rig.Fores.Left, rig.Hands.Left, 1);
        Arm(pose, step + 0.5f, vigour, rig.Arms.Right, rig.Fores.Right, rig.Hands.Right, -1);
    }

    /// <summary>Chains or wheels: the body shakes with the engine and nods on every start and stop.</summary>
    public static void Treads(Pose pose, Stride stride)
    {
        Rig rig = pose.Rig;
        Rest(pose, stride, 1 - 0.6f * MathF.Min(stride.Effort, 1));
        // Never 0 at rest, and the waves below run on time instead of phase: the engine keeps
        // shaking while the body stands still.
        float engine = 0.25f + stride.Effort;
        pose.Shift(rig.Hips, 0, 0.018f * engine * Wave(stride.Time * 9), 0);
        pose.Turn(rig.Hips, 0, 0, 2.6f * engine * Wave(stride.Time * 6.3f));
        Lean(pose, stride, 3);
        // Torso and head take this with opposite signs: at the limit of 12 the torso turns by
        // -19.2 degrees and the head by 12.
        float nod = Math.Clamp(stride.Push.Z, -12, 12);
        pose.Turn(rig.Torso, -1.6f * nod, 0, 3.5f * engine * Wave(stride.Time * 4.7f));
        pose.Turn(rig.Head, nod + 4 * engine * Wave(stride.Time * 8.4f), 0, 6 * engine * Wave(stride.Time * 4.7f - 0.15f));
        pose.Turn(rig.Arms, -12 * stride.Effort, 0, 9 * engine * Wave(stride.Time * 4.7f - 0.2f) - 8);
    }

    /// <summary>Wings, jets or ghosts: bobs in the air, dives into speed, limbs trail behind.</summary>
    public static void Hover(Pose pose, Stride stride)
    {
        Rig rig = pose.Rig;
        float time = stride.Time * 0.7f;
        float trail = MathF.Min(stride.Effort, 1.2f);
        // A fixed half, whatever the effort, since the body goes on bobbing in the air under way.
        Rest(pose, stride, 0.5f);
        // Floats at 0.26, give or take 0.08, so between 0.18 and 0.34 at full weight. The sideways
        // drift takes twice as long as the bob.
        pose.Shift(rig.Root, 0.04f * Wave(time * 0.5f), 0.26f + 0.08f * Wave(time), 0);
        pose.Stretch(rig.Hips, 1 + 0.04f * Wave(time + 0.2f));
        Lean(pose, stride, 24);
        // Turns back against the lean, so that the head doesn't dip along with the whole dive.
        pose.Turn(rig.Head, -16 * trail + 3 * Wave(time - 0.15f));
        foreach (Pair legs in rig.Legs)
            pose.Turn(legs, 14 + 38 * trail + 9 * Wave(time - 0.2f), 0, 5 + 5 * Wave(time - 0.3f));
        foreach (Pair feet in rig.Feet)
            pose.Turn(feet, 18 + 14 * Wave(time - 0.35f));
        pose.Turn(rig.Arms, 18 * trail, 0, 8 * Wave(time - 0.1f) - 6);
        pose.Turn(rig.Hands, 10 * trail, 0, 14 * Wave(time - 0.28f));
        // Time keeps the wings beating at rest, 2.2 times a second; the phase makes them faster
        // under way.
        float beat = stride.Time * 2.2f + stride.Phase;
        pose.Turn(rig.Wings, 10 * Wave(beat - 0.2f), 14 * trail, 34 * Wave(beat) + 6);
        pose.Shift(rig.Hips, 0, -0.05f * Wave(beat - 0.1f), 0);
    }

    /// <summary>Four legs and more: neighbours step in turn, the body scuttles low and twitches.</summary>
    public static void Scuttle(Pose pose, Stride stride)
    {
        Rig rig = pose.Rig;
        float vigour = MathF.Min(stride.Effort * 1.6f, 1);
        Rest(pose, stride, 1 - 0.7f * vigour);
        float step = stride.Phase * 1.5f;
        pose.Shift(rig.Hips, 0.03f * vigour * Wave(step), 0.03f * vigour * Wave(2 * step), 0);
        pose.Turn(rig.Hips, 3 * vigour * Wave(2 * step + 0.2f), 6 * vigour * Wave(step), 5 * vigour * Wave(step + 0.25f));
        Lean(pose, stride, 6);
        for (int i = 0; i < rig.Legs.Length; i++)
        {
            // Neighbours are half a cycle apart, and 0.04 more per pair keeps them from moving in
            // lockstep: the left legs start at 0, 0.54, 0.08, 0.58, and the right ones half a
            // cycle later.
            float turn = i % 2 * 0.5f + i * 0.04f;
            Swing(rig.Legs[i].Left, i < rig.Feet.Length ? rig.Feet[i].Left : Rig.None, turn, 1);
            Swing(rig.Legs[i].Right, i < rig.Feet.Length ? rig.Feet[i].Right : Rig.None, turn + 0.5f, -1);
        }

        void Swing(int leg, int foot, float turn, float side)
        {
            // A quarter turn ahead of the swing, so the leg is up while it swings one way and down
            // while it swings back.
            float lift = MathF.Max(0, Wave(step + turn + 0.25f));
            // At rest one leg after the other taps the ground, impatiently.
            float tap = (1 - vigour) * MathF.Max(0, Wave(stride.Time * 0.45f + turn * 1.7f) - 0.8f) * 5;
            // The tap shows for about a fifth of its cycle, while its wave is above 0.8, and peaks
            // at (1 - 0.8) * 5 = 1. It fades out as vigour nears 1.
            pose.Turn(leg, 0, -side * 26 * vigour * Wave(step + turn), side * (30 * vigour * lift + 12 * tap));
            // Turns the foot against the lift of its leg, so that it tilts less than the leg does.
            pose.Turn(foot, 0, 0, -side * (22 * vigour * lift + 8 * tap));
        }
    }

    /// <summary>One leap after the other: crouch, shoot up, land flat as a pancake.</summary>
    public static void Hop(Pose pose, Stride stride)
    {
        Rig rig = pose.Rig;
        float vigour = MathF.Min(stride.Effort * 1.8f, 1);
        Rest(pose, stride, 1 - vigour);
        float at = stride.Phase - MathF.Floor(stride.Phase);
        // Share of the flight: 0 until 0.22 of the hop, 1 from 0.84 on. The height below is a
        // parabola over it, highest in the middle with 1.5 * 0.25 = 0.375, and 0 while the body
        // crouches or lands.
        float air = Math.Clamp((at - 0.22f) / 0.62f, 0, 1);
        pose.Shift(rig.Root, 0, vigour * 1.5f * air * (1 - air), 0);
        pose.Stretch(rig.Root, 1 + vigour * HopStretch.At(at));
        pose.Turn(rig.Hips, vigour * 14 * (0.5f - air));
        Lean(pose, stride, 5);
        float fling = air > 0 && air < 1 ? MathF.Sin(air * MathF.PI) : 0;
        pose.Turn(rig.Head, vigour * 12 * HopStretch.At(at - 0.06f));
        pose.Turn(rig.Arms, 0, 0, vigour * (50 * fling - 10));
        pose.Turn(rig.Hands, 0, 0, vigour * 25 * MathF.Sin(air * MathF.Tau));
        foreach (Pair legs in rig.Legs)
            pose.Turn(legs, vigour * 35 * MathF.Sin(air * MathF.Tau), 0, vigour * 12 * fling);
    }

    /// <summary>No legs at all: bends from side to side and glides on its belly.</summary>
    public static void Slither(Pose pose, Stride stride)
    {
        Rig rig = pose.Rig;
        float vigour = MathF.Min(stride.Effort * 1.5f, 1);
        Rest(pose, stride, 1 - 0.5f * vigour);
        float step = stride.Phase;
        float width = 0.3f + vigour;
        pose.Shift(rig.Hips, 0.07f * vigour * Wave(step), 0, 0);
        pose.Turn(rig.Hips, 0, 16 * vigour * Wave(step + 0.25f), 5 * width * Wave(step));
        Lean(pose, stride, 10);
        pose.Turn(rig.Torso, 0, -14 * vigour * Wave(step + 0.1f), -8 * vigour * Wave(step - 0.1f));
        pose.Turn(rig.Head, 0, -6 * vigour * Wave(step), 8 * vigour * Wave(step - 0.22f));
        pose.Turn(rig.Arms, 10 * vigour, 0, -8 * vigour);
        // Each link runs 0.13 of a cycle behind the one before, so one full bend spans between
        // seven and eight links.
        foreach (Link link in rig.Links)
            pose.Turn(link.Bone, 0, 14 * vigour * Wave(step - link.Depth * 0.13f));
    }

    /// <summary>Every three seconds or so, at times twice in a row.</summary>
    public static void Blink(Pose pose, float time)
    {
        const float pause = 3.1f;
        // Counts the pauses so far; at is then the time within the current one, and its first 0.16
        // seconds are a blink.
        int turn = (int)(time / pause);
        float at = time - turn * pause;
        // Some turns get a second blink from 0.24 to 0.4 seconds, by moving the clock back. Just
        // after 0.2 this makes the time negative, which the check for 0 below leaves out.
        if (at > 0.2f && Shake.Noise(turn, 7) < 0.3f)
            at -= 0.24f;
        if (at is >= 0 and < 0.16f)
            pose.Scale(pose.Rig.Eyes, 1.06f, 1 - 0.9f * MathF.Sin(at / 0.16f * MathF.PI), 1);
    }

    /// <summary>
    /// Tails and tentacles: a wave runs out along them, and they lag behind whatever the body does. Wings stir.
    /// </summary>
    public static void Sway(Pose pose, Stride stride)
    {
        float flutter = MathF.Min(stride.Effort, 1);
        pose.Turn(
            pose.Rig.Wings,
            0,
            6 * Wave(stride.Time * 0.6f) + 12 * flutter,
            4 * Wave(stride.Time * 0.6f - 0.1f) + 12 * flutter * Wave(2 * stride.Phase)
        );
        foreach (Link link in pose.Rig.Links)
        {
            // The lag grows by 0.12 of a cycle with each link, which is what makes the wave travel
            // outwards.
            float time = stride.Time * 0.75f - link.Depth * 0.12f;
            Vector3 drag = stride.DragAt(link.Depth);
            // The limits keep a sudden move from folding the chain up: each link adds 9 degrees at
            // most here and 10 aside.
            float ahead = Math.Clamp(drag.Z * 2.2f, -9, 9);
            float aside = Math.Clamp(drag.X * 3, -10, 10);
            pose.Turn(link.Bone, 5 * Wave(time * 0.8f) + ahead, -aside, link.Side * 7 * Wave(time) + aside * 0.5f);
        }
    }

    /// <summary>Breathing, shifting the weight, a glance about now and then.</summary>
    private static void Rest(Pose pose, Stride stride, float share)
    {
        if (share <= 0)
            return;
        Rig rig = pose.Rig;
        float weight = pose.Weight;
        // Scales all that follows, Plant included, and is put back at the end, or the gait's own
        // motion would be weakened too. Multiplying respects a weight already set: 0.5 with a
        // share of 0.4 gives 0.2.
        pose.Weight = weight * share;
        float breath = stride.Time * 0.6f;
        float sway = stride.Time * 0.23f;
        pose.Shift(rig.Hips, 0.025f * Wave(sway), 0.008f * Wave(breath) - 0.008f, 0);
        pose.Turn(rig.Hips, 0, 0, -2 * Wave(sway));
        // The lift is the exact opposite of the hips' rise and fall above, so both must change
        // together.
        Plant(pose, 0.008f - 0.008f * Wave(breath), Wave(sway));
        pose.Stretch(rig.Torso, 1 + 0.04f * Wave(breath));
        pose.Turn(rig.Torso, 0, 2 * Wave(sway - 0.1f), 3.5f * Wave(sway - 0.04f));
        // The remainder repeats the glance every 9.3 seconds. The curve starts and ends at 0, so
        // the head doesn't jump there.
        float glance = GlanceAside.At(stride.Time % GlanceAside.LastTime);
        pose.Turn(rig.Head, 2.5f * Wave(breath - 0.15f), 16 * glance, 4 * Wave(sway - 0.15f) + 6 * glance);
        pose.Turn(rig.Arms, 3 * Wave(breath - 0.1f), 0, 6 * Wave(breath - 0.2f) - 4);
        pose.Turn(rig.Fores, 4 * Wave(breath - 0.3f), 0, 3 * Wave(breath - 0.3f));
        pose.Turn(rig.Hands, 7 * Wave(breath - 0.38f), 0, 5 * Wave(breath - 0.4f));
        pose.Weight = weight;
    }

    /// <summary>Keeps the feet where they are while the hips move above them.</summary>
    private static void Plant(Pose pose, float lift, float sway)
    {
        foreach (Pair legs in pose.Rig.Legs)
        {
            pose.Shift(legs.Left, 0, lift, 0);
            pose.Shift(legs.Right, 0, lift, 0);
            pose.Turn(legs.Left, 0, 0, -1.6f * sway);
            pose.Turn(legs.Right, 0, 0, -1.6f * sway);
        }
        foreach (Pair feet in pose.Rig.Feet)
        {
            // Cancels the turns above it: -2 from the hips in Rest and -1.6 from the leg make 3.6
            // here, which keeps the sole level. Change one and the others have to follow.
            pose.Turn(feet.Left, 0, 0, 3.6f * sway);
            pose.Turn(feet.Right, 0, 0, 3.6f * sway);
        }
    }

    private static readonly Curve GlanceAside = Curve.Smooth(
        (0, 0),
        (3.2f, 0),
        (3.45f, 1),
        (4.5f, 1),
        (4.8f, -0.8f),
        (5.6f, -0.8f),
        (6, 0),
        (9.3f, 0)
    );

    /// <summary>
    /// First and last key are equal and level, so one hop runs into the next. The stretch at 0.26
    /// follows the take-off at 0.22, and the deepest squash at 0.9 the landing at 0.84.
    /// </summary>
    private static readonly Curve HopStretch = Curve.Smooth(
        (0, -0.26f),
        (0.1f, -0.3f),
        (0.26f, 0.3f),
        (0.5f, 0),
        (0.8f, 0.16f),
        (0.9f, -0.32f),
        (1, -0.26f)
    );

    private static void Lean(Pose pose, Stride stride, float degrees)
    {
        // Effort counts up to 1.2, so Walk's 22 degrees become 26.4 at most. Hips take 0.4 of it
        // and the torso 0.6; Heading splits it into forward and sideways.
        float force = MathF.Min(stride.Effort, 1.2f) * degrees;
        float nod = Math.Clamp(stride.Push.Z, -10, 10) * 0.7f;
        // Turning adds up to 12 degrees of tilt, reached at 300, half in the hips and half in the
        // torso.
        float bank = Math.Clamp(stride.Turning * 0.04f, -12, 12);
        pose.Turn(pose.Rig.Hips, force * 0.4f * stride.Heading.Y, 0, -force * 0.4f * stride.Heading.X + bank * 0.5f);
        pose.Turn(pose.Rig.Torso, force * 0.6f * stride.Heading.Y + nod, 0, -force * 0.6f * stride.Heading.X + bank * 0.5f);
    }

    private static void Leg(Pose pose, Stride stride, int leg, int foot, float turn)
    {
        float step = stride.Phase + turn;
        float vigour = MathF.Min(stride.Effort * 1.6f, 1);
        // Up to 34 + 16 = 50 degrees each way. Heading directs it below: going backwards flips the
        // sign, and going sideways swings the leg aside at 0.7 of the size.
        float swing = vigour * (34 + 16 * MathF.Min(stride.Effort, 1)) * Wave(step);
        pose.Turn(leg, -swing * stride.Heading.Y, 0, 0.7f * swing * stride.Heading.X);
        // Cut off at 0 so that the foot leaves the ground in one half of the cycle and stays down
        // in the other.
        float lift = vigour * MathF.Max(0, Wave(step + 0.25f));
        pose.Shift(foot, 0, 0.09f * lift, 0);
        pose.Turn(foot, vigour * 26 * Wave(step - 0.2f));
    }

    private static void Arm(Pose pose, float step, float vigour, int arm, int fore, int hand, float side)
    {
        // The delays grow along the arm, from 0.04 through 0.14 to 0.26 of a cycle, so the swing
        // runs out like a whip. Side mirrors the outward turns for the right arm.
        pose.Turn(arm, vigour * 46 * Wave(step - 0.04f), 0, side * vigour * (-24 + 9 * Wave(2 * step)));
        // Stays bent: at full vigour it goes from -54 to -14 degrees and does not reach 0.
        pose.Turn(fore, vigour * (-34 + 20 * Wave(step - 0.14f)));
        pose.Turn(hand, vigour * 24 * Wave(step - 0.26f), 0, side * vigour * 10 * Wave(2 * step - 0.2f));
    }

    /// <summary>
    /// Takes whole turns, not radians: 0.25 gives 1, 0.5 gives 0, and adding 1 changes nothing.
    /// </summary>
    private static float Wave(float turns) => MathF.Sin(turns * MathF.Tau);
}

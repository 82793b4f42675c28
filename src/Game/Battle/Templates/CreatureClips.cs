/*
 * Ties battle data to the motion of creature bodies: one binder of clip names and animator
 * parameters, and the step from a file's gait to a BodyKind. ViewBuilder.AddBody puts both on each
 * view that has a body.
 */
using Engine.Motion;
using Game.Battle.Views;

namespace Game.Battle.Templates;

/// <summary>What every creature can play, and the names by which battle data asks for it.</summary>
public static class CreatureClips
{
    /// <summary>
    /// One object serves all bodies, so a change to it reaches every creature.
    /// </summary>
    public static readonly SurvACBinder Binder = new(
        "Creatures",
        new SkillClipData("attack", AnimatorParameter.Trigger, "attack", "attack"),
        new SkillClipData("attackSpeed", AnimatorParameter.Float, "attackSpeed", "attack", 0.46f),
        new SkillClipData("hit", AnimatorParameter.Trigger, "hit", "hit"),
        new SkillClipData("land", AnimatorParameter.Trigger, "land", "land"),
        new SkillClipData("fall", AnimatorParameter.Bool, "fall", "fall"),
        new SkillClipData("death", AnimatorParameter.Bool, "death", "death"),
        new SkillClipData("celebrate", AnimatorParameter.Bool, "celebrate", "celebrate"),
        new SkillClipData("run", AnimatorParameter.Bool, "run"),
        new SkillClipData("moveSpeed", AnimatorParameter.Float, "moveSpeed")
    );

    /// <summary>
    /// Walker has no case of its own: it falls to the last arm, as would a gait added to the enum
    /// without a case here.
    /// </summary>
    public static BodyKind KindOf(BodyGait gait) =>
        gait switch
        {
            BodyGait.Treaded => Bodies.Treaded,
            BodyGait.Floating => Bodies.Floating,
            BodyGait.ManyLegged => Bodies.ManyLegged,
            BodyGait.Hopping => Bodies.Hopping,
            BodyGait.Slithering => Bodies.Slithering,
            _ => Bodies.Walker,
        };
}

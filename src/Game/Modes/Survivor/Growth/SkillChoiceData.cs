using Game.Kinds;

namespace Game.Modes.Survivor.Growth;

/// <summary>Skills on offer, in the order of the cards.</summary>
/// <param name="SkillLevels">That each would reach, from 0.</param>
/// <param name="SelectSkillAction">Takes what was chosen: one, or all.</param>
/// <param name="TakeAllAction">Called before all are taken; none where that isn't offered.</param>
public sealed record ChoisePassiveSkillData(
    PassiveSkillType[] SkillTypes,
    int[] SkillLevels,
    Action<IReadOnlyList<PassiveSkillType>> SelectSkillAction,
    Action? TakeAllAction = null
);

/// <summary>What the hero has learnt already.</summary>
public sealed record SavedPassiveSkillData(PassiveSkillType[] SkillTypes, int[] SkillLevels);

/// <param name="IsShowing">The window was shown before, in this run or another.</param>
public readonly record struct SavedShowCount(bool IsShowing);

/// <param name="RerollAction">Replaces the offer; none where that isn't offered.</param>
public readonly record struct OnReroll(Action? RerollAction);

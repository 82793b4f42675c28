using Game.Kinds;

namespace Game.Shell.Phases;

/// <summary>A part that a growing hero may be given.</summary>
public readonly record struct RogueLikeBodyPart(PartType type, bool isRecommended);

public readonly record struct RogueLikeBodyPartsData(RogueLikeBodyPart[] UsingParts);

/// <summary>Skills that a growing hero may learn.</summary>
public readonly record struct RogueLikePassiveSkillData(PassiveSkillType[] SkillType, int UpgradeOfferFrequency);

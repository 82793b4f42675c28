using Game.Kinds;

namespace Game.Profile.Records;

/// <summary>A passive skill taken in the running act.</summary>
[Serializable]
public struct PassiveSkills
{
    public PassiveSkillType? SkillType;
    public int Level;
}

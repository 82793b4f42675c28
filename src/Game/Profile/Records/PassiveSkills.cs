using Game.Kinds;
using Toolkit.Binary;

namespace Game.Profile.Records;

/// <summary>A passive skill taken in the running act.</summary>
[Serializable]
[StoredAs("PassiveSkills")]
public struct PassiveSkills
{
    public PassiveSkillType? SkillType;
    public int Level;
}

using Game.Hero;

namespace Game.Screens;

/// <summary>A passive skill taken in the running act.</summary>
[Serializable]
public struct PassiveSkills
{
    public PassiveSkillType? SkillType;
    public int Level;
}

using Engine.Drawing;
using Engine.Interface;
using Engine.Scenes;
using Game.Kinds;
using Toolkit.Texts;

namespace Game.Modes.Survivor.Growth;

/// <summary>A place for one of the skills that the hero has.</summary>
public sealed class UsingPassiveSkiilBar : Component
{
    private int _level;

    public Image SkillIcon { get; set; } = null!;
    public SceneObject Content { get; set; } = null!;
    public Label LevelText { get; set; } = null!;

    /// <summary>None while the place is empty.</summary>
    public PassiveSkillType? SkillType { get; private set; }

    public void Fill(PassiveSkillType type, Surface icon, int level)
    {
        (SkillType, SkillIcon.Surface, Content.ActiveSelf) = (type, icon, true);
        SetLevel(level);
    }

    public void UpgradeLevel() => SetLevel(_level + 1);

    public void Clear() => (SkillType, Content.ActiveSelf) = (null, false);

    private void SetLevel(int level)
    {
        _level = level;
        LevelText.AppendFormat("{0}", level).End();
    }
}

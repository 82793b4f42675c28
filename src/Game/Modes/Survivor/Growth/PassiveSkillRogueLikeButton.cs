using Engine.Drawing;
using Engine.Interface;
using Engine.Motion;
using Engine.Scenes;
using Game.Hero.Skills;
using Game.Kinds;

namespace Game.Modes.Survivor.Growth;

/// <summary>A skill on offer, with a star for each level.</summary>
public sealed class PassiveSkillRogueLikeButton : ARogueLikeButton
{
    public PassiveSkillProgressBar ProgressBar { get; set; } = null!;
    public PassiveSkillType Type { get; private set; }

    /// <param name="level">That the skill would reach, from 0.</param>
    public void SetSkillType(PassiveSkillType type, int level, SkillData data)
    {
        Type = type;
        SetOffer(data.Icon, data.SkillName, data.GetSkillDescriptionByLevel(level));
        ProgressBar.SetActive(level);
    }
}

/// <summary>Stars of the levels that are reached; the next one blinks.</summary>
public sealed class PassiveSkillProgressBar : Component
{
    private const float Duration = 0.35f;

    private static readonly Colour s_idle = Colour.FromRgb(0x3A2378);
    private static readonly Colour s_active = Colour.FromRgb(Looks.Palette.Sun);

    public Image[] Stars { get; set; } = [];

    public void SetActive(int index)
    {
        for (int i = 0; i < Stars.Length; i++)
        {
            Image star = Stars[i];
            star.Tint = i < index ? s_active : s_idle;
            if (i == index)
                Tween.Value(s_idle, s_active, Duration, tint => star.Tint = tint).Forever(Repeat.PingPong).For(star).InRealTime();
        }
    }
}

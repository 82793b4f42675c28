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
    public ChoiceBadge Badge { get; set; } = null!;
    public PassiveSkillType Type { get; private set; }

    /// <param name="level">That the skill would reach, from 0.</param>
    /// <param name="duo">That it would complete.</param>
    /// <param name="partner">The name of what the hero has learnt of it.</param>
    public void SetSkillType(PassiveSkillType type, int level, SkillData data, SkillDuoContent? duo, string partner)
    {
        Type = type;
        string gain = data.GetSkillDescriptionByLevel(level);
        SetOffer(data.Icon, data.SkillName, duo is null ? gain : $"{gain}<br>+ {partner}: {duo.Text}");
        ProgressBar.SetActive(level);
        Badge.Set(duo is null ? null : $"{duo.Name}!");
    }

    /// <summary>The player has taken it.</summary>
    public void OnSelect()
    {
        Transform.PunchScale(0.1f, 0.3f).InRealTime();
        ProgressBar.OnSelect();
    }

    protected override void OnSettled() => Badge.Show();
}

/// <summary>A tag that grows on the lower edge of a card once the card has settled.</summary>
public sealed class ChoiceBadge : Component
{
    private const float GrowTime = 0.25f;

    public Label Text { get; set; } = null!;

    /// <param name="text">None for a card without a badge.</param>
    public void Set(string? text) => (Text.Text, Object.ActiveSelf) = (text ?? "", false);

    public void Show()
    {
        if (Text.Text.Length == 0)
            return;
        Object.ActiveSelf = true;
        Transform.LocalScale = new(1, 0, 1);
        Transform.ScaleTo(1, GrowTime).With(Ease.OutBack).InRealTime();
    }
}

/// <summary>Stars of the levels that are reached; the next one blinks.</summary>
public sealed class PassiveSkillProgressBar : Component
{
    private const float Duration = 0.35f;

    private static readonly Colour s_idle = Colour.FromRgb(0x3A2378);
    private static readonly Colour s_active = Colour.FromRgb(Looks.Palette.Sun);

    private int _current;

    public Image[] Stars { get; set; } = [];

    /// <summary>The star of the new level stays lit.</summary>
    public void OnSelect()
    {
        if (_current >= Stars.Length)
            return;
        Image star = Stars[_current];
        Loop.Get<Tweens>().KillAll(star);
        star.Tint = s_active;
        star.Transform.PunchScale(0.6f, 0.5f).InRealTime();
    }

    public void SetActive(int index)
    {
        _current = index;
        for (int i = 0; i < Stars.Length; i++)
        {
            Image star = Stars[i];
            star.Tint = i < index ? s_active : s_idle;
            if (i == index)
                Tween.Value(s_idle, s_active, Duration, tint => star.Tint = tint).Forever(Repeat.PingPong).For(star).InRealTime();
        }
    }
}

/*
 * Fills the labels of one plate and fades its arrow in and out. SetSymbolIndex has to come before
 * SetInfo, which writes the index into the bonus text; a later change doesn't rewrite that text.
 * ShowUpIndicator and HideIndicator both end in FadeIndicator, which changes the arrow's opacity
 * alone, so its turn and colour stay while it fades. Enabling the plate starts a fade to nothing,
 * so a comparison has to be shown after that.
 */
using System.Numerics;
using Engine.Drawing;
using Engine.Interface;
using Engine.Motion;
using Engine.Scenes;
using Game.Kinds;
using Toolkit.Texts;

namespace Game.Hero.Stats;

public enum BlockDirection
{
    LeftToRight = 0,
    RightToLeft = 1,
}

public readonly record struct PlayerStatsInfo(int level, float stats);

/// <summary>The plate at the end of a stat line: slot, level and bonus, and an arrow that compares a part with the worn one.</summary>
public sealed class PlayerStatsBar : Component
{
    private const float FadeTime = 0.15f;

    public required Image ArrowIndicator { get; init; }
    public required SceneObject LevelBar { get; init; }
    public required Label Level { get; init; }
    public required Label BodyPart { get; init; }
    public required Label AddStat { get; init; }

    /// <summary>Beside it: health alone doesn't tell which part is the better one.</summary>
    public required Label AddDamage { get; init; }
    public Colour UpgradeColor { get; init; } = Colour.FromRgb(0x9BE04A);
    public Colour DowngradeColor { get; init; } = Colour.FromRgb(0xFF6B4F);
    public int SymbolIndex { get; private set; }

    public void SetBodyPartType(PlayerItemType type) => BodyPart.Text = type.ToString();

    public void SetSymbolIndex(int index) => SymbolIndex = index;

    public void SetInfo(PlayerStatsInfo info)
    {
        Level.Append(info.level).End();
        AddStat.AppendFormat("<sprite={0}>+{1}", SymbolIndex, info.stats).End();
    }

    /// <summary>Nothing for a part without any.</summary>
    public void SetDamage(int damage)
    {
        if (damage > 0)
            AddDamage.AppendFormat("<sprite={0}>+{1}", (int)AffectStatType.Damage, damage).End();
        else
            AddDamage.Text = "";
    }

    public void ShowUpIndicator(bool levelUp)
    {
        // Half a turn about X stands the arrow on its head. The new colour takes over the present
        // opacity, so the fade starts from there without a jump.
        float turn = levelUp ? 0 : MathF.PI;
        ArrowIndicator.Transform.LocalRotation = Quaternion.CreateFromAxisAngle(Vector3.UnitX, turn);
        ArrowIndicator.Tint = (levelUp ? UpgradeColor : DowngradeColor).WithOpacity(ArrowIndicator.Tint.A);
        FadeIndicator(1);
    }

    public void HideIndicator() => FadeIndicator(0);

    public void ChangeContentDiretion(BlockDirection direction)
    {
        // The level bar stays at 1, so the arrow comes before it at 0 and after it at 2.
        ArrowIndicator.Object.SiblingIndex = direction == BlockDirection.LeftToRight ? 0 : 2;
        LevelBar.SiblingIndex = 1;
    }

    protected override void WhenEnabled() => HideIndicator();

    private void FadeIndicator(float opacity)
    {
        Tweens tweens = Loop.Get<Tweens>();
        // A fade still running would write its own opacity against the new one. The new fade reads
        // Tint afresh at each step, so a colour set meanwhile is kept.
        tweens.KillAll(ArrowIndicator.Object);
        tweens
            .Value(ArrowIndicator.Tint.A, opacity, FadeTime, a => ArrowIndicator.Tint = ArrowIndicator.Tint.WithOpacity(a))
            .For(ArrowIndicator);
    }
}

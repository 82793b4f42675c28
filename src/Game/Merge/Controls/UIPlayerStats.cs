/*
 * Writes the hero's health and damage into two labels, with large numbers shortened, and shows or
 * hides both through one canvas group.
 */
using Engine.Interface;
using Engine.Scenes;
using Toolkit.Texts;

namespace Game.Merge.Controls;

/// <summary>What the hero has in all, above the board.</summary>
public sealed class UIPlayerStats : Component
{
    public required CanvasGroup CanvasGroup { get; init; }
    public required Label HealthText { get; init; }
    public required Label DamageText { get; init; }

    /// <summary>
    /// Only the opacity changes, so the values can be updated while hidden.
    /// </summary>
    public void SetVisible(bool isVisible) => CanvasGroup.Alpha = isVisible ? 1 : 0;

    public void UpdateHealthValue(float health) => HealthText.Append("HP: ").AppendShortNum(health).End();

    public void UpdateDamageValue(float damage) => DamageText.Append("DMG: ").AppendShortNum(damage).End();
}

/*
 * Fills the picture of one reward and its optional amount, for the ladder's rows and for the
 * window of collected rewards.
 */
using Engine.Drawing;
using Engine.Interface;
using Engine.Scenes;
using Toolkit.Texts;

namespace Game.Menu.Pass;

/// <summary>The picture of a reward, and how much of it.</summary>
public sealed class UIBattlePassRewardIco : Component
{
    public Image Icon { get; set; } = null!;
    public Label? ValueText { get; set; }

    public void Setup(Surface? icon, double? value)
    {
        // Without a new picture the former one stays.
        if (icon is not null)
            Icon.Surface = icon;
        Icon.Outline = icon is Icon ? 4 : 0;
        ValueText?.Object.ActiveSelf = value is not null;
        if (value is { } amount)
            ValueText.AppendAmount(amount).End();
    }
}

using Engine.Drawing;
using Engine.Interface;
using Engine.Scenes;
using Game.Kinds;
using Toolkit.Texts;

namespace Game.Merge.Bar;

/// <summary>What a closed style would cost, and how far the player is.</summary>
/// <param name="card">What the style's parts stand on.</param>
/// <param name="patternSprite">Printed all over it.</param>
/// <param name="spriteAsset">Its token.</param>
public readonly record struct LockPanelData(
    string name,
    ItemComplectType styleType,
    double currentTokensCount,
    double targetTokensCount,
    PanelLook card,
    Icon? patternSprite,
    Surface? spriteAsset
);

/// <summary>Lies over the board of a closed style and tells what would open it.</summary>
public sealed class LockGridPanel : Component
{
    public Label StyleText { get; set; } = null!;
    public Label TokensText { get; set; } = null!;
    public Slider TokensSlider { get; set; } = null!;
    public Image TokenIcon { get; set; } = null!;
    public Panel Card { get; set; } = null!;
    public Image Pattern { get; set; } = null!;
    public string GridNameFormat { get; set; } = "{0} Grid";

    public void Show(in LockPanelData data)
    {
        Object.ActiveSelf = true;
        Card.Look = data.card with { Radius = Card.Look.Radius, Border = Card.Look.Border };
        Pattern.Surface = data.patternSprite;
        TokenIcon.Surface = data.spriteAsset;
        StyleText.AppendFormat(GridNameFormat, data.name).End();
        TokensSlider.SetSilently((float)Math.Clamp(data.currentTokensCount / data.targetTokensCount, 0, 1));
        TokensText.AppendShortNum(Math.Floor(data.currentTokensCount)).Append("/").AppendShortNum(data.targetTokensCount).End();
    }

    public void Hide() => Object.ActiveSelf = false;
}

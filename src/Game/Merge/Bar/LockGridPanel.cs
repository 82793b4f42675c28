using Engine.Interface;
using Engine.Scenes;
using Game.Hero.Styles;
using Game.Toolkit.Texts;

namespace Game.Merge.Bar;

/// <summary>Lies over the board of a closed style and tells what would open it.</summary>
public sealed class LockGridPanel : Component
{
    public Label StyleText { get; set; } = null!;
    public Label TokensText { get; set; } = null!;
    public Slider TokensSlider { get; set; } = null!;
    public Panel Pattern { get; set; } = null!;
    public Action<CurrencyType> ShowToken { get; set; } = static _ => { };

    public void Show(in VisualInfo style, CurrencyType token, in StyleProgress progress)
    {
        Object.ActiveSelf = true;
        Pattern.Look = style.card with { Radius = Pattern.Look.Radius, Border = Pattern.Look.Border };
        ShowToken(token);
        StyleText.Text = $"{style.name} Grid";
        TokensSlider.SetSilently(progress.Share);
        TokensText.AppendShortNum(Math.Floor(progress.Current)).Append("/").AppendShortNum(progress.Required).End();
    }

    public void Hide() => Object.ActiveSelf = false;
}

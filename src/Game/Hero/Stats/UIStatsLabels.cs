/*
 * Writes each change of a stat into a label of its own. ShowStat takes the first label that isn't
 * active, switches it on and builds its text; HideAll switches all of them off and so frees them
 * for the next set. Nothing here frees a single line. When no label is free, the change is logged
 * and not shown.
 */
using Engine.Diagnostics;
using Engine.Interface;
using Engine.Scenes;
using Game.Battle.Stats;
using Toolkit.Texts;

namespace Game.Hero.Stats;

/// <summary>Says how stats change: symbol, old value, arrow, new value. It has as many lines as it was given labels.</summary>
public sealed class UIStatsLabels : Component
{
    /// <summary>
    /// A label added after WhenCreated keeps its own state until the next HideAll.
    /// </summary>
    public List<Label> Texts { get; } = [];

    /// <summary>Colours and the arrow's size as they stand in the markup.</summary>
    public string FromValueColor { get; set; } = "#C9B8FF";
    public string ToValueColor { get; set; } = "#9BE04A";
    public string ArrowSize { get; set; } = "80%";

    public void HideAll()
    {
        foreach (Label text in Texts)
            text.Object.ActiveSelf = false;
    }

    public void ShowStat(StatType statType, double fromValue, double toValue)
    {
        if (Texts.Find(static text => !text.IsActiveAndEnabled) is not { } free)
        {
            Log.Warning("No more texts");
            return;
        }
        free.Object.ActiveSelf = true;
        int symbol = statType switch
        {
            StatType.hp => 0,
            StatType.damage => 1,
            _ => -1,
        };
        // With no old value there is nothing to compare: 0 to 25 gives the symbol and +25 in the
        // new value's colour, without an arrow.
        if (fromValue == 0)
        {
            free.Append("<sprite=")
                .Append(symbol)
                .Append("> <color=")
                .Append(ToValueColor)
                .Append(">+")
                .AppendShortNum(toValue, ShortNumFormat.Truncate)
                .Append("</color>")
                .End();
            return;
        }
        // 20 to 25 gives both numbers, each in its colour. The size ends right after the arrow, so
        // the new value keeps its full size.
        free.Append("<sprite=")
            .Append(symbol)
            .Append("> <color=")
            .Append(FromValueColor)
            .Append(">")
            .AppendShortNum(fromValue, ShortNumFormat.Truncate)
            .Append("</color><size=")
            .Append(ArrowSize)
            .Append(">→</size><color=")
            .Append(ToValueColor)
            .Append(">")
            .AppendShortNum(toValue, ShortNumFormat.Truncate)
            .Append("</color>")
            .End();
    }

    protected override void WhenCreated() => HideAll();
}

/*
 * Fills a panel of two labels with three stats, to fix the text of a line, what happens when no
 * line is left, and that hiding them makes the first line free again.
 */
using Engine.Diagnostics;
using Engine.Interface;
using Engine.Scenes;
using Game.Battle.Stats;
using Game.Hero.Stats;

namespace Game.Tests.Screens;

public class StatsLabelsTests
{
    [Fact]
    public void Changes_fill_the_free_lines()
    {
        var log = new List<LogLine>();
        using IDisposable capture = Log.Capture(log);
        SceneObject root = new GameLoop().Lasting.Create("stats");
        Label first = root.AddChild("1").Add<Label>();
        Label second = root.AddChild("2").Add<Label>();
        UIStatsLabels labels = root.Add<UIStatsLabels>(made => made.Texts.AddRange([first, second]));
        (labels.FromValueColor, labels.ToValueColor, labels.ArrowSize) = ("red", "green", "50%");

        labels.ShowStat(StatType.damage, 12, 12345);
        labels.ShowStat(StatType.moveSpeed, 1, 2);
        // Both labels are taken by now, so this third stat writes no text and leaves one log line
        // instead.
        labels.ShowStat(StatType.hp, 1, 2);

        Assert.Equal("<sprite=1> <color=red>12</color><size=50%>→</size><color=green>12K</color>", first.Text);
        Assert.StartsWith("<sprite=-1> ", second.Text, StringComparison.Ordinal);
        Assert.Equal("No more texts", Assert.Single(log).Text);

        labels.HideAll();
        // Lands in the first label again, which held the damage line before HideAll.
        labels.ShowStat(StatType.hp, 1, 2);
        Assert.StartsWith("<sprite=0> ", first.Text, StringComparison.Ordinal);
    }
}

using Engine.Interface;
using Engine.Scenes;
using Game.Hero.Catalogue;
using Game.Looks;
using Toolkit.Texts;

namespace Game.Merge.Shows;

/// <summary>A few steps of a part's way up: where it comes from, where it is, and that there is more.</summary>
public sealed class LevelUpProgression : Component
{
    private const int Steps = 4;
    private static readonly PanelLook s_step = Style.Pill with { Radius = 30, Border = 4 };
    private static readonly PanelLook s_reached = Style.Good with { Radius = 30, Lip = 10 };

    private Element[] _elements = [];

    /// <summary>Also the place of the level that was left.</summary>
    public enum State
    {
        FirstLvl = 0,
        LvlUp = 1,
        NewTier = 2,
    }

    private sealed record Element(Panel Panel, CanvasGroup Group, Label LvlText, Label HpText, Label AtkText);

    public static LevelUpProgression AddTo(SceneObject body, float tall, float wide)
    {
        SceneObject row = body.AddArea("Steps", 880, 176).StandBeside(tall, wide).Object;
        row.Add<LineLayout>(line => (line.Spacing, line.FillsAcross) = (new(14), true));
        return row.Add<LevelUpProgression>(made => made._elements = [.. Enumerable.Range(0, Steps).Select(_ => AddStep(row))]);
    }

    /// <param name="currentLevel">The new one, counted from 1.</param>
    /// <param name="read">The part at a level, counted from 1; none beyond its last.</param>
    public void SetProgress(int currentLevel, State state, Func<int, ItemData?> read)
    {
        for (int i = 0; i < _elements.Length; i++)
        {
            Element step = _elements[i];
            bool isLast = i == _elements.Length - 1;
            int level = currentLevel - 1 - (int)state + i;
            step.LvlText.Text =
                !isLast ? $"{level}"
                : state == State.NewTier ? "MAX"
                : "NEXT";
            step.Panel.Look = i == (int)state + 1 ? s_reached : s_step;
            step.Group.Alpha = i == (int)state || i == (int)state + 1 ? 1 : 0.6f;
            ItemData item = read(level) ?? default;
            ShowStat(step.HpText, "<sprite=0> ", item.AdditionalHealthValue);
            ShowStat(step.AtkText, "<sprite=1> ", item.AdditionalDamageValue);
        }
    }

    private static void ShowStat(Label text, string symbol, int value)
    {
        if (value > 0)
            text.Append(symbol).AppendShortNum(value).End();
        else
            text.Text = "";
    }

    private static Element AddStep(SceneObject row)
    {
        SceneObject step = row.AddPanel("Step", s_step, 206, 176).Object;
        step.Add<LayoutElement>(wish => wish.PreferredWidth = 206);
        return new Element(
            step.Require<Panel>(),
            step.Add<CanvasGroup>(),
            AddLine(step, Style.Number, 8),
            AddLine(step, Style.Small with { Size = 40 }, 66),
            AddLine(step, Style.Small with { Size = 40 }, 112)
        );
    }

    private static Label AddLine(SceneObject step, TextLook look, float top)
    {
        Label line = step.AddLabel("", look);
        line.Object.Add<StatSymbols>();
        line.Object.Require<Rect>().Stretch(8, 8, top, 176 - top - 48);
        return line;
    }
}

/*
 * Draws a strip of four level steps with their stats, and beneath it a list of upgrades tied to
 * levels. AddTo builds both and must come first, since the arrays are empty until then.
 * SetProgress and SetUpgrades refill those fixed elements, so they can be called again for another
 * part without building anything. The state passed to SetProgress decides where in the strip the
 * new level stands.
 */
using Engine.Drawing;
using Engine.Interface;
using Engine.Scenes;
using Game.Hero.Catalogue;
using Game.Looks;
using Toolkit.Texts;

namespace Game.Merge.Shows;

/// <summary>A few steps of a part's way up: where it comes from, where it is, and what is still to come.</summary>
public sealed class LevelUpProgression : Component
{
    /// <summary>
    /// Four steps of 206 and three gaps of 14 take 866 of the row's 880. NewTier highlights index
    /// 3, so fewer steps would leave it without a highlight.
    /// </summary>
    private const int Steps = 4;
    private static readonly PanelLook s_step = Style.Pill with { Radius = 30, Border = 4 };
    private static readonly PanelLook s_reached = Style.Good with { Radius = 30, Lip = 10 };

    private static readonly PanelLook s_badge = new(0xFFFFFF, 0xE0D8F0, 0x8070A0)
    {
        Radius = 26,
        Border = 4,
        Lip = 4,
    };

    // As the crowns of the parts are.
    private static readonly Colour[] s_upgradeColours =
    [
        Colour.FromRgb(0xC9743A),
        Colour.FromRgb(0xE8A020),
        Colour.FromRgb(0xFF5C9E),
    ];

    private Element[] _elements = [];
    private ItemUpgradeView[] _upgradeViews = [];

    /// <summary>Also the place of the level that was left.</summary>
    public enum State
    {
        /// <summary>
        /// These numbers are used as indexes in SetProgress, so changing them shifts the strip.
        /// </summary>
        FirstLvl = 0,
        LvlUp = 1,
        NewTier = 2,
    }

    private sealed record Element(Panel Panel, CanvasGroup Group, Label LvlText, Label HpText, Label AtkText);

    public static LevelUpProgression AddTo(SceneObject body, float tall, float wide)
    {
        SceneObject row = body.AddArea("Steps", 880, 176).StandBeside(tall, wide).Object;
        row.Add<LineLayout>(line => (line.Spacing, line.FillsAcross) = (new(14), true));
        SceneObject list = body.AddArea("Upgrades", 880, 60).StandBeside(tall - 136, wide - 136).Object;
        list.Add<LineLayout>(line => line.Spacing = new(14));
        return row.Add<LevelUpProgression>(made =>
        {
            made._elements = [.. Enumerable.Range(0, Steps).Select(_ => AddStep(row))];
            // One line per colour, which makes three the greatest number of upgrades that can be
            // shown.
            made._upgradeViews = [.. s_upgradeColours.Select(_ => AddUpgrade(list))];
        });
    }

    /// <param name="currentLevel">The new one, counted from 1.</param>
    /// <param name="read">The part at a level, counted from 1; none beyond its last.</param>
    public void SetProgress(int currentLevel, State state, Func<int, ItemData?> read)
    {
        for (int i = 0; i < _elements.Length; i++)
        {
            Element step = _elements[i];
            bool isLast = i == _elements.Length - 1;
            // Puts the left level at index state and the new one right after it. For level 5 with
            // LvlUp the steps are 3, 4, 5 and 6; for level 6 with NewTier they are 3, 4, 5 and 6,
            // the new one last.
            int level = currentLevel - 1 - (int)state + i;
            // The last step shows a word in place of its number: "MAX" if it is the new level
            // itself, else "NEXT".
            step.LvlText.Text =
                !isLast ? $"{level}"
                : state == State.NewTier ? "MAX"
                : "NEXT";
            step.Panel.Look = i == (int)state + 1 ? s_reached : s_step;
            // The level left and the level reached stand out at full strength; the others are
            // dimmed to 0.6.
            step.Group.Alpha = i == (int)state || i == (int)state + 1 ? 1 : 0.6f;
            // A level that can't be read, such as 0 to the left of level 1, becomes an empty item
            // whose zero stats leave both lines blank.
            ItemData item = read(level) ?? default;
            ShowStat(step.HpText, "<sprite=0> ", item.HealthInAll);
            ShowStat(step.AtkText, "<sprite=1> ", item.AdditionalDamageValue);
        }
    }

    /// <param name="currentLevel">The new one, counted from 1.</param>
    public void SetUpgrades(int currentLevel, UpgradeInfo[] upgrades)
    {
        for (int i = 0; i < _upgradeViews.Length; i++)
        {
            // Lines without an upgrade are switched off, as they may still hold the text of
            // another part.
            _upgradeViews[i].SetGOActive(i < upgrades.Length);
            // An upgrade counts as unlocked from its own level on: one for level 5 is pale at 4
            // and full at 5.
            if (i < upgrades.Length)
                _upgradeViews[i].Refresh(upgrades[i].level, i, upgrades[i].upgradeText, currentLevel >= upgrades[i].level);
        }
    }

    private static void ShowStat(Label text, string symbol, int value)
    {
        // The label is reused, so a stat of zero must clear the former text.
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

    private static ItemUpgradeView AddUpgrade(SceneObject list)
    {
        SceneObject row = list.AddArea("Upgrade", 250, 60).Object;
        row.Add<LayoutElement>(wish => wish.PreferredWidth = 250);
        SceneObject badge = row.AddPanel("Level", s_badge, 72, 56).At(-66, 0).Object;
        Label text = row.AddLabel("", Style.Small with { Size = 40 }, 170, 56);
        text.Object.Require<Rect>().At(63, 0);
        text.Alignment = TextAlignment.Left;
        return row.Add<ItemUpgradeView>(view =>
        {
            (view.CanvasGroup, view.LevelColors, view.InactiveAlpha) = (row.Add<CanvasGroup>(), s_upgradeColours, 0.6f);
            (view.LevelNumBGImage, view.LevelNumText) = (badge.Require<Panel>(), badge.AddLabel("", Style.Small));
            view.DescriptionText = text;
        });
    }

    private static Label AddLine(SceneObject step, TextLook look, float top)
    {
        Label line = step.AddLabel("", look);
        line.Object.Add<StatSymbols>();
        // The bottom inset is what remains of the step's height of 176, so each line is 48 tall: a
        // top of 66 gives a bottom of 62.
        line.Object.Require<Rect>().Stretch(8, 8, top, 176 - top - 48);
        return line;
    }
}

using Engine.Drawing;
using Engine.Interface;
using Engine.Scenes;
using Game.Looks;
using static Game.Shell.FlatWindows;

namespace Game.Battle.Display;

/// <summary>What lies over a fight without getting in its way.</summary>
internal static class FightLayouts
{
    private const float Width = 820;
    private const float Margin = 64;

    private static readonly PanelLook s_health = Style.Bad with { Radius = 32, Border = 0, Lip = 8, Gloss = 0.2f, Shadow = 0 };
    private static readonly Colour s_lost = Colour.FromRgb(Palette.Cream);

    public static readonly Template BossHealthBar = Window<UIBossHealthBar>(
        (root, window) =>
        {
            SceneObject top = root.AddArea("Top", Width, 110).Object;
            // Above all a boss can reach. In a tall window the streak and the pause button need the rim.
            window.Place = isBelowClock =>
                top.Require<Rect>()
                    .Stand(tall => tall.PinTo(0.5f, 1).At(0, -250), wide => wide.PinTo(0.5f, 1).At(0, isBelowClock ? -108 : -42));
            SceneObject body = top.AddArea("Body", Width, 110).Object;
            Slider back = body.AddProgressBar("Health", Width);
            back.Fill!.Object.Require<Panel>().Look = s_health with { Top = s_lost, Bottom = s_lost, Lip = 0 };
            window.FrontSlider = back.AddFront(s_health);
            window.Moves = body.Add<BossHealthBar>(moves => moves.BackHpValue = back);
            // Both on the bar: below it, they would hide who stands by the far wall.
            window.NameText = body.AddLabel("", Style.Number, Width - Margin, 84);
            window.NameText.Alignment = TextAlignment.Left;
            window.HealthValue = body.AddLabel("", Style.Number, Width - Margin, 84);
            window.HealthValue.Alignment = TextAlignment.Right;
        }
    );
}

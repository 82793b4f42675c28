using Engine.Interface;
using Engine.Scenes;
using Game.Looks;

namespace Game.Battle.Display;

/// <summary>What lies over a fight without getting in its way.</summary>
internal static class FightLayouts
{
    private const float Width = 820;

    public static readonly Template BossHealthBar = new(
        nameof(UIBossHealthBar),
        root =>
        {
            root.Add<Rect>().Stretch();
            root.Add<Canvas>();
            root.Add<UIBossHealthBar>(window =>
            {
                SceneObject top = root.AddArea("Top", Width, 110).Object;
                // Above all a boss can reach. In a tall window the streak and the pause button need the rim.
                top.Require<Rect>().Stand(tall => tall.PinTo(0.5f, 1).At(0, -250), wide => wide.PinTo(0.5f, 1).At(0, -150));
                window.FrontSlider = top.AddProgressBar("Health", Width);
                PanelLook red = Style.Bad with { Radius = 32, Border = 0, Lip = 8, Gloss = 0.2f, Shadow = 0 };
                window.FrontSlider.Fill!.Object.Require<Panel>().Look = red;
                window.HealthValue = top.AddLabel("", Style.Number, Width, 84);
            });
        }
    );
}

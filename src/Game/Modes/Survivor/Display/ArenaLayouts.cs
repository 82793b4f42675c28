using Engine.Drawing;
using Engine.Interface;
using Engine.Scenes;
using Game.Looks;

namespace Game.Modes.Survivor.Display;

/// <summary>What lies over a fight in the arena. It keeps to the upper rim: the flood comes from all sides.</summary>
internal static class ArenaLayouts
{
    private static readonly PanelLook s_plate = Style.Pill with { Radius = 34 };

    public static readonly Template Display = new(
        SurvivorScene.Name,
        root =>
        {
            root.Add<Rect>().Stretch();
            root.Add<Canvas>().MeetsPointer = false;
            Image white = root.AddChild("Flash").Add<Rect>().Object.Add<Curtain>().Object.Add<Image>();
            (white.Tint, white.MeetsPointer) = (Colour.White.WithOpacity(0), false);
            white.Object.Add<ScreenFlash>(flash => flash.White = white);
            AddExperience(root);
            AddWave(root);
            root.Add<SurvGamePlay>();
        }
    );

    private static void AddExperience(SceneObject root)
    {
        const float Left = 42;
        const float Right = 172;
        Rect place = root.AddArea("Experience", 0, 0);
        (place.AnchorMin, place.AnchorMax, place.Pivot) = (new(0, 1), new(1, 1), new(0.5f, 1));
        (place.SizeDelta, place.AnchoredPosition) = (new(-Left - Right, 56), new((Left - Right) / 2, -44));
        SceneObject top = place.Object;
        Slider bar = top.AddProgressBar("Bar", 0, 56);
        bar.Object.Require<Rect>().Stretch();
        PanelLook sparks = Style.Good with { Radius = 22, Border = 0, Lip = 5, Gloss = 0.25f, Shadow = 0 };
        bar.Fill!.Object.Require<Panel>().Look = sparks;
        Label level = top.AddLabel("Lv.1", Style.Number with { Size = 40 }, 150, 56);
        level.Object.Require<Rect>().PinTo(0, 0.5f).At(18, 0);
        top.Add<UIGamePlayerExp>(exp => (exp.PrgFiller, exp.TField_lvl) = (bar, level));
    }

    private static void AddWave(SceneObject root)
    {
        SceneObject plate = root.AddPanel("Wave", s_plate, 300, 60).PinTo(0.5f, 1).At(0, -104).Object;
        Label number = plate.AddLabel("", Style.Number with { Size = 42 });
        number.Object.Require<Rect>().Stretch(14, 14, 2, 6);
        SceneObject clockwork = root.AddArea("Clock", 160, 110).PinTo(0.5f, 1).At(0, -176).Object;
        Label timer = clockwork.AddLabel("", Style.Title);
        root.Add<HiddenByChoice>(hidden => hidden.Groups = [plate.Add<CanvasGroup>(), clockwork.Add<CanvasGroup>()]);
        plate.Add<WaveDataViewer>(viewer => (viewer.WaveNumber, viewer.WaveTimer, viewer.Clockwork) = (number, timer, clockwork));
    }
}

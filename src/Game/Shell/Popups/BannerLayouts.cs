/*
 * Builds the banners of the wave popup in code. Build makes one model for the Default design, and
 * the local Add hangs a ribbon with a label under it for each preset and enters its informer in
 * the model's Presets. The informer gets that label as its MessField, so the texts stay empty
 * here. The completed wave gets a slider and a number besides, and the counter is a bare label
 * without a ribbon.
 */
using Engine.Interface;
using Engine.Scenes;
using Game.Looks;
using Game.Shell.Popups.Informers;
using Game.Shell.Popups.WaveInform;

namespace Game.Shell.Popups;

/// <summary>Banners hang above the fight: the hero in the middle stays in sight, and every click goes through.</summary>
internal static class BannerLayouts
{
    public static void Build(SceneObject root, WaveInformer popup)
    {
        // Without this the banners' canvas would take clicks meant for the fight.
        root.Require<Canvas>().MeetsPointer = false;
        SceneObject all = root.AddChild("Banners").Add<Rect>().Stretch().Object;
        Model model = all.Add<Model>();
        Add<WaveStart>(BattleNotificationPreset.WaveStart, Style.Action);
        Add<WaveBoss>(BattleNotificationPreset.Boss, Style.Bad);
        Add<Hord>(BattleNotificationPreset.Hord, Style.Side);
        Add<Elite>(BattleNotificationPreset.Elite, Style.Tool);
        Add<CongratulationsSurvival>(BattleNotificationPreset.CongratulationsSurvival, Style.Good);
        // A duel has two bars up there, and in a tall window one of both stands right below.
        Add<BattleStartFight>(BattleNotificationPreset.BattleStartFight, Style.Main, tallY: 600, wideY: 258);
        Add<WaveIsDestroyed>(BattleNotificationPreset.WaveIsDestroyed, Style.Good);
        Add<WaveKillPlayer>(BattleNotificationPreset.WaveKillPlayer, Style.Bad);
        WaveComplete complete = Add<WaveComplete>(BattleNotificationPreset.WaveCompleted, Style.Good);
        complete.Slider = complete.Object.AddSlider("Progress", 0, 700);
        // The ribbon is 190 high and reaches 95 below its middle, so the bar at -150 hangs clear
        // of it and the number at -220 comes under the bar.
        complete.Slider.Object.Require<Rect>().At(0, -150);
        // A knob would ask to be pulled.
        complete.Slider.Handle!.Object.ActiveSelf = false;
        complete.WaveProgressField = complete.Object.AddLabel("", Style.Number, 300, 70);
        complete.WaveProgressField.Object.Require<Rect>().At(0, -220);

        // Entered by hand, as Add would put a ribbon behind it.
        Label count = all.AddLabel("", Style.Shout with { Size = 260, Thickness = 12 }, 1000, 320);
        count.Object.Require<Rect>().Stand(tall => tall.At(0, 590), wide => wide.At(0, 330));
        model.Presets.Add(
            BattleNotificationPreset.BattleStartCounter,
            count.Object.Add<BattleStartCounter>(informer => informer.MessField = count)
        );
        // The only design added here; the preset, not the design, tells the banners apart.
        popup.Models.Add(new(DesignType.Default, model));

        // The heights are offsets for a tall and a wide window; a banner passes its own only where
        // the usual place is taken.
        T Add<T>(BattleNotificationPreset preset, PanelLook look, float tallY = 470, float wideY = 330)
            where T : AWaveInformer, new()
        {
            PanelLook ribbon = look with { Radius = 40, Border = 8, Lip = 18 };
            SceneObject banner = all.AddPanel(preset.ToString(), ribbon, 900, 190)
                .Stand(tall => tall.At(0, tallY), wide => wide.At(0, wideY))
                .Object;
            Label text = banner.AddLabel("", Style.Shout);
            // The lower inset adds the lip, 10 + 18 = 28, so the text is centred on the face of
            // the ribbon and not on its whole height.
            text.Object.Require<Rect>().Stretch(40, 40, 10, 10 + ribbon.Lip);
            T informer = banner.Add<T>(made => made.MessField = text);
            model.Presets.Add(preset, informer);
            return informer;
        }
    }
}

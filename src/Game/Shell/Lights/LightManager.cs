/*
 * Turns a kind of surroundings into light and drawing quality for the loop's Visuals.
 * SetLightSetting looks the kind up in the settings, makes a LevelLight, whose constructor applies
 * the light at once, and keeps it in CurrLevelLight for later changes of colour. Whether this is
 * the menu is fixed when the manager is made.
 */
using System.Diagnostics.CodeAnalysis;
using Engine.Diagnostics;
using Engine.Drawing;
using Engine.Scenes;
using Game.Kinds;
using Game.Shell.Lights;

namespace Gloomhold;

/// <summary>Lights the scene for its surroundings.</summary>
public sealed class LightManager(GameLoop loop, EnvSettingData settingData, LightManager.Settings settings)
{
    public readonly record struct Settings(bool isMainMenu);

    /// <summary>That of the scene being played.</summary>
    public static LightManager Instance => GameLoop.Current.Get<LightManager>();

    /// <summary>None before the first surroundings.</summary>
    public LevelLight? CurrLevelLight { get; private set; }

    public bool TryGetEnvSettings(EnvType type, [NotNullWhen(true)] out EnvSetting? setting)
    {
        setting = settingData.Data.FirstOrDefault(entry => entry.Type == type);
        if (setting is null)
            Log.Warning($"EnvSetting missing for EnvType.{type}");
        return setting is not null;
    }

    /// <summary>Unknown surroundings leave the light as it is.</summary>
    public void SetLightSetting(EnvType type)
    {
        GeneralEnvSetting general = settingData.GeneralEnvSetting;
        // In the menu the entry's own override wins, then the general menu light; the entry's
        // Light counts only outside it.
        if (TryGetEnvSettings(type, out EnvSetting? setting))
            CurrLevelLight = new LevelLight(
                Visuals.Of(loop),
                settings.isMainMenu ? setting.overrideMenuLight ?? general.defaultMenuLight : setting.Light
            );
        // Stands outside the condition, so the quality is set for unknown surroundings too.
        Visuals.Of(loop).Quality = GraphicsQuality.OfLevel(
            settings.isMainMenu ? general.menuQualityPreset : general.gameQualityPreset
        );
    }
}

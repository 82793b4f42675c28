using System.Diagnostics.CodeAnalysis;
using Engine.Diagnostics;
using Engine.Drawing;
using Engine.Scenes;

namespace Game.Screens.Lights;

/// <summary>Lights the scene for its surroundings.</summary>
public sealed class LightManager(GameLoop loop, EnvSettingData settingData, bool isMainMenu)
{
    /// <summary>That of the scene being played.</summary>
    public static LightManager Instance => GameLoop.Current.Get<LightManager>();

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
        if (TryGetEnvSettings(type, out EnvSetting? setting))
            Visuals.Of(loop).Atmosphere = isMainMenu ? setting.overrideMenuLight ?? settingData.defaultMenuLight : setting.Light;
    }
}

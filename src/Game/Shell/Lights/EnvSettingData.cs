using Engine.Drawing;
using Game.Kinds;

namespace Game.Shell.Lights;

/// <summary>The light and the backdrop of one kind of surroundings.</summary>
/// <param name="overrideMenuLight">In the menu, in place of its usual light.</param>
public sealed record EnvSetting(EnvType Type, Atmosphere Light, Atmosphere? overrideMenuLight = null);

/// <summary>What holds for all surroundings.</summary>
/// <param name="menuQualityPreset">How carefully the menu is drawn, from 0.</param>
/// <param name="gameQualityPreset">The same for all other scenes.</param>
public sealed record GeneralEnvSetting(Atmosphere defaultMenuLight, int menuQualityPreset = 0, int gameQualityPreset = 1);

/// <summary>All surroundings there are. The first one of a kind counts.</summary>
public sealed record EnvSettingData(IReadOnlyList<EnvSetting> Data, GeneralEnvSetting GeneralEnvSetting);

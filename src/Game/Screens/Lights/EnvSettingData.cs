using Engine.Drawing;

namespace Game.Screens.Lights;

/// <summary>The light and the backdrop of one kind of surroundings.</summary>
/// <param name="overrideMenuLight">In the menu, in place of its usual light.</param>
public sealed record EnvSetting(EnvType Type, Atmosphere Light, Atmosphere? overrideMenuLight = null);

/// <summary>All surroundings there are. The first one of a kind counts.</summary>
public sealed record EnvSettingData(IReadOnlyList<EnvSetting> Data, Atmosphere defaultMenuLight);

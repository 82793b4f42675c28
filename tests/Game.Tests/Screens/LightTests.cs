/*
 * Checks which atmosphere and quality a LightManager sets for given surroundings, in the menu and
 * in battle. Manage builds one that knows two surroundings, and the outcome is read from the
 * Visuals of the same loop.
 */
using Engine.Drawing;
using Engine.Scenes;
using Game.Kinds;
using Game.Shell.Lights;
using Gloomhold;

namespace Game.Tests.Screens;

public sealed class LightTests
{
    /// <summary>
    /// Only these surroundings bring a menu light; the graveyard has none and falls back to the
    /// general one. Each Atmosphere is an object of its own, so Assert.Same can tell them apart.
    /// </summary>
    private static readonly EnvSetting s_woods = new(EnvType.DeepForest, new Atmosphere(), overrideMenuLight: new Atmosphere());
    private static readonly EnvSetting s_graves = new(EnvType.Graveyard, new Atmosphere());
    private static readonly GeneralEnvSetting s_general = new(new Atmosphere(), menuQualityPreset: 0, gameQualityPreset: 2);

    private readonly GameLoop _loop = new();

    private Visuals Visuals => Visuals.Of(_loop);

    private LightManager Manage(bool isMainMenu) =>
        new(_loop, new EnvSettingData([s_woods, s_graves], s_general), new(isMainMenu));

    [Fact]
    public void The_menu_has_a_light_of_its_own_unless_its_surroundings_bring_one()
    {
        LightManager menu = Manage(isMainMenu: true);
        menu.SetLightSetting(EnvType.Graveyard);
        Assert.Same(s_general.defaultMenuLight, Visuals.Atmosphere);
        menu.SetLightSetting(EnvType.DeepForest);
        Assert.Same(s_woods.overrideMenuLight, Visuals.Atmosphere);
        Assert.Equal(GraphicsQuality.OfLevel(0), Visuals.Quality);
    }

    [Fact]
    public void Unknown_surroundings_leave_the_light_but_not_the_quality()
    {
        LightManager battle = Manage(isMainMenu: false);
        battle.SetLightSetting(EnvType.DeepForest);
        LevelLight? before = battle.CurrLevelLight;
        // Set to the menu's level on purpose: finding level 2 afterwards proves that the call for
        // unknown surroundings sets the quality again.
        Visuals.Quality = GraphicsQuality.OfLevel(0);
        battle.SetLightSetting(EnvType.WildWest);
        Assert.Same(s_woods.Light, Visuals.Atmosphere);
        Assert.Same(before, battle.CurrLevelLight);
        Assert.Equal(GraphicsQuality.OfLevel(2), Visuals.Quality);
    }
}

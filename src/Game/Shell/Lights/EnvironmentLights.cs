/*
 * Builds the table of lights that LightInstaller hands to LightManager. A look is either written
 * from Atmosphere's own defaults or made as a variation on Atmosphere.Dungeon, by hand or through
 * Air; All then pairs the looks with their EnvType and adds the menu's light and the drawing
 * quality. Static initialisers run from top to bottom, so the looks have to stay above All, or it
 * would take them up before they are set.
 */
using System.Numerics;
using Engine.Drawing;
using Game.Kinds;

namespace Game.Shell.Lights;

/// <summary>The light and the air of each kind of surroundings.</summary>
public static class EnvironmentLights
{
    /// <summary>
    /// Starts from Atmosphere's own defaults, unlike s_night, so a value left out here does not
    /// come from Dungeon.
    /// </summary>
    private static readonly Atmosphere s_garden = new Atmosphere
    {
        Key = new Vector3(0.66f, 0.72f, 0.58f),
        FillAbove = new Vector3(0.24f, 0.40f, 0.48f),
        FillBelow = new Vector3(0.16f, 0.20f, 0.26f),
        Rim = new Vector3(0.20f, 0.40f, 0.40f),
        BackdropCentre = Atmosphere.Screen(0x2F7C8C),
        BackdropEdge = Atmosphere.Screen(0x14304F),
        Rays = 0.02f,
    };

    private static readonly Atmosphere s_foundry = new Atmosphere
    {
        Key = new Vector3(0.76f, 0.58f, 0.46f),
        FillAbove = new Vector3(0.32f, 0.26f, 0.42f),
        FillBelow = new Vector3(0.34f, 0.14f, 0.16f),
        Rim = new Vector3(0.42f, 0.24f, 0.22f),
        BackdropCentre = Atmosphere.Screen(0x7A3A5C),
        BackdropEdge = Atmosphere.Screen(0x2A1538),
        Rays = 0.008f,
    };

    /// <summary>Full moon: bright enough to count a crowd, dark enough for whatever glows.</summary>
    private static readonly Atmosphere s_meadow = new Atmosphere
    {
        Key = new Vector3(0.50f, 0.52f, 0.62f),
        FillAbove = new Vector3(0.26f, 0.32f, 0.52f),
        FillBelow = new Vector3(0.24f, 0.16f, 0.34f),
        Rim = new Vector3(0.34f, 0.42f, 0.62f),
        BackdropCentre = Atmosphere.Screen(0x34508C),
        BackdropEdge = Atmosphere.Screen(0x241B52),
        Rays = 0,
        FadeStart = 45,
        FadeEnd = 150,
    };

    /// <summary>Between walls, where lamps are near and nobody comes from afar.</summary>
    private static readonly Atmosphere s_night = Atmosphere.Dungeon with
    {
        Key = new Vector3(0.30f, 0.36f, 0.56f),
        FillAbove = new Vector3(0.17f, 0.23f, 0.46f),
        FillBelow = new Vector3(0.16f, 0.12f, 0.28f),
        Rim = new Vector3(0.34f, 0.46f, 0.74f),
        BackdropCentre = Atmosphere.Screen(0x24356E),
        BackdropEdge = Atmosphere.Screen(0x120E33),
    };

    /// <summary>
    /// A kind without an entry gets no light of its own: LightManager warns and keeps the one
    /// before. None of these entries has an overrideMenuLight, so in the menu each of them gives
    /// the Stage light below.
    /// </summary>
    public static EnvSettingData All { get; } =
        new(
            [
                new(EnvType.OutdoorLab, Atmosphere.Dungeon),
                new(EnvType.DeepForest, s_garden),
                new(EnvType.Graveyard, s_meadow),
                new(EnvType.SnowForest, Air(0xA9CBF5, 0x42609F, new(0.80f, 0.80f, 0.76f))),
                new(EnvType.WildWest, Air(0xF0A56B, 0x7A3A5C, new(0.92f, 0.72f, 0.50f))),
                new(EnvType.Underground, s_foundry),
                new(EnvType.Night, s_night),
            ],
            new GeneralEnvSetting(
                // The stage's floor melts into the light behind it.
                Atmosphere.Stage with
                {
                    FadeStart = 1.5f,
                    FadeEnd = 3.3f,
                },
                menuQualityPreset: GraphicsQuality.BestLevel,
                gameQualityPreset: GraphicsQuality.BestLevel
            )
        );

    /// <summary>
    /// Replaces three values of Dungeon; the fills, the rim, the rays and the fade stay as Dungeon
    /// has them, so a change there shows in SnowForest and WildWest too.
    /// </summary>
    private static Atmosphere Air(int centre, int edge, Vector3 key) =>
        Atmosphere.Dungeon with
        {
            Key = key,
            BackdropCentre = Atmosphere.Screen(centre),
            BackdropEdge = Atmosphere.Screen(edge),
        };
}

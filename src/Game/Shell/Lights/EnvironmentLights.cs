using Engine.Drawing;

namespace Game.Shell.Lights;

/// <summary>The light and the air of each kind of surroundings.</summary>
public static class EnvironmentLights
{
    public static EnvSettingData All { get; } =
        new(
            [
                new(EnvType.OutdoorLab, Atmosphere.Dungeon),
                new(EnvType.DeepForest, Air(0x4FA88C, 0x17473F, new(0.74f, 0.76f, 0.52f))),
                new(EnvType.Graveyard, Air(0x5C7BC4, 0x1C2350, new(0.56f, 0.62f, 0.72f))),
                new(EnvType.SnowForest, Air(0xA9CBF5, 0x42609F, new(0.80f, 0.80f, 0.76f))),
                new(EnvType.WildWest, Air(0xF0A56B, 0x7A3A5C, new(0.92f, 0.72f, 0.50f))),
                new(EnvType.Underground, Air(0x7A5090, 0x24163F, new(0.78f, 0.54f, 0.44f))),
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

    private static Atmosphere Air(int centre, int edge, System.Numerics.Vector3 key) =>
        Atmosphere.Dungeon with
        {
            Key = key,
            BackdropCentre = Atmosphere.Screen(centre),
            BackdropEdge = Atmosphere.Screen(edge),
        };
}

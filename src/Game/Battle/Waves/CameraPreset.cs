/*
 * Looks up camera placements by CameraPresetType in a table read from the content entry
 * "battle/cameras". Declare and Of share that name, so registering and reading can't drift apart.
 */
using System.Numerics;
using Engine.Scenes;
using Engine.Storage;
using Game.Shell;

namespace Game.Battle.Waves;

public enum CameraPresetType
{
    CamDist_135 = 0,
    Horde_175 = 1,
    Boss_155 = 2,
    CamDist_145 = 3,
    CamDist_155 = 4,
    CamDist_165 = 5,
    CamDist_55 = 6,
}

/// <summary>How far the camera stands, and where on the screen it keeps the hero.</summary>
public record struct CameraData(float Distance, Vector2 ScreenXY);

public sealed record CameraPreset(Dictionary<CameraPresetType, CameraData> Presets)
{
    private const string Cameras = "battle/cameras";

    public static void Declare(ContentFolder content) => content.Declare<CameraPreset>(Cameras);

    public static CameraPreset Of(GameLoop loop) => GameContent.Of(loop).Read<CameraPreset>(Cameras);

    /// <summary>
    /// False for a preset that the table lacks; the data is then all zeros, distance included, so
    /// check the result first.
    /// </summary>
    public bool TryGetPreset(CameraPresetType type, out CameraData data) => Presets.TryGetValue(type, out data);
}

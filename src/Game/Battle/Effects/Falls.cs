using System.Numerics;
using Engine.Motion;
using Game.Battle.Views;

namespace Game.Battle.Effects;

/// <summary>Ways to go: creatures fly off the way they were hit, and burst before they land.</summary>
public static class Falls
{
    public static IReadOnlyDictionary<string, UnitDeadAnimPreset> ByName { get; } =
        new Dictionary<string, UnitDeadAnimPreset>
        {
            ["tumble"] = Thrown(new Vector2(0.42f, 0.6f), height: 5, new Vector2(6, 12), new Vector2(0.8f, 1.4f)),
            ["topple"] = Thrown(new Vector2(0.9f, 1), height: 3, new Vector2(2, 3), new Vector2(0.22f, 0.25f)),
            // A boss stays where it falls, and bursts there.
            ["burst"] = Thrown(new Vector2(0.9f, 0.9f), height: 0.5f, default, default),
        };

    private static UnitDeadAnimPreset Thrown(Vector2 duration, float height, Vector2 distance, Vector2 turns) =>
        new()
        {
            value = new UnitDeadAnimPreset.Data
            {
                type = UnitDeadAnimPreset.Type.Directional,
                minMaxDuration = duration,
                yCurve = Curve.Smooth((0, 0), (0.45f, height), (1, height * 0.6f)),
                minMaxDistRnd = distance,
                minMaxDirRotationsRnd = turns,
            },
        };
}

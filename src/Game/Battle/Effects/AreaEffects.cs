using System.Numerics;
using Engine.Worlds;
using Game.Battle.Places;
using Game.Battle.Providers;
using Game.Battle.Signals;
using Game.Battle.Views;

namespace Game.Battle.Effects;

public enum RotationType
{
    Forward = 0,
    ToTargetDir = 1,
}

public struct LineEffectSettings
{
    public float width;

    /// <summary>How long the line is.</summary>
    public float height;

    /// <summary>Turned after whatever it belongs to.</summary>
    public Quaternion addRotate;
}

public static class LineEffectSettingsExtentions
{
    public static Vector3 GetToPos(this in LineEffectSettings line, Vector3 fromPos, Quaternion fromRot, float lengthMul)
    {
        Quaternion turn = line.addRotate == default ? fromRot : fromRot * line.addRotate;
        return fromPos + Vector3.Transform(TRSExtentions.FORWARD, turn) * (line.height * lengthMul);
    }
}

public struct LineEffectSpawnSettings
{
    public DamageAreaEffect? prefab;
    public TargetType targetType;
    public RotationType rotType;
    public AnimType animType;
    public float lifeTime;
}

/// <summary>Shows a circle on the floor: here it will hurt.</summary>
public struct SpawnCircleAreaEffectEvent : IEventReplicant, IEventWithTargetType
{
    public DamageAreaEffect? prefab;
    public AnimType animType;
    public float radius;
    public float lifeTime;

    public TargetType TargetType { get; set; }
    public Entity TargetEntity { get; set; }
    public Vector3 TargetPos { get; set; }
}

public struct SpawnLineAreaEffectEvent : IEventReplicant
{
    public Entity spawnOnEntity;
    public LineEffectSpawnSettings spawnSettings;
    public LineEffectSettings settings;
}

/// <summary>Shows a fan of lines.</summary>
public struct SpawnMultLineAreaEffectEvent : IEventReplicant, IEventWithCreatorEntity, IEventWithTargetType
{
    public LineEffectSpawnSettings spawnSettings;
    public LineEffectSettings settings;

    /// <summary>How wide the fan is, in degrees.</summary>
    public float range;
    public float count;

    public Entity CreatorEntity { get; set; }
    public Entity TargetEntity { get; set; }

    public readonly TargetType TargetType =>
        spawnSettings.rotType == RotationType.ToTargetDir ? TargetType.Target : spawnSettings.targetType;

    /// <summary>Lines start at entities, never at a mere place.</summary>
    public readonly Vector3 TargetPos
    {
        get => default;
        set { }
    }
}

/// <summary>A line that is drawn anew every step.</summary>
public struct RefreshLineRendererState
{
    public DamageAreaEffect? view;
    public LineEffectSettings settings;
    public float scaleDuration;
    public float scale01T;
}

using System.Numerics;
using Engine.Scenes;

namespace Game.Battle.Views;

/// <summary>What every kind of view does to be lent out and taken back.</summary>
internal static class ViewCopies
{
    public static T Take<T>(ObjectPools pools, T original, Vector3 pos, Quaternion rot, Vector3 scale)
        where T : Component
    {
        Template template =
            original.Object.Template ?? throw new InvalidOperationException($"'{original.Object.Name}' is no template.");
        SceneObject copy = pools.Take(template, position: pos, rotation: rot);
        copy.Transform.LocalScale = scale;
        return copy.Require<T>();
    }

    /// <summary>One that came from no pool, such as a part of a larger view, is just switched off.</summary>
    public static void Return(Component copy)
    {
        if (copy.IsDestroyed)
            return;
        if (copy.Object.Pool is null)
            copy.Object.ActiveSelf = false;
        else
            ObjectPools.Return(copy.Object);
    }
}

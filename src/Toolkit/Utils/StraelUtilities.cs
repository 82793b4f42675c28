/*
 * Gathers static helpers that walk trees of scene objects, copy components, set positions and
 * camera sizes, and delay callbacks through coroutines. The tree walks change an object and then
 * recurse into its children. The single-axis setters read the whole position, replace one
 * coordinate and write it back in the same space, local or world. The coroutines only run while
 * something steps their enumerator, so calling one and dropping the result never reaches its
 * callback.
 */
using System.Collections;
using System.Numerics;
using System.Reflection;
using Engine.Drawing;
using Engine.Scenes;
using Toolkit.Routines;

namespace StraelUtils;

/// <summary>Small helpers for objects, cameras and routines.</summary>
public static partial class Utilities
{
    public static void ClearContainer(SceneObject container)
    {
        // Loops over a copy of the list, so a child that leaves it on being destroyed can't upset
        // the loop.
        foreach (SceneObject child in container.Children.ToArray())
            child.DestroyNow();
    }

    public static void ActivateGoRecursively(SceneObject? root, bool isActive)
    {
        if (root is null)
            return;
        root.ActiveSelf = isActive;
        // Copied first, because switching an object on or off may run code that adds or removes
        // children.
        foreach (SceneObject child in root.Children.ToArray())
            ActivateGoRecursively(child, isActive);
    }

    /// <summary>The layer says which cameras see an object.</summary>
    public static void SetLayerRecursively(SceneObject? root, int layer)
    {
        if (root is null)
            return;
        root.Layer = layer;
        foreach (SceneObject child in root.Children)
            SetLayerRecursively(child, layer);
    }

    /// <summary>Adds another component like this one: of its class, with what can be set on it from outside.</summary>
    public static T? CopyComponent<T>(T original, SceneObject destination)
        where T : Component
    {
        // Goes by the runtime class, not T, so an original held in a base-class variable still
        // yields its own class. That class needs a public parameterless constructor, or
        // CreateInstance throws.
        Type type = original.GetType();
        Component copy = destination.Add((Component)Activator.CreateInstance(type)!);
        // GetFields without flags finds public fields only, inherited ones too. Values are
        // assigned as they are, so both components then share any object a field refers to.
        foreach (FieldInfo field in type.GetFields())
            if (!field.IsStatic)
                field.SetValue(copy, field.GetValue(original));
        // Setters run here on a component that is already attached to its destination.
        foreach (PropertyInfo property in type.GetProperties())
            if (property is { GetMethod.IsPublic: true, SetMethod: { IsPublic: true, IsStatic: false } })
                property.SetValue(copy, property.GetValue(original));
        return copy as T;
    }

    public static void SetPosition(Transform transform, Vector3 position, bool local)
    {
        if (local)
            transform.LocalPosition = position;
        else
            transform.Position = position;
    }

    public static void SetXPosition(Transform transform, float x, bool local) =>
        SetPosition(transform, PositionOf(transform, local) with { X = x }, local);

    public static void SetYPosition(Transform transform, float y, bool local) =>
        SetPosition(transform, PositionOf(transform, local) with { Y = y }, local);

    public static void SetZPosition(Transform transform, float z, bool local) =>
        SetPosition(transform, PositionOf(transform, local) with { Z = z }, local);

    /// <summary>A picture so many pixels wide fills the screen from side to side; a hundred pixels are one unit.</summary>
    public static void FitTheScreenWidth(Camera camera, int screenW, int screenH, float widthImg) =>
        camera.OrthographicSize = widthImg / screenW * (screenH * 0.5f) / 100;

    /// <summary>
    /// Half the height at a hundred pixels a unit: 1080 pixels give 5.4.
    /// </summary>
    public static void FitTheScreenHeight(Camera camera, float heightImg) => camera.OrthographicSize = heightImg * 0.005f;

    /// <summary>The least at 4:3 and the most at 16:9; other shapes go on along the same line.</summary>
    public static float CalculateDistanceByAspect(Vector2 screen, (float Min, float Max) range) =>
        range.Min + (screen.X / screen.Y - 4 / 3f) * (range.Max - range.Min) / (4 / 9f);

    public static IEnumerator FramedMethod(Action callback) => N_FramedMethod(1, callback);

    public static IEnumerator N_FramedMethod(int frameSkip, Action callback)
    {
        // Zero or a negative count still waits once; 3 waits three times.
        for (int left = Math.Max(1, frameSkip); left > 0; left--)
            yield return Yielders.EndOfFrame;
        callback();
    }

    public static IEnumerator SecondsMethod(float seconds, Action callback)
    {
        yield return Yielders.WaitForSeconds(seconds);
        callback();
    }

    public static IEnumerator SecondsMethod<T>(float seconds, Action<T> callback, T parameter) =>
        SecondsMethod(seconds, () => callback(parameter));

    private static Vector3 PositionOf(Transform transform, bool local) => local ? transform.LocalPosition : transform.Position;
}

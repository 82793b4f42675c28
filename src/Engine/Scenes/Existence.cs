using System.Diagnostics.CodeAnalysis;

namespace Engine.Scenes;

/// <summary>Objects and components outlive their destruction as C# references; these ask whether they still exist in the game.</summary>
public static class Existence
{
    public static bool Exists([NotNullWhen(true)] this SceneObject? thing) => thing is { IsDestroyed: false };

    public static bool Exists([NotNullWhen(true)] this Component? thing) => thing is { IsDestroyed: false };
}
